import type { OutletRecord } from '../src/api/outlets.ts'
import { same } from '../src/util/text.ts'
import type { Answers } from './answer.ts'
import { companyRows } from './jobs.ts'

type Row = [name: string, address: string, classname: string, latitude: string, longitude: string, work: string, guides: string]

const rows: Row[] = [
  ['深圳市政务服务中心', '福田区福中三路市民中心B区', '政务服务', '22.549265', '114.066112', '受理市级行政审批和公共服务事项，包括企业登记、人才引进、住房保障和社会保险。', '企业设立登记 人才引进核准 公租房轮候申请'],
  ['福田区行政服务大厅', '福田区深南大道1006号国际创新中心', '政务服务', '22.546510', '114.086320', '受理区级审批事项，提供居住证、营业执照和民政业务的一窗通办。', '居住证申领 个体工商户登记 高龄津贴申请'],
  ['南山区行政服务大厅', '南山区桃园路2号', '政务服务', '22.539870', '113.934610', '受理区级审批事项，周六上午开放办理个人业务。', '居住登记 学位申请咨询 食品经营许可'],
  ['罗湖口岸出入境办证大厅', '罗湖区人民南路3002号', '出入境', '22.539420', '114.124630', '受理普通护照、往来港澳通行证和往来台湾通行证的申请、换发与签注。', '护照首次申请 港澳通行证续签 自助签注'],
  ['福田公积金服务网点', '福田区彩田路2038号', '公积金', '22.553910', '114.069580', '办理公积金开户、缴存、提取、贷款与转移接续。', '租房提取 购房提取 异地转移'],
  ['宝安社保服务大厅', '宝安区新安街道宝民一路', '社会保险', '22.567340', '113.898450', '', ''],
]

const offices = rows.map(([com_name, com_addr, classname, com_wd, com_jd, work, guides], at): OutletRecord => ({
  id: at + 1,
  com_name,
  com_addr,
  classname,
  com_tel: '0755-12345',
  com_yytime: '周一至周五 9:00-12:00，14:00-17:45',
  com_wd,
  com_jd,
  work,
  service: guides.split(' ').filter(Boolean).map(title => ({ title })),
}))

export const outlets: Answers = {
  'network.php service': ({ id }) => [...offices.filter(office => same(office.id, id)), ...companyRows(id)],
}
