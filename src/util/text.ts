const DOCUMENTS = ['.doc', '.docx', '.pdf', '.xls', '.xlsx', '.ppt', '.pptx', '.zip', '.rar']

/** Whether an address leads to a document; the extension counts wherever it stands, in capitals, too. */
export const isDocument = (address: string) => DOCUMENTS.some(extension => address.toLowerCase().includes(extension))

/** Whether a text is a mobile number of the country. */
export const isMobile = (text: string) => /^1(3\d|4[014-9]|5[0-35-9]|6[2567]|7[0-8]|8\d|9[0-35-9])\d{8}$/.test(text)

/** Where a web address begins and ends among other words: the punctuation behind it isn't its own, and another may follow a comma. */
const ADDRESS = /((?:https?:\/\/\w|www\.[\w-]+\.\w)(?:(?:[\w.~:/?#[\]@!$&'()*+=%-]|[,;](?!https?:|www\.))*[\w~/#@$&*+=%-])?)/i
const isWhole = (address: string) => /^http/i.test(address)

/** A text cut around its web addresses; the pieces that are one say where they lead. */
export const cutAtAddresses = (text: string) =>
  text
    .split(ADDRESS)
    .flatMap((piece, at) => (piece ? [{ text: piece, address: at % 2 ? (isWhole(piece) ? piece : `http://${piece}`) : '' }] : []))

/** The first web address in a text that is written with its http. */
export const addressIn = (text: string) => cutAtAddresses(text).find(({ text, address }) => address && isWhole(text))?.address ?? ''

/** Telephone numbers as people know them, behind what stands before them; what is counted or paid for is none. */
const PHONE =
  /(^|[^\d.-])((?:0\d{2,3}-)?123\d\d|955\d\d|95128|96110|1[3-9]\d{9}|400-\d{3}-\d{4}|0\d{2,3}-\d{7,8})(?![\d.%]|[元支人个米天分里万件])/g
/** The short ones of an emergency could be any amount, such as 120平方米: a word of calling stands before them, or another one. */
const EMERGENCIES =
  /[打拨问照警救故话线][:：（(“ 是的]*(?:(?:[、，和]|或者?)? ?1(?:10|19|20|22)(?![\d.%~-]| ?[元支人个米天分里万件平厘岁名次起号路]))+/g

/** A text cut at its telephone numbers, which are every second piece. */
export const cutAtPhones = (text: string) =>
  text
    .replace(EMERGENCIES, calls => calls.replace(/\d+/g, '\0$&\0'))
    .replace(PHONE, '$1\0$2\0')
    .split('\0')

/** A price in yuan; what is no plain number stands behind the sign as it came. */
export const yuan = (amount: string | number) => (amount === '' ? '' : `￥${Number.isNaN(Number(amount)) ? amount : Number(amount)}`)
