/** One row of any article list. */
export interface ArticleItem {
  id: string | number
  title: string
  /** Time of publication, as it is shown. */
  publictime: string
  /** Address of the row's picture; empty without one. */
  images: string
  /** The article's site type: "vtl" for an affairs guide, "wenda" for Q&A. */
  pagetype: string
  citycode?: string
  /** Where the article comes from. */
  write?: string
}
