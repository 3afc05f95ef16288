/*
 * Serves the web mail: two pages made from one document, and the operations that their script
 * calls. The script gets its addresses through the settings in mailPage and asks for mails, read
 * and send relative to the page, so all of them share the same folder. Mails live in the boxes of
 * boxOf, which the handlers change in place.
 */
import { randomUUID } from 'node:crypto';
import { accountsOf } from '../company/accounts';
import { keepFile, storedFile } from '../fileStore/store';
import { type Call, type Feature, ok, refuse } from '../types';
import { appOrigin, pageOf } from '../webApps/pages';
import { boxOf, type Mail, personAt } from './boxes';
import style from './pages/mail.css?raw';
import html from './pages/mail.html?raw';
import script from './pages/mail.js?raw';

const folder = 'mobilewebapp/webmail';
const isAddress = (text: unknown) => typeof text === 'string' && /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text);

/** One document for both pages; `start` is what it shows first. */
const mailPage = (start: 'box' | 'compose') => (call: Call) => {
  const to = `${appOrigin(call)}${call.root}/to`;
  return pageOf(`<style>${style}</style>${html}`, script, {
    start,
    attachments: `${to}/Email/${folder}/attachments`,
    storedFiles: `${to}/TRPlatApi/MobileBusiness/FileDownService/down/file?parment=`,
    sharedPages: `${to}/BrantelGroupWebApp/OmbrixWebApp/Files/`,
    photos: `${to}/TROfficeApi/OmbrixWebApi/tavrinapi/UserHeadPhoto/GetImage?userCode=`,
  });
};

function send({ world, user, body }: Call) {
  const { to = [], subject = '', text = '', files = [] } = body ?? {};
  // One bad address refuses the whole mail before any box is touched.
  if (!Array.isArray(to) || !to.length || !to.every(isAddress)) return refuse('收件人地址有误');
  const mail: Omit<Mail, 'id' | 'folder' | 'unread'> = {
    from: personAt(world, user!.email),
    to: to.map((address) => personAt(world, address)),
    subject: String(subject).trim() || '（无主题）',
    text: String(text),
    at: world.now().toISOString(),
    files: [files].flat().flatMap((id) => {
      // Ids that the store does not know are dropped, and the mail goes out without them.
      const file = storedFile(world, id);
      return file ? [{ id: file.id, name: file.name }] : [];
    }),
  };
  // Each box gets its own copy with its own id and unread mark, so reading it in one does not mark
  // it in another. Whoever writes to themselves gets two entries. Putting them in front keeps the
  // newest first.
  boxOf(world, user!).unshift({ ...mail, id: randomUUID(), folder: 'sent', unread: false });
  // Goes through the accounts and not the addresses: an address given twice delivers one copy, and
  // one without an account delivers none.
  for (const account of accountsOf(world))
    if (mail.to.some(({ email }) => email === account.email))
      boxOf(world, account).unshift({ ...mail, id: randomUUID(), folder: 'inbox', unread: true });
  return ok(null, '邮件已发送');
}

/** The group's web mail, as the app shows it. */
const mail: Feature = (routes) => {
  routes.open('Email', `GET ${folder}/index.html`, mailPage('box'));
  routes.open('Email', `GET ${folder}/edit.html`, mailPage('compose'));

  routes.on('Email', `GET ${folder}/mails`, ({ world, user }) => ok(boxOf(world, user!)));
  routes.on('Email', `POST ${folder}/read`, ({ world, user, body }) => {
    // The search is limited to the user's own box, and the found mail is the stored one, so the
    // change lasts.
    const found = boxOf(world, user!).find(({ id }) => id === body?.id);
    if (!found) return refuse('邮件不存在');
    found.unread = false;
    return ok();
  });
  routes.on('Email', `POST ${folder}/send`, send);
  routes.on('Email', `POST ${folder}/attachments`, async ({ world, files }) => {
    const file = files.sourceFile;
    if (!file) return { IsSuccess: false, Message: '没有收到附件', Data: null };
    // The app names a type that no browser knows.
    const picture = new File([file], file.name, { type: 'image/png' });
    return { IsSuccess: true, Message: '', Data: await keepFile(world, picture) };
  });
};
export default mail;
