/** The tabs of a topic's news: what has two characters only is too wide a word. A list that begins with nothing has none. */
export const newsKeywords = (keywords: string[]) => (keywords[0] ? keywords.map(word => (word.length === 2 ? `${word}资讯` : word)) : [])
