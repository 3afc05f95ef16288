/**
 * Describes the mails that a fresh mailbox starts with, followed by the list itself. Times are
 * relative to the moment when the box is filled, so the mails look recent on any day: 74 means 74
 * minutes ago, and [2, '15:20'] the day before yesterday at twenty past three. The list order
 * becomes the order in the box, because nothing sorts it later, so a new entry belongs at the
 * place that fits its age.
 */
interface SampleMail {
  /** Minutes ago; or days ago and the time of day. */
  at: number | [number, string];
  /** Logon name of a colleague, or the name of a mailbox that nobody sits behind. */
  from: string;
  subject: string;
  /**
   * Line breaks are part of the text; the row in the box squeezes them into single spaces for its
   * preview.
   */
  text: string;
  /**
   * The name is what the reader sees, while page is added to the address of the shared pages. The
   * two may differ, as with 排班表.xlsx, which opens sheet.htm.
   */
  files?: Array<{ name: string; page: string }>;
  /**
   * Left out, the mail counts as read.
   */
  unread?: boolean;
}

/** Newest first. */
export const sampleMails: SampleMail[] = [
  {
    at: 18,
    from: 'jiangxiaowen',
    subject: '移动办公下周版本的评审安排',
    text: '各位好：\n\n下周版本的评审定在周三 14:00，地点 B 座 1203 会议室。请在周二下班前把各自模块的改动说明补到排班表的第二页。\n\n如果时间有冲突，请直接回复我，我们再调整。\n\n蒋晓雯',
    files: [{ name: '排班表.xlsx', page: 'sheet.htm' }],
    unread: true,
  },
  {
    at: 74,
    from: '信息安全中心',
    subject: '请在本周内完成年度信息安全学习',
    text: '您好：\n\n本年度的信息安全学习共三节，约 25 分钟，请在本周五前完成。完成后系统会自动登记，无需提交截图。\n\n如遇到可疑邮件，请不要点击其中的链接，转发给信息安全中心即可。',
    unread: true,
  },
  {
    at: 155,
    from: 'luoyiming',
    subject: '食堂周四起试行错峰用餐',
    text: '各位同事：\n\n为减少排队，周四起三楼食堂试行错峰用餐：\n11:30 - 12:00  A 座\n12:00 - 12:30  B 座\n12:30 - 13:00  访客与外勤\n\n欢迎把意见告诉行政部。\n\n罗一鸣',
    unread: true,
  },
  {
    at: [1, '17:42'],
    from: 'gaoyuan',
    subject: '滨江中心开放日：物料终稿与现场分工',
    text: '大家好：\n\n开放日物料已定稿，现场分工如下：签到台由渠道组负责，样板间讲解由策划组负责，设备与网络请信息技术部同事上午 9 点前到场调试。\n\n辛苦各位！\n\n高远',
  },
  {
    at: [1, '10:05'],
    from: 'tianyutong',
    subject: '关于年休假余额的提醒',
    text: '您好：\n\n您今年还有未使用的年休假。请与主管协商后尽早安排，剩余天数可顺延至明年三月底。\n\n制度见附件。\n\n田雨桐',
    files: [{ name: '年度休假制度.pdf', page: 'rules.pdf' }],
  },
  {
    at: [2, '15:20'],
    from: 'fengyaqin',
    subject: '差旅报销单已退回：缺少一张行程单',
    text: '您好：\n\n您提交的差旅报销单缺少返程的行程单，其余单据无误。请补拍上传，我们收到后当天复核。\n\n冯雅琴',
  },
  {
    at: [3, '09:12'],
    from: 'penghaitao',
    subject: '工地巡检照片上传较慢',
    text: '你好：\n\n现场同事反映，地下二层用手机上传巡检照片要等很久，有时需要重传。能否帮忙看看是网络的问题，还是照片太大？\n\n我可以安排一次现场测试。\n\n彭海涛',
  },
  {
    at: [4, '18:30'],
    from: 'handongsheng',
    subject: '季度目标沟通',
    text: '请各组在下周一例会前整理本季度的三项重点，每项写清楚结果、时间和负责人，一页以内即可。\n\n韩东升',
  },
  {
    at: [6, '11:48'],
    from: 'shidapeng',
    subject: '笔记本电脑集中采购：型号确认',
    text: '各位：\n\n集中采购的两款型号已在供应商处留样，本周内可到招采部试用。需要更换设备的同事请回复型号和数量。\n\n史大鹏',
  },
  {
    at: [8, '16:01'],
    from: '会议服务',
    subject: '会议纪要：移动办公用户访谈',
    text: '本次访谈共 12 位同事参加，主要意见：\n1. 审批列表希望按紧急程度排序\n2. 通讯录搜索支持拼音首字母\n3. 夜间模式下图表颜色偏亮\n\n请产品组跟进。',
  },
  {
    at: [12, '08:55'],
    from: 'yinsusu',
    subject: '内部审计：账号权限复核结果',
    text: '您好：\n\n您名下的系统权限已复核完毕，没有需要收回的项目。如岗位有变动，请及时提交权限变更申请。\n\n尹素素',
  },
  {
    at: [15, '14:10'],
    from: 'sumuqing',
    subject: '感谢支持周末的渠道大会',
    text: '谢谢你们周末到现场保障，签到和直播都非常顺利。合影已经放在部门网盘里。\n\n苏沐晴',
  },
];
