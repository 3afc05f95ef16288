/*
 * Records which device belongs to which employee and who wants no notifications. A device has to
 * be uploaded before it can be bound to the user, and unbinding clears the user but keeps the
 * device. Both stores live in the world, devices by push token and silence by employee id.
 */
import type { Feature, World } from '../types';

interface PushDevice {
  token: string;
  channel: string;
  /** Device record as the app sent it. */
  device: Record<string, any>;
  /** Employee that notifications for this device are meant for. */
  userId?: string;
}

const pushDevicesOf = (world: World) => world.slice('pushDevices', () => new Map<string, PushDevice>());
/** Employees who have switched notifications off. */
const silencedOf = (world: World) => world.slice('pushSilenced', () => new Set<string>());

const settings = 'tavrin.platform.pushService/settings';
const done = { isSuccess: true };

const push: Feature = (routes) => {
  routes.on('PushService', `POST ${settings}/uploadDevice`, ({ world, body }) => {
    // An upload replaces the whole entry, so the bound user is carried over; otherwise a repeated
    // upload would unbind the device.
    const known = pushDevicesOf(world).get(body.PushToken);
    pushDevicesOf(world).set(body.PushToken, {
      token: body.PushToken,
      channel: body.PushChannel,
      device: body,
      userId: known?.userId,
    });
    return done;
  });
  routes.on('PushService', `POST ${settings}/bindingUser`, ({ world, body, user }) => {
    const device = pushDevicesOf(world).get(body.pushToken);
    if (device) device.userId = user!.id;
    return { isSuccess: device !== undefined };
  });
  // Comes after the sign-out, so without a token.
  routes.open('PushService', `POST ${settings}/unbindingUser`, ({ world, body }) => {
    const device = pushDevicesOf(world).get(body.pushToken);
    // The caller names the user, who must be the one bound. The check for undefined keeps an
    // unbound device and a missing id from matching each other.
    const isBound = device?.userId !== undefined && device.userId === body.userId;
    if (isBound) device.userId = undefined;
    return { isSuccess: isBound };
  });
  routes.on('PushService', `POST ${settings}/pushSetting`, ({ world, body, user }) => {
    // 2 switches notifications off for the employee on all devices; another value switches them
    // on.
    if (Number(body.Switch) === 2) silencedOf(world).add(user!.id);
    else silencedOf(world).delete(user!.id);
    return done;
  });
};
export default push;
