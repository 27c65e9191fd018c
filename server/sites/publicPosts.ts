/*
 * Lists posts in public service, finds the ones open to a user, and takes registrations for them.
 * The three handlers rebuild the posts from the same source through `postsOf`. The localised name
 * is the key between them: `postList` puts it into the link as `for`, and the registration looks
 * it up among the names, so both sides must produce the same name.
 */
import type { AppRequest } from '../answer.ts'
import { publicPosts } from '../content/exams.ts'
import { localise, mobileSite, type Place } from '../places/cities.ts'
import { asking, formPage, IDENTITY, intro, phone } from './forms.ts'
import { link, titled, type Site } from './page.ts'

/**
 * The order runs from the lowest level to the highest. The filter compares positions, so a new
 * level has to go in at its rank.
 */
const EDUCATIONS = ['大专', '本科', '硕士']

/**
 * 硕士 gets no 及以上 since it is the highest level offered.
 */
const postsOf = (city: Place) =>
  publicPosts.map(([office, post, count, education, subjects], at) => ({
    name: `${localise(office, city, at)} ${post}`,
    education,
    subjects,
    facts: `招${count}人 · ${education}${education === '硕士' ? '' : '及以上'} · ${subjects}`,
  }))

/** Whether a post takes a subject. Users write "会计" or "会计专业" for "会计学". */
const takes = (subjects: string, subject: string) =>
  subjects === '不限专业' ||
  subjects.split('、').some(name => {
    // Drops a final 学 or 类 if at least two characters stay: 会计学 becomes 会计, which 会计专业 contains,
    // while 法学 stays whole. The test runs in both directions, and an empty subject fits all posts.
    const short = name.replace(/(?<=..)[学类]$/, '')
    return short.includes(subject) || subject.includes(short)
  })

const postList = (city: Place, title: string, text: string, posts: ReturnType<typeof postsOf>): Site => ({
  title,
  body: `${intro(title, text)}<section class="card">${posts
    .map(({ name, facts }) =>
      link(mobileSite(city.citycode, `/job/kgkb/kaosheng.html?for=${encodeURIComponent(name)}`), `${titled(name, facts)}报名›`, 'row'),
    )
    .join('')}</section>`,
})

/** Pages about posts in public service: the list of all, the ones that fit an education, and the registration for one. */
export const publicPostPages = {
  '/job/kgkb/zhiwei.html': (city: Place) =>
    postList(city, '职位表查询', '专业名称以毕业证为准，相近专业可以打12345，转招录单位问。每人限报一个职位。', postsOf(city)),

  '/job/kgkb/xuangang.html': (city: Place, { education, subject = '' }: AppRequest['fields']) => {
    const title = '岗位快捷查询'
    const known = EDUCATIONS.indexOf(education)
    // A post fits if it asks for the user's level or a lower one: 本科 is 1, so posts at 0 and 1
    // pass and 硕士 at 2 doesn't. A missing or unknown education gives -1, below the listed levels.
    const posts = postsOf(city).filter(post => EDUCATIONS.indexOf(post.education) <= known && takes(post.subjects, subject.trim()))
    // The form below serves two cases: the first visit, when no education was sent, and a search
    // that found no post.
    if (posts.length)
      return postList(city, title, `${education}学历${subject && '、这个专业'}可以报${posts.length}个岗位。每人限报一个职位。`, posts)
    return asking({
      title,
      head: intro(title, '选好学历，写上专业，就能看到能报的岗位。'),
      questions: [
        { name: 'education', label: '最高学历', choices: EDUCATIONS },
        { name: 'subject', label: '专业（选填）', hint: '例如：会计' },
      ],
      send: '查询岗位',
    })
  },

  '/job/kgkb/kaosheng.html': (city: Place, fields: AppRequest['fields']) => {
    const title = '考生报名'
    const names = postsOf(city).map(({ name }) => name)
    // A known name in `for` becomes the single choice. Another value, or none, offers the full
    // list, so text from the address never turns into a choice by itself.
    return formPage(
      {
        title,
        head: intro(title, '报名期间访问的人多，打不开时请过几分钟再试。'),
        questions: [
          { name: 'post', label: '报考岗位', choices: names.includes(fields.for) ? [fields.for] : names },
          { name: 'candidate', label: '姓名' },
          IDENTITY,
          phone('审核结果会发到这里'),
        ],
        send: '提交报名',
        thanks: '报名信息已经提交，两个工作日内会用短信告诉您审核结果。审核通过后再缴费，缴费成功才算报上名。',
      },
      fields,
    )
  },
}
