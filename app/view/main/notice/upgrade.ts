import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import { dueNotice, type WorkPassNoticeRecord } from './noticeRecord';
import { WorkPassModal } from './WorkPassModal';

/** Shows the first notice whose time has come. */
export function showWorkPassModal({ workPass }: WorkPassNoticeRecord) {
  if (globals.isModalGoingShare) return;
  const notice = dueNotice(workPass);
  if (!notice) return;
  globals.store.dispatch({
    type: 'showModal',
    name: 'WorkPassModal',
    modal: WorkPassModal,
    isShow: true,
    data: { data: notice },
  });
}

function install(address = '') {
  if (Platform.OS !== 'android') return host.Linking.openURL(address);
  return host.PackageInstaller.downloadAndInstall(address, {
    title: '岚峰移动办公',
    description: '',
    mime: 'application/vnd.android.package-archive',
    fileName: 'update.apk',
  });
}

/** Offers a newer app; the notices follow when the dialog is closed. */
export async function offerUpgrade(record: WorkPassNoticeRecord) {
  const { clearStatusBar, ModalDialog } = await import('@app/components/widgets/ModalDialog');
  if (globals.isModalGoingShare) return;
  const close = () => {
    globals.store.dispatch({ type: 'showModal', name: 'ModalDialog', isShow: false });
    clearStatusBar();
  };
  const cancel = () => {
    close();
    showWorkPassModal(record);
  };
  const confirm = () => {
    close();
    install(record.newVersionInfo?.downLoadUrl).catch(globals.publicToast.log);
    showWorkPassModal(record);
  };
  globals.store.dispatch({
    type: 'showModal',
    name: 'ModalDialog',
    modal: ModalDialog,
    isShow: true,
    data: {
      data: record.newVersionInfo?.description,
      isForce: Boolean(globals.isForceUpgrad),
      confirm,
      cancel,
    },
  });
}
