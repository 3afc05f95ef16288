import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';

/** Texts of the update client's own dialog. */
const updateDialog = {
  title: '更新提示',
  appendReleaseDescription: true,
  descriptionPrefix: '更新内容：',
  mandatory: { message: '必须更新后才能使用', install: '立即更新' },
  optional: { message: '有新版本了，是否更新？', install: '更新', ignore: '取消' },
};

function installModeOf(updateType?: number) {
  if (updateType === 1) return 'immediate';
  return updateType === 2 ? 'onResume' : 'onRestart';
}

const notices: Record<number, string> = {
  0: '更新下载完成,应用重启后生效',
  2: '更新下载完成,应用切换到后台后生效',
};

/** Fetches a newer script of the app, without a word when `isSilent`. */
export async function syncScriptUpdate(updateType = 0, isSilent = false) {
  const installMode = installModeOf(updateType);
  try {
    if (isSilent) await host.CodePush.sync({ installMode, mandatoryInstallMode: installMode });
    else
      await host.CodePush.sync({ installMode, updateDialog }, (status) => {
        const notice = notices[updateType];
        if (status === 'installing' && notice) globals.publicToast.showMessage(notice, 3);
      });
  } catch (error) {
    globals.publicToast.log(error);
  }
}
