/**
 * The tabs of a topic's news. Keywords of two characters are too general, so they get "资讯" at the end. If the first keyword is empty, there
 * are no tabs.
 */
export const newsKeywords = (keywords: string[]) => (keywords[0] ? keywords.map(word => (word.length === 2 ? `${word}资讯` : word)) : [])
