import { apiTableIndex } from '@app/services/api';
import { config } from '@app/services/config';
import { Platform } from '@app/services/native/host';
import { services } from '@app/services/registry';
import type { Utils } from '@app/services/tools/types';
import { Dimensions } from 'react-native';
import { Images } from '../images';
import { alert } from '../kit/alert';
import { requestFace } from './requestFace';
import { routerFace } from './routerFace';
import { renderWaterMark } from './WaterMark';

interface DialogOptions {
  title?: string;
  content?: string | null;
  /** Without it there is no cancel button. */
  cancel?: string;
  confirm?: string;
  cancelFun?: () => void;
  confirmFun: () => void;
}

function renderDialog({ title, content, cancel, confirm, cancelFun, confirmFun }: DialogOptions) {
  const style = { marginTop: Platform.OS === 'ios' ? 4 : 0 };
  alert(title, content, [
    ...(cancel ? [{ text: cancel, onPress: () => cancelFun?.(), style }] : []),
    { text: confirm ?? '', onPress: () => confirmFun(), style },
  ]);
}

export interface QuestionOptions {
  title?: string;
  confirm?: string;
  cancel?: string;
}

/** Whether the user says yes; the back key is a no. */
export const confirmed = (
  text: string,
  { title = '温馨提示', confirm = '确定', cancel = '取消' }: QuestionOptions = {},
) =>
  new Promise<boolean>((resolve) => {
    const style = { marginTop: Platform.OS === 'ios' ? 4 : 0 };
    const buttons = [
      { text: cancel, onPress: () => resolve(false), style },
      { text: confirm, onPress: () => resolve(true), style },
    ];
    alert(title, text, buttons, { onDismiss: () => resolve(false) });
  });

const { width, height } = Dimensions.get('window');

/** What a screen gets from its base class, for code that is no component class. */
export const basicUtils = {
  get utils(): Utils {
    return services.utils;
  },
  Images,
  config,
  windowWidth: width,
  windowHeight: height,
  comApis: apiTableIndex.CommonApi,
  renderWaterMark,
  router: routerFace,
  request: requestFace,
  loginOut(callback?: (() => void) | boolean) {
    services.router.loginOut(callback);
  },
  toast(text: string, seconds?: number) {
    services.utils.showMessage(text, seconds);
  },
  log(text?: unknown) {
    services.utils.log(text);
  },
  confirmed,
  renderDialog: (options: DialogOptions = {} as DialogOptions) => renderDialog(options),
};
