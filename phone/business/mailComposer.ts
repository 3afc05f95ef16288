/*
 * Passes a mail's attachment on as a file, by the first way that applies: apps that take shared
 * files, a download with a notice, or a drawn sheet.
 */
import type { Mail, MailComposerFace } from '@app/services/native/types';
import { recordCall } from '../calls';
import { fileSystem } from '../files/fileSystem';
import { saveOutside, shareWithApps } from '../handOver';
import { latePart } from '../latePart';
import { isHandset } from '../profile';
import { hasRealServers } from '../realServers';
import { singly } from '../singly';
import { Cancelled } from '../switch';
import { shareSwitch } from './chatApp';

const sheet = latePart(() => import('./ChatAppSheet'));

const compose = singly(async ({ subject, attachment: { path, name, type } }: Mail) => {
  const content = await fileSystem.readBlob(path);
  const file = new File([content], `${name}.${type}`, { type: content.type });
  // Without a truthy answer from the sharing the code falls through, so the order of these checks
  // is the order of preference.
  if ((isHandset || hasRealServers()) && (await shareWithApps({ files: [file], title: subject }))) return;
  if (hasRealServers()) {
    saveOutside(file);
    const { tell } = await import('../systemDialog');
    await tell('', '文件已下载，请在邮件中作为附件添加。');
    return;
  }
  const { confirmShare } = await sheet();
  await confirmShare('新邮件', { type: 'file', title: file.name, filePath: path });
});

export const MailComposer: MailComposerFace = {
  async mail(mail) {
    recordCall('mail', mail);
    await shareSwitch
      .ask(() => compose(mail))
      .catch((error) => {
        // A Cancelled ends the call quietly, as if the mail had gone out; other errors reach the
        // caller.
        if (!(error instanceof Cancelled)) throw error;
      });
  },
};
