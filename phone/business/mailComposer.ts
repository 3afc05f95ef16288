import type { Mail, MailComposerFace } from '@app/services/native/types';
import { recordCall } from '../calls';
import { fileSystem } from '../files/fileSystem';
import { latePart } from '../latePart';
import { isHandset } from '../profile';
import { singly } from '../singly';
import { Cancelled } from '../switch';
import { shareSwitch } from './chatApp';

const isCancelled = (error: Error) => error instanceof Cancelled || error.name === 'AbortError';

const sheet = latePart(() => import('./ChatAppSheet'));

const compose = singly(async ({ subject, attachment: { path, name, type } }: Mail) => {
  const content = await fileSystem.readBlob(path);
  const file = new File([content], `${name}.${type}`, { type: content.type });
  // A page hands a file over only by the phone's own choice of apps, the mail app among them.
  if (isHandset && navigator.canShare?.({ files: [file] }))
    return navigator.share({ files: [file], title: subject });
  const { confirmShare } = await sheet();
  await confirmShare('新邮件', { type: 'file', title: file.name, filePath: path });
});

export const MailComposer: MailComposerFace = {
  async mail(mail) {
    recordCall('mail', mail);
    await shareSwitch
      .ask(() => compose(mail))
      .catch((error) => {
        if (!isCancelled(error)) throw error;
      });
  },
};
