import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import type { SoundHandle } from '@app/services/native/types';
import toDo from './sounds/remind_sound.mp3';
import toRead from './sounds/sound_chuanyue.mp3';

let sound: SoundHandle | undefined;

export async function playFlowSound(isToDo: boolean) {
  if (!(await host.PushModule.areNotificationsEnabled().catch(() => false))) return;
  sound?.release();
  const next = host.Sound.load(isToDo ? toDo : toRead, (error) => {
    if (error) globals.publicToast.log(`播放失败:${JSON.stringify(error)}`);
    else if (next === sound) next.play();
  });
  sound = next;
}
