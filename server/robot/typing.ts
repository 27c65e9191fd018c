import { dialect, corrected } from '../content/assistant.ts'

/** The first character of each syllable, in the order of pinyin. So the syllable of a character is the last border before it. */
const BORDERS = [
  ...'吖哎安肮凹八掰扳邦勹卑奔崩逼边灬憋玢冫拨逋嚓猜参仓操册岑噌叉拆觇伥抄车抻柽吃充抽出揣巛疮吹春踔呲匆凑粗汆崔村搓哒呆丹当刀得灯氐嗲掂刁爹丁丢东都嘟端堆吨多婀诶恩儿发帆匚飞分丰缶夫旮该甘冈皋戈给根庚工勾估瓜乖关光归丨呙哈咳顸夯蒿诃黑痕亨轰侯乎花怀欢肓灰昏耠丌加戋江艽阶巾京冂纠居娟噘军咔开刊康尻苛肯吭空抠刳夸蒯宽匡亏坤扩垃来兰啷捞仂雷塄哩俩奁良撩咧拎伶溜龙娄噜驴娈掠抡罗妈埋颟邙猫么枚门虻咪宀喵乜民名谬摸哞毪拿乃囡囔孬疒馁恁能嗯妮拈娘鸟捏您宁妞农耨奴女暖疟挪喔讴趴拍潘乓抛呸喷怦丕偏剽氕姘乒钋剖仆七掐千呛悄且亲青邛丘区悛炔逡蚺禳娆惹人扔日戎柔如阮蕤闰若仨塞三桑搔色森僧杀筛山伤捎奢谁申升尸收书刷衰闩双水吮说厶忪嗖苏狻虽孙唆他胎坍汤涛忑疼剔天佻帖厅通偷凸湍推吞乇挖歪弯尢危温翁挝乌夕呷仙乡枭些心星凶休吁轩削勋丫恹央幺掖一因应哟佣优纡鸢曰晕匝灾糌赃遭则贼怎增扎斋沾张钊蜇贞争之中州朱抓拽专妆隹肫拙孜宗邹租钻嘴尊嘬',
]
const order = new Intl.Collator('zh-CN-u-co-pinyin')
const sounds = new Map<string, string>()
/** The sound of a character, without its tone. A character that isn't Chinese stands for itself. */
export function soundOf(character: string) {
  const known =
    sounds.get(character) ??
    (/\p{Script=Han}/u.test(character) ? BORDERS.findLast(border => order.compare(border, character) <= 0) : undefined) ??
    character
  sounds.set(character, known)
  return known
}

const segmenter = new Intl.Segmenter('zh', { granularity: 'word' })

/** Whether a text is the word with one wrong character of the same sound, as "身分证" for "身份证". */
const isMistyped = (text: string, word: string) =>
  [...word].filter((character, at) => character !== text[at]).length === 1 &&
  [...word].every((character, at) => soundOf(character) === soundOf(text[at]!))

/** Replaces words of dialects by the standard ones. */
export const common = (text: string) => dialect.reduce((text, { written, said }) => text.replace(said, written), text)

/** A question without dialect, and without typing errors in the words that people ask about most. */
export function mended(typed: string) {
  const question = common(typed)
  const borders = [...segmenter.segment(question)].map(({ index }) => index).concat(question.length)
  // Only a mistyped word has borders of words inside: "护找" is read as two words, 护 and 找.
  const isSplit = (at: number, end: number) =>
    borders.includes(at) && borders.includes(end) && borders.some(border => border > at && border < end)
  return corrected.reduce((text, word) => {
    const at = borders.find(at => isSplit(at, at + word.length) && isMistyped(question.slice(at, at + word.length), word))
    return at === undefined ? text : text.slice(0, at) + word + text.slice(at + word.length)
  }, question)
}
