/** Name, organiser, venue, companies, number of posts, how to register, and the address of the broadcast. */
export const fairs: [name: string, organiser: string, venue: string, companies: string, posts: string, register: string, broadcast: string][] = [
  ['{city}高校毕业生综合招聘会', '{city}市人力资源和社会保障局', '{venue}一层大厅', '安途汽车、云栈科技、市人才集团等180家单位', '5200', 'https://www.{code}-job.example/fair/graduates', 'https://live.{code}-job.example/graduates'],
  ['{district}制造业专场招聘会', '{district}人力资源局', '{district}公共就业服务中心', '恒川精密、海纳芯等46家单位', '1380', '带两份简历和身份证到现场，无需预约', ''],
  ['夜市里的招聘会·{street}', '{city}市总工会', '{street}中段', '果小满、暖邻物业等30家单位', '640', '', ''],
  ['女性就业专场', '{city}市妇女联合会', '{city}市妇女儿童活动中心', '暖阳家政、小树苗托育等38家单位', '920', 'https://www.{code}-job.example/fair/women', '当天 15:00 在{city}妇联视频号直播'],
  ['退役军人专场招聘会', '{city}市退役军人事务局', '{district}文体中心', '市公交集团、市水务集团等52家单位', '1100', '请先在户籍所在街道的服务站登记', ''],
  ['医疗卫生人才招聘会', '{city}市卫生健康委员会', '{hospital}报告厅', '市三院、仁安口腔等27家单位', '760', 'https://www.{code}-job.example/fair/health', ''],
  ['直播带岗·{district}专场', '{district}人力资源局', '', '远帆跨境、光合映像等22家单位', '430', '', 'https://live.{code}-job.example/district'],
]
