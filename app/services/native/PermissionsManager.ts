import { host } from './host';
import type { PermissionKind, PermissionService } from './types';

export const PermissionsManager: PermissionService & {
  /**
   * Asks when the user has not decided yet; true when the right was given. The explanation comes first, unless what the
   * user has just pressed says enough.
   */
  ensure(
    kind: PermissionKind,
    explanation: string | undefined,
    tell: (text: string) => void,
  ): Promise<boolean>;
} = {
  getPermissionStatus: (kind) => host.Permissions.getPermissionStatus(kind),
  requestPermission: (kind) => host.Permissions.requestPermission(kind),
  getPermissionStatusWithPop: (kind, explanation) =>
    host.Permissions.getPermissionStatusWithPop(kind, explanation),

  async ensure(kind, explanation, tell) {
    const { Permissions } = host;
    const state = explanation
      ? await Permissions.getPermissionStatusWithPop(kind, explanation)
      : await Permissions.getPermissionStatus(kind);
    if (state === 'restricted') tell('用户无法授予此权限，因为它不受设备支持或者已被家长控制权阻止');
    if (state === 'authorized' || state === 'restricted') return state === 'authorized';
    return (await host.Permissions.requestPermission(kind)) === 'authorized';
  },
};
