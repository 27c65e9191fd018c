/** Providers where anybody gets an address: one there says nothing about a company. The first two are named as examples. */
export const emailDomains = [
  'qq.com',
  '163.com',
  '126.com',
  'yeah.net',
  'vip.qq.com',
  'foxmail.com',
  'vip.163.com',
  'vip.126.com',
  '188.com',
  'sina.com',
  'sina.cn',
  'vip.sina.com',
  'sohu.com',
  '139.com',
  '189.cn',
  'wo.cn',
  'aliyun.com',
  '21cn.com',
  'tom.com',
  'gmail.com',
  'outlook.com',
  'hotmail.com',
  'live.com',
  'msn.com',
  'yahoo.com',
  'icloud.com',
  'proton.me',
]

/** Whether an address is one of a company's own; nothing as long as it has no domain. */
export function checkQyEmail(address: string): boolean | undefined {
  const domain = address.split('@')[1]
  return domain ? !emailDomains.includes(domain.toLowerCase()) : undefined
}
