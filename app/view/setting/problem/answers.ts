/** How a line of an answer begins, and what it is; without any of these it is a paragraph. */
const marks = {
  '? ': 'question',
  '# ': 'label',
  '! ': 'bold',
  '- ': 'rule',
  '@ ': 'picture',
  '> ': 'link',
} as const;

export interface AnswerBlock {
  kind: (typeof marks)[keyof typeof marks] | 'text';
  text: string;
}

const tryAgain = `请按以下顺序尝试：
1、多打开几次，服务器繁忙时可能一次打不开；
2、切换网络（无线网络与移动网络互换）后再试。`;

const answers: Record<string, string> = {
  loginAccount: '登录账号是您入职时开通的域账号，一般为姓名全拼，与登录公司电脑的账号相同。',

  forgetPw: '请通过公司的即时通讯客户端联系 IT 客服，核对身份后为您重置密码。',

  noLand: `1、检查手机网络：打开任意网页，确认可以上网。
2、检查密码是否符合域密码规则：
- a. 密码超过 90 天未修改会失效，需要修改后再登录；
- b. 连续输错 5 次，账号会锁定 30 分钟。
如仍无法登录，请联系客服。`,

  changePw: `# 方法一：
> 进入修改密码页面，通过手机验证码设置新密码。
# 方法二：
未加入公司域的电脑，用浏览器打开公司的自助服务网站，按提示验证身份后重置。
# 方法三：
已加入公司域的电脑，同时按下 Ctrl、Alt 和 Delete，选择“更改密码”。
! 新密码须符合以下规则：
- a. 长度不少于 12 位；
- b. 最长使用 90 天；
- c. 修改后 1 天内不能再次修改；
- d. 不能与最近 5 次用过的密码相同；
- e. 同时包含大写字母、小写字母、数字和特殊字符。`,

  unableView: '列表中带有电脑图标的流程暂未在移动端上线，请在电脑上打开。',

  openFail: `${tryAgain}
仍有问题时，请发邮件给服务台，或截屏后通过意见反馈告诉我们。
紧急流程请直接联系客服。`,

  changeExaminer: '请打开该流程的审批详情，点击“联系客服”，由客服协助更换审批人。',

  manageInfo: `点击资讯页右上角的图标，进入频道管理。
在频道管理中可以增减频道，按住拖动可以调整顺序。
@ commonProblem_infos`,

  collectInfo: `? 如何收藏？
打开一条新闻或发文，点击下方的收藏图标。
? 收藏的资讯在哪里？
点击左上角头像打开个人中心，进入“我的收藏”。`,

  openInfoFaild: `${tryAgain}
仍打不开时，请截屏并通过意见反馈告诉我们资讯的标题。`,

  selectUint: `点左侧的选框选中该单位；点右侧进入下级单位，没有箭头的单位没有下级。
选好单位后，再选择会议室。
@ commonProblem_meeting`,

  forgetSign: `请在“我的考勤”中找到当天，填写未打卡原因。
填写异常打卡原因时请注意：
1、只能填写当月的异常；
2、每次异常只能填写一次，提交后不能修改。`,

  setSign: `? 如何设置极速打卡？
在打卡页进入“打卡设置”，开启上班或下班极速打卡，进入范围后打开应用即可打卡。
? 如何设置打卡提醒？
同样在打卡设置中，选择上班和下班的提醒时间。`,

  applicationQuestion: `? 为什么不能选择行程时间？
请先填写出差申请的开始和结束时间，行程须在这段时间内。
? 为什么不能预订酒店和机票？
请在申请中打开商旅平台预订的开关，审批通过后即可预订。
@ commonProblem_travel`,

  travelServiceQuestion: '有机票预订单的行程由公司统一支付；没有预订单时由出差人先行垫付，出差后报销。',

  createMeeting: '请联系集团行政服务部的会议管理员，为部门开通会议功能，开通后即可在“会务”中创建。',

  addCommonContact: `在通讯录中打开同事的详情页，开启“常用联系人”。
@ commonProblem_userInfo`,

  useLabel: `? 标签有什么用？
把经常一起联系的同事放进一个标签，订会议、发邮件时可以一次选中。
? 如何新建标签？
打开通讯录，进入“标签”，点击“新建标签”。`,

  changePersonInfo: '手机上暂不支持修改个人信息，请在电脑上发起“个人信息变更”流程。',
};

function blockOf(line: string): AnswerBlock {
  const kind = marks[line.slice(0, 2) as keyof typeof marks];
  return kind ? { kind, text: line.slice(2) } : { kind: 'text', text: line };
}

/** Nothing for a question that has none. */
export const answerOf = (type = ''): AnswerBlock[] => answers[type]?.split('\n').map(blockOf) ?? [];
