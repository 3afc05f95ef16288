export const permissionStrings = {
  noAuthority: '对不起，您没有权限',
  permissionFail: '权限请求失败',
  tryAgain: '权限验证请求失败，请稍候再试',
  pleaseUpdate: '当前版本不支持该功能，请更新后再试',
};
