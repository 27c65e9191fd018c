/** Draws a side of a sample identity card, without a real name, number or face. */
export function drawIdentity(side: string) {
  // The long number and the heading on the back set their own font sizes. The other texts inherit
  // size 28 and the dark ink from the outer `svg`.
  const face = `<text x="60" y="110">姓名　样　本</text><text x="60" y="170">性别　女　　民族　汉</text><text x="60" y="230">出生　1990年1月1日</text><text x="60" y="290">住址　某省某市某区某路1号</text><text x="60" y="430" font-size="30" letter-spacing="2">号码　000000000000000000</text>
<rect x="520" y="80" width="176" height="230" rx="10" fill="#dfe9f2"/><circle cx="608" cy="168" r="46" fill="#b9c9d8"/><path fill="#b9c9d8" d="M532 310c0-90 152-90 152 0Z"/>`
  // Drawn on the same 750 x 480 as the face, so that both sides fit the one card below.
  const back = `<circle cx="130" cy="130" r="62" fill="#d8432f" opacity=".85"/><path fill="#ffd75e" d="m130 88 11 26 28 2-22 18 7 28-24-15-24 15 7-28-22-18 28-2Z"/>
<text x="240" y="116" font-size="38">样本证件</text><text x="240" y="184" font-size="52" font-weight="700" letter-spacing="10">居民身份证</text><text x="170" y="360">签发机关　某市公安局</text><text x="170" y="420">有效期限　2020.01.01-2040.01.01</text>`
  // Shown at 1.5 times the drawing units, 1125 x 720. Any side other than "back" gives the face,
  // so an unknown value still draws a card.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 750 480" width="1125" height="720" font-family="PingFang SC, HarmonyOS Sans SC, Noto Sans CJK SC, Noto Sans SC, sans-serif" font-size="28" fill="#33414e">
<linearGradient id="card" x2="1" y2="1"><stop stop-color="#eef7fb"/><stop offset=".6" stop-color="#e3eef8"/><stop offset="1" stop-color="#fbeef0"/></linearGradient>
<rect width="750" height="480" rx="28" fill="url(#card)"/>
${side === 'back' ? back : face}
</svg>`
}
