/** Providers that give an address to anyone. Such an address doesn't prove that somebody belongs to a company. */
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

/** Whether an e-mail address is a company's own. `undefined` while the address has no domain. */
export function checkQyEmail(address: string): boolean | undefined {
  const domain = address.split('@')[1]
  return domain ? !emailDomains.includes(domain.toLowerCase()) : undefined
}
