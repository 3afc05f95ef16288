import type { PermissionKind, PermissionService, PermissionState } from '@app/services/native/types';
import { Switch } from './switch';

const purposes: Record<PermissionKind, string> = {
  camera: '使用相机拍摄照片和录制视频',
  storage: '访问手机上的文件',
  location: '获取这台手机的位置',
  photo: '访问手机上的照片和视频',
  contacts: '访问手机通讯录',
};

const store = 'permissions';
const remembered = (): Partial<Record<PermissionKind, PermissionState>> =>
  JSON.parse(localStorage.getItem(store) ?? '{}');

export const permissionSwitches: Record<PermissionKind, Switch<PermissionState>> = {
  camera: new Switch(),
  storage: new Switch(),
  location: new Switch(),
  photo: new Switch(),
  contacts: new Switch(),
};

const stateOf = (kind: PermissionKind) => remembered()[kind] ?? 'undetermined';

const remember = (kind: PermissionKind, state: PermissionState) =>
  localStorage.setItem(store, JSON.stringify({ ...remembered(), [kind]: state }));

/** The user has given the right in another way: to the browser, which asks for itself. */
export function noteGranted(kind: PermissionKind) {
  if (stateOf(kind) === 'undetermined') remember(kind, 'authorized');
}

async function askFor(kind: PermissionKind): Promise<PermissionState> {
  if (stateOf(kind) === 'authorized') return 'authorized';
  const { answerTo } = await import('./systemDialog');
  const pressed = await answerTo({
    text: `允许“岚峰移动办公”${purposes[kind]}吗？`,
    buttons: ['拒绝', '允许'],
  });
  // The question can also have come while the phone was locked: that is no answer for the next time.
  if (pressed === undefined) return 'denied';
  const state = pressed === 1 ? 'authorized' : 'denied';
  remember(kind, state);
  return state;
}

async function explain(kind: PermissionKind, explanation: string): Promise<PermissionState> {
  if (stateOf(kind) !== 'authorized') {
    const { askUser } = await import('./systemDialog');
    await askUser({ text: explanation, buttons: ['知道了'] });
  }
  return stateOf(kind);
}

export const Permissions: PermissionService = {
  getPermissionStatus: (kind) => permissionSwitches[kind].ask(() => stateOf(kind)),
  requestPermission: (kind) => permissionSwitches[kind].ask(() => askFor(kind)),
  getPermissionStatusWithPop: (kind, explanation) =>
    permissionSwitches[kind].ask(() => explain(kind, explanation)),
};
