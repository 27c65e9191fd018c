const DOCUMENTS = ['.doc', '.docx', '.pdf', '.xls', '.xlsx', '.ppt', '.pptx', '.zip', '.rar']

/** Whether an address leads to a document; the extension counts wherever it stands. */
export const isDocument = (address: string) => DOCUMENTS.some(extension => address.includes(extension))

/** Whether a text is a mobile number of the country. */
export const isMobile = (text: string) => /^1(3\d|4[014-9]|5[0-35-9]|6[2567]|7[0-8]|8\d|9[0-35-9])\d{8}$/.test(text)

const ADDRESS = /((?:https?:\/\/|www\.)[\w@-]+(?:\.\w[\w:-]+)+(?:[/?][()~#&=?+%/.\w-]*[~#&=+%/\w-]|\/)?)/

/** A text cut around its web addresses; the pieces that are one say where they lead. */
export const addressesIn = (text: string) =>
  text
    .split(ADDRESS)
    .flatMap((piece, at) => (piece ? [{ text: piece, address: at % 2 ? (piece.startsWith('http') ? piece : `http://${piece}`) : '' }] : []))
