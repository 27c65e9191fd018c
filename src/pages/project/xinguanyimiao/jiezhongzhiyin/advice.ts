import IconCard from '~icons/ph/identification-card-fill'
import IconSyringe from '~icons/ph/syringe-fill'
import IconTimer from '~icons/ph/timer-fill'

/** What to do before, during and after a vaccination. */
export const process = [
  { when: '接种前', icon: IconCard, text: '携带相关身份证，做好个人防护，配合现场工作人员。' },
  { when: '接种中', icon: IconSyringe, text: '如实向工作人员提供健康证明等信息。' },
  { when: '接种后', icon: IconTimer, text: '在接种地点停留30分钟观察，离开医院后要注意饮食。' },
]

export const cautions = `新冠疫苗的接种注意事项主要包括：
1、接种前一天好好休息，不要熬夜。
2、接种前不要喝酒，不要吃辛辣的食物，也不要吃海鲜等容易引起过敏的东西。
3、接种前先洗个澡，当天穿袖子宽松的衣服。
4、接种灭活疫苗之前，如实告诉医生自己的健康状况，特别是有没有发热、急性感染和慢性病。
5、接种后留下观察30分钟，当天让打针的地方保持干燥。一周之内不要接触已知会过敏的东西，不要喝酒、吃辛辣的食物，饮食清淡，多喝水。`
