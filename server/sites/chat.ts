import type { Site } from './page.ts'

const ANSWERS: [words: string, answer: string][] = [
  ['收藏 收藏夹', '登录后，文章下方的“收藏”可以把它放进收藏夹，在“我的—我的收藏”里查看。'],
  ['订阅 推送 通知', '收不到消息时，请先到“我的—设置”打开“通知提醒”。'],
  ['居住证 社保 公积金 入户 护照 通行证', '这类业务可以在“指南”里按城市查看条件、材料和办理地点。出发前记得确认窗口的上班时间。'],
  ['注销 退出', '在“我的—设置”的最下方可以退出或注销账号。'],
  ['人工 客服 电话', '人工客服的工作时间是周一至周五9:00-18:00。您可以先留言，我们上班后会逐条回复。'],
]

const css = `
html,body{height:100%}
main{height:100%;padding:0;gap:0;grid-template-rows:1fr auto}
#talk{overflow:auto;padding:18px 14px;display:flex;flex-direction:column;gap:12px}
#talk p{max-width:80%;padding:10px 14px;border-radius:4px 18px 18px;background:#fff;align-self:start;overflow-wrap:anywhere}
#talk p.mine{align-self:end;border-radius:18px 4px 18px 18px;color:var(--on-accent);background:var(--accent)}
#quick{display:flex;gap:8px;flex-wrap:wrap}
#quick button{min-height:44px;padding:0 16px;border:1px solid #ffc9a1;border-radius:22px;font:inherit;font-size:14px;color:var(--accent-ink);background:#fff}
form{grid-template-columns:1fr auto;gap:8px;padding:10px 12px;background:#fff}
form .button{width:auto;min-height:46px;padding:0 20px}`

const script = `
const answers=${JSON.stringify(ANSWERS)}
const talk=document.getElementById('talk'),form=document.forms[0]
function say(text,mine){const p=document.createElement('p');p.textContent=text;if(mine)p.className='mine';talk.append(p);p.scrollIntoView()}
function ask(text){say(text,true);const found=answers.find(([words])=>words.split(' ').some(word=>text.includes(word)))
setTimeout(()=>say(found?found[1]:'已经记下您的问题，客服上班后会在这里回复您。'),500)}
form.onsubmit=event=>{event.preventDefault();const text=form.text.value.trim();form.text.value='';if(text)ask(text)}
document.getElementById('quick').onclick=({target})=>target.matches('button')&&ask(target.textContent)`

export const chat = (): Site => ({
  title: '在线客服',
  body: `<div id="talk"><p>您好，我是Korvena客服。请问有什么可以帮您？</p><div id="quick">${['收不到订阅的消息', '怎样找到收藏', '居住证怎么办', '联系人工客服'].map(text => `<button>${text}</button>`).join('')}</div></div>
<form><input type="text" name="text" placeholder="请输入您的问题" autocomplete="off" maxlength="200"><button class="button">发送</button></form>`,
  css,
  script,
})
