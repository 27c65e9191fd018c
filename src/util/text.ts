const DOCUMENTS = ['.doc', '.docx', '.pdf', '.xls', '.xlsx', '.ppt', '.pptx', '.zip', '.rar']

/** Whether an address leads to a document. The extension may stand anywhere in it: "download?file=Form.PDF&v=2". */
export const isDocument = (address: string) => DOCUMENTS.some(extension => address.toLowerCase().includes(extension))

/** Whether a text is a Chinese mobile number. */
export const isMobile = (text: string) => /^1(3\d|4[014-9]|5[0-35-9]|6[2567]|7[0-8]|8\d|9[0-35-9])\d{8}$/.test(text)

/** A web address in a text. Punctuation behind it doesn't belong to it, and after a comma another address may begin. */
const ADDRESS = /((?:https?:\/\/\w|www\.[\w-]+\.\w)(?:(?:[\w.~:/?#[\]@!$&'()*+=%-]|[,;](?!https?:|www\.))*[\w~/#@$&*+=%-])?)/i
const isWhole = (address: string) => /^http/i.test(address)

/** Cuts a text at its web addresses: "看www.a.com" gives the pieces "看", without an `address`, and "www.a.com". */
export const cutAtAddresses = (text: string) =>
  text
    .split(ADDRESS)
    .flatMap((piece, at) => (piece ? [{ text: piece, address: at % 2 ? (isWhole(piece) ? piece : `http://${piece}`) : '' }] : []))

/** The first web address in a text that begins with "http". */
export const addressIn = (text: string) => cutAtAddresses(text).find(({ text, address }) => address && isWhole(text))?.address ?? ''

/** A telephone number, behind one other character or at the start. A number with a unit, such as "12345元", is none. */
const PHONE =
  /(^|[^\d.-])((?:0\d{2,3}-)?123\d\d|955\d\d|95128|96110|1[3-9]\d{9}|400-\d{3}-\d{4}|0\d{2,3}-\d{7,8})(?![\d.%@]|[元支人个米天分里万件])/g
/** 110, 119, 120 and 122 may also be amounts, as in 120平方米. They count behind a word like 打 or 电话, and behind another of them. */
const EMERGENCIES =
  /[打拨问照警救故话线][:：（(“ 是的]*(?:(?:[、，和]|或者?)? ?1(?:10|19|20|22)(?![\d.%~-]| ?[元支人个米天分里万件平厘岁名次起号路]))+/g

/** Cuts a text at its telephone numbers: "请打12345咨询" gives `['请打', '12345', '咨询']`. Every second piece is a number. */
export const cutAtPhones = (text: string) =>
  text
    .replace(EMERGENCIES, calls => calls.replace(/\d+/g, '\0$&\0'))
    .replace(PHONE, '$1\0$2\0')
    .split('\0')

/** A price: "￥12.5" for "12.50", and "￥99起" for "99起". */
export const yuan = (amount: string | number) => (amount === '' ? '' : `￥${Number.isNaN(Number(amount)) ? amount : Number(amount)}`)
