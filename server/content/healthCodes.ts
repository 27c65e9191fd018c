/** Health codes of every city; `{province}` is the short name of its province. */
export const CODES = {
  resident: {
    name: '{province}健康码',
    pingtai: '{province}政务服务平台',
    yongtu: '在{city}坐长途车、去医院、进学校和养老院时出示',
    red: '不能乘车和进入公共场所。请留在原地，联系社区安排检测。',
    yellow: '暂缓外出。三天内做两次核酸检测，结果都是阴性后自动转绿。',
    green: '正常出行，进入公共场所时戴好口罩。',
  },
  national: {
    name: '全国防疫健康码',
    pingtai: '国家政务服务平台',
    yongtu: '跨省出行，还没有当地健康码的时候出示',
    red: '暂停出行，听从当地防疫部门的安排。',
    yellow: '需要健康监测，请向要去的社区说明情况。',
    green: '可以跨省出行，到达后按当地的规定扫码。',
  },
  visitor: {
    name: '{city}健康码国际版',
    pingtai: '{city}政务服务平台',
    yongtu: '持护照、港澳台通行证的人在{city}使用，有中文和英文',
    red: '不能进入公共场所，请拨打12345，有英语服务。',
    yellow: '',
    green: '和居民的绿码一样使用。',
  },
}

export const TRANSFER = '从外地来{city}居住、工作或者上学，打算住满7天，并且原来的健康码是绿码的人'
