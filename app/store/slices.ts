export interface CodePushState {
  /** Percent. */
  progress: number;
  showDownloadProgress: boolean;
  operatStatusInfo: string;
  updateState: string;
}

const upToDate: CodePushState = {
  progress: 0,
  showDownloadProgress: false,
  operatStatusInfo: 'App已经是最新',
  updateState: '',
};

/** Progress of a script update. Every action starts from the initial record, not from the current one. */
export function codepush(state = upToDate, action: { type: string; progress?: number }): CodePushState {
  switch (action.type) {
    case 'DOWNLOADING_PACKAGE':
      return {
        ...upToDate,
        progress: action.progress ?? 0,
        showDownloadProgress: true,
        operatStatusInfo: '正在下载更新',
      };
    case 'DOWNLOADING_PACKAGE_COMPLETED':
      return {
        ...upToDate,
        progress: 100,
        showDownloadProgress: true,
        operatStatusInfo: '更新包下载完成,等待安装',
      };
    case 'UPDATE_IGNORED':
      return { ...upToDate, operatStatusInfo: '用户取消更新' };
    case 'HIDE_UPDATE_MODAL':
      return { ...upToDate, operatStatusInfo: '隐藏Modal' };
    default:
      return state;
  }
}

/** The sign-in field is masked while `isShow` is set. */
export function showpwd(state = { isShow: true }, action: { type: string }) {
  if (action.type === 'SHOW_PWD') return { isShow: true };
  if (action.type === 'HIDE_PWD') return { isShow: false };
  return state;
}

export const demoState = (state = {}) => state;

export function httpDemoState(
  state: { result: unknown } = { result: null },
  action: { type: string; result?: unknown },
) {
  return action.type === 'HttpDemoSucc' ? { ...state, result: action.result } : state;
}
