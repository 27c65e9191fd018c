import { getCollectList, type FavouriteFolder } from '@/api/favourites'
import { useReply } from '@/util/reply'
import { getUrl } from '@/util/request'
import { mustList } from '@/util/text'

/** The user's folders; those on the screen stay when the services don't answer. */
export const useFolders = () =>
  useReply(
    () => '',
    async () => {
      await getUrl()
      return mustList<FavouriteFolder>((await getCollectList()).data.data)
    },
  )
