/*
 * Holds the questions as data: titles by key, a short list of frequent ones, and the categories
 * with their images. Both lists are built by the same helper from one table of titles, so a
 * question reads the same wherever it stands. The type of a question is also what its answer is
 * looked up by.
 */
import { Images, type Picture } from '@app/components/images';

export interface FaqQuestion {
  title: string;
  /** Key of its answer. */
  type: string;
}

export interface FaqCategory {
  type: string;
  title: string;
  image: Picture;
  data: FaqQuestion[];
}

/**
 * The keys must match those that answerOf knows; a key without an answer makes the test fail.
 */
const titles = {
  loginAccount: '登录账号是什么？',
  forgetPw: '忘记密码或提示密码错误怎么办？',
  noLand: '密码正确，为什么无法登录？',
  changePw: '如何修改密码？',
  manageInfo: '如何管理资讯频道？',
  collectInfo: '如何收藏资讯？',
  openInfoFaild: '资讯或附件打不开怎么办？',
  unableView: '哪些流程不能在手机上查看？',
  openFail: '流程打不开或提示错误怎么办？',
  changeExaminer: '如何更换审批人？',
  selectUint: '订会议室时如何选择单位？',
  forgetSign: '忘记打卡怎么办？',
  setSign: '如何设置极速打卡和打卡提醒？',
  applicationQuestion: '出差申请常见问题',
  travelServiceQuestion: '通过商旅预订酒店、机票要注意什么？',
  createMeeting: '部门如何创建自己的会议？',
  addCommonContact: '如何添加常用联系人？',
  useLabel: '标签有什么用？如何新建？',
  changePersonInfo: '如何修改个人信息？',
};

/**
 * Keeps the order of its arguments and makes new objects on each call, so compare questions by
 * type, not by identity. A key that has no title does not compile.
 */
const questions = (...types: (keyof typeof titles)[]): FaqQuestion[] =>
  types.map((type) => ({ type, title: titles[type] }));

/** What is asked most. */
export const problemList = questions(
  ...(['forgetPw', 'noLand', 'changePw', 'unableView', 'openFail'] as const),
  ...(['changeExaminer', 'selectUint', 'forgetSign', 'changePersonInfo'] as const),
);

/**
 * The order within data counts: changePw is fourth under 'land', and the page shows it as
 * "4、如何修改密码？" though its title has no number.
 */
export const problemEntryList: FaqCategory[] = [
  {
    type: 'land',
    title: '账号与登陆',
    image: Images.ic_commonProblem_login,
    data: questions('loginAccount', 'forgetPw', 'noLand', 'changePw'),
  },
  {
    type: 'info',
    title: '资讯相关',
    image: Images.ic_commonProblem_info,
    data: questions('manageInfo', 'collectInfo', 'openInfoFaild'),
  },
  {
    type: 'tech',
    title: '流程相关',
    image: Images.ic_commonProblem_techProcess,
    data: questions('unableView', 'openFail', 'changeExaminer'),
  },
  {
    type: 'workPass',
    title: 'vav相关',
    image: Images.ic_commonProblem_VodOror,
    data: questions(
      ...(['selectUint', 'forgetSign', 'setSign'] as const),
      ...(['applicationQuestion', 'travelServiceQuestion', 'createMeeting'] as const),
    ),
  },
  {
    type: 'mailList',
    title: '通讯录相关',
    image: Images.ic_commonProblem_tel,
    data: questions('addCommonContact', 'useLabel'),
  },
  {
    type: 'personInfo',
    title: '个人信息相关',
    image: Images.ic_commonProblem_personInfo,
    data: questions('changePersonInfo'),
  },
];
