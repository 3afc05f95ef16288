import { host } from '../native/host';

/** Texts that every group shares. */
export const commonStrings = {
  dataLoadingFailed: '数据加载失败',
  dataRequestFailed: '请求数据失败',
  home: '资讯',
  email: '邮箱',
  workhome: 'vav',
  earningReport: '业绩报表',
  addressList: '通讯录',
  mine: '我的',
  message: '消息',
  locationInvalid: '未找到对应链接',
  timeOut: '请求超时',
  shareTo: '分享到',
  weChat: '微信好友',
  weChatTimeLine: '朋友圈',
  delvarineCircle: '岚峰圈',
  delvarineContact: '岚峰好友',
  get openInWebView() {
    return host.profile?.platform === 'ios' ? 'Safari' : '浏览器';
  },
  refresh: '刷新',
  cancel: '取消',
  noInstallWeChat: '当前设备尚未安装微信App',
  confirm: '确定',
  inputEmail: '请输入要接收的邮箱',
  emailFormatError: '邮箱格式不正确',
};
