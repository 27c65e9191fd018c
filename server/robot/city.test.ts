import { expect, test } from 'vitest'
import { placeOf } from '../places/cities.ts'
import { cityMeant } from './city.ts'
import { mended } from './typing.ts'

/** Questions of users in 深圳, and the city that they are about, if it is another one. */
const questions = `
广州明天下雨吗 | 广州
明天去上海冷不冷 | 上海
去成都路上会不会结冰 | 成都
帮我妈在武汉预约挂号 | 武汉
北京地铁末班车几点 | 北京
妈妈住在广州，社保局电话 | 广州
租房能提杭州公积金吗 | 杭州
儿子在南京读大学，半夜发烧去哪个医院 | 南京
出差在西安，身份证丢了怎么办 | 西安
苏州周末去哪玩 | 苏州
上海居住证到期了去哪换 | 上海
沪牌怎么拍 | 上海
开车去广州限行吗 | 广州
粤B牌去天津限号吗 | 天津
我深圳牌去上海哪些路不能走 | 上海
周末去上海玩 | 上海
去成都玩三天怎么安排 | 成都
去上海开车有什么规定 | 上海
去北京旅游 | 北京
外地车进北京要办什么证 | 北京
去南京带娃玩几天 | 南京
中山陵几点关门 | 南京
夫子庙要预约吗 | 南京
户口从深圳迁到上海要什么条件 | 上海
我想去杭州落户，本科够不够 | 杭州

跳槽来这边俩月了，杭州那边账户里还躺着六万多
驾照是老家沈阳考的
贵阳回不去了
社保从广州转过来要多久
广州的医保能转过来吗
以前在东莞上班，社保断了怎么办
我是武汉人，没有房子能落户吗
孩子的医保怎么办，户口还在武汉
老婆是郑州户口，孩子跟谁上户口
重庆户口能在这边考高中吗
下个月回成都生孩子，医保能报吗
我妈从太原过来带娃，能办居住证吗
爸妈在济南老家，想接到身边看病
青岛买的车怎么在这儿年检
寄到厦门的快递丢了
珠海的房子卖了，想在这里买一套
去合肥出差摔断了腿，回来能报销吗
我爸在成都住院了，医保怎么报
护照在西安办的，现在丢了
小孩在郑州打了两针疫苗，第三针去哪打
广州那套房子出租要交税吗

深圳和广州哪个落户容易
杭州和苏州哪个好找工作
南京路派出所电话
中山路晚上能停车吗
北京东路那家健身房关门了
广州大道今天堵不堵
中山公园几点关门
西湖区派出所在哪
南湖公园要门票吗
武汉大学怎么坐车去
楼下兰州拉面吃坏肚子了找谁
`

test('the assistant finds the city that a question is about', () => {
  const cases = questions.split('\n').flatMap(line => (line ? [line.split(' | ')] : []))
  const wrong = cases
    .map(([question = '', city = '深圳']) => ({ question, city, meant: cityMeant(placeOf('深圳'), mended(question)).cityname }))
    .filter(({ city, meant }) => meant !== city)
  expect(wrong).toEqual([])
})
