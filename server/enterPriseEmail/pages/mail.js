/* What the app does for the web mail, and the mail server behind it. */
const waiting = new Map();
/**
 * Numbers the questions, so that each answer finds the promise that waits for it, even when
 * several are under way.
 */
let calls = 0;

/** An operation that fails, or that the user breaks off, has no answer. */
function ask(funcName, ...args) {
  // Without an answer the promise stays pending, and the code after an await on it does not run.
  return new Promise((resolve) => {
    calls += 1;
    const callback = `mail${calls}`;
    waiting.set(callback, resolve);
    app.send({ funcName, args, callback });
  });
}
const tell = (funcName, ...args) => app.send({ funcName, args });

app.onMessage = ({ callback, result }) => {
  waiting.get(callback)?.(result);
  waiting.delete(callback);
};

/**
 * Set by start and renewed after a 401; request reads its token, so start has to get it before
 * anything is fetched.
 */
let session;
const request = (operation, record) =>
  fetch(operation, {
    method: record ? 'POST' : 'GET',
    headers: { authorization: `Bearer ${session.appToken}`, 'content-type': 'application/json' },
    body: record && JSON.stringify(record),
  });

/**
 * Tries once more with a fresh session after a 401. A second 401 shows the trouble view and
 * throws, which is why the callers catch; replies with another status are read as JSON.
 */
async function server(operation, record) {
  let reply = await request(operation, record);
  if (reply.status === 401) {
    // The app may have a newer sign-in by now.
    session = await ask('getSessionWithencryption');
    reply = await request(operation, record);
  }
  if (reply.status !== 401) return reply.json();
  show('trouble');
  throw new Error('signed out');
}

/** An element with its children; texts never become HTML. */
function make(name, properties = {}, ...children) {
  const element = Object.assign(document.createElement(name), properties);
  element.append(...children);
  return element;
}

let noteEnd;
function note(text) {
  find('#note').textContent = text;
  // Without this the timer of an earlier note would wipe a newer one too soon.
  clearTimeout(noteEnd);
  noteEnd = setTimeout(() => find('#note').replaceChildren(), 1800);
}

const views = ['box', 'reader', 'compose', 'trouble'];
let path = [];
/** The app's tab bar belongs to the box alone. */
function show(view) {
  // The path is the way back. From box and reader, showing compose appends it; showing a view that
  // is already on the path cuts off what came after it, and the box starts the path anew.
  const at = path.indexOf(view);
  path = view === 'box' ? ['box'] : at < 0 ? [...path, view] : path.slice(0, at + 1);
  for (const each of views) find(`#${each}`).classList.toggle('hidden', each !== view);
  tell(view === 'box' ? 'showTabBar' : 'hideTabBar');
}

/** Compose that fills a screen of the app closes it; beside the tab bar it leads to the box. */
const mode = /\bdm=(\d)/.exec(location.search + location.hash)?.[1];
function leaveView() {
  if (path.length > 1) show(path.at(-2));
  else if (mode) location.href = `index.html?dm=${mode}`;
  else tell('backToHome');
}

/** Also called by the app for the phone's back key. */
window.back = () => {
  // An open dialog takes the back key first, then a draft asks before it is lost.
  if (find('dialog').open) find('dialog').close();
  else if (path.at(-1) === 'compose' && hasDraft()) find('dialog').showModal();
  else leaveView();
};
for (const button of document.querySelectorAll('[data-back]')) button.onclick = window.back;
for (const button of document.querySelectorAll('dialog button'))
  button.onclick = () => {
    find('dialog').close();
    // Goes straight to leaveView, since back would find the draft again and reopen the dialog. A
    // button without a value just closes it.
    if (button.value) leaveView();
  };

document.body.classList.toggle('night', mode === '2');

let mails = [];
let folder = 'inbox';

/**
 * A given photo goes before the one found by user code; with neither, the first letter of the name
 * stands in.
 */
function face({ name, code, photo }) {
  const source = photo ?? (code && page.photos + code);
  return source
    ? make('img', { className: 'face', src: source, alt: '' })
    : make('span', { className: 'face' }, name[0]);
}

const twoDigits = (number) => String(number).padStart(2, '0');
function timeOf(at, isLong) {
  const time = new Date(at);
  const clock = `${twoDigits(time.getHours())}:${twoDigits(time.getMinutes())}`;
  const day = `${time.getMonth() + 1}月${time.getDate()}日`;
  if (isLong) return `${time.getFullYear()}年${day} ${clock}`;
  // Both times are set to midnight, so the calendar day counts and not the hours passed: 23:50
  // seen at 00:10 is yesterday. Rounding evens out days of 23 or 25 hours when the clocks change.
  const daysAgo = Math.round((new Date().setHours(0, 0, 0, 0) - new Date(at).setHours(0, 0, 0, 0)) / 864e5);
  return [clock, '昨天'][daysAgo] ?? day;
}

const names = (people) => people.map(({ name }) => name).join('、');

function mailRow(mail) {
  // A sent mail shows the face of its first recipient but the names of all of them.
  const person = mail.folder === 'sent' ? mail.to[0] : mail.from;
  const title = mail.folder === 'sent' ? names(mail.to) : person.name;
  return make(
    'button',
    { className: mail.unread ? 'mail unread' : 'mail', onclick: () => openMail(mail) },
    face(person),
    make(
      'div',
      {},
      make('p', {}, make('span', {}, title), make('small', {}, timeOf(mail.at))),
      make(
        'p',
        {},
        make('span', { className: 'subject' }, mail.subject),
        mail.files.length ? find('#clip').content.cloneNode(true) : '',
      ),
      make('small', { className: 'start' }, mail.text.replace(/\s+/g, ' ')),
    ),
  );
}

function drawBox() {
  const unread = mails.filter((mail) => mail.unread).length;
  const shown = mails.filter((mail) => mail.folder === folder);
  find('#folder').textContent = folder === 'sent' ? '已发送' : unread ? `收件箱 (${unread})` : '收件箱';
  for (const tab of document.querySelectorAll('nav button'))
    tab.classList.toggle('chosen', tab.dataset.folder === folder);
  find('.mails').replaceChildren(
    ...(shown.length ? shown.map(mailRow) : [make('p', { className: 'empty' }, '暂无邮件')]),
  );
}

function attachmentRow({ name, id, page: shared }) {
  const row = fileRow({ fileName: name });
  // Files with an id lie in the store; the others are named by their shared page.
  row.onclick = () => tell('openUrl', id ? page.storedFiles + id : page.sharedPages + shared);
  return row;
}

let opened;
function openMail(mail) {
  opened = mail;
  find('article').replaceChildren(
    make('h1', {}, mail.subject),
    make(
      'div',
      { className: 'sender' },
      face(mail.from),
      make(
        'div',
        {},
        mail.from.name,
        make('small', {}, `发给 ${names(mail.to)}`),
        make('small', {}, timeOf(mail.at, true)),
      ),
    ),
    make('p', { className: 'text' }, mail.text),
    ...mail.files.map(attachmentRow),
  );
  find('article').scrollTop = 0;
  show('reader');
  // The mark is cleared here first and then reported. If the report fails, the next successful
  // load brings back what the server has.
  if (!mail.unread) return;
  mail.unread = false;
  drawBox();
  server('read', { id: mail.id }).catch(() => {});
}

async function loadBox() {
  // What is there stays.
  const { data } = await server('mails').catch(() => ({}));
  // A failed load gives no data, so the mails from before remain on screen with a note.
  if (data) mails = data;
  else note('邮件加载失败，请稍后重试');
  drawBox();
}

for (const tab of document.querySelectorAll('nav button'))
  tab.onclick = () => {
    folder = tab.dataset.folder;
    drawBox();
  };
find('#me').onclick = () => tell('headerClicked');
find('#new').onclick = () => compose();
find('#reply').onclick = () => {
  const { from, to, folder: kept, subject } = opened;
  // Answering a sent mail writes to its recipients again. Earlier prefixes are stripped first, so
  // 回复：回复：A becomes 回复：A and does not grow with each answer.
  compose(kept === 'sent' ? to : [from], `回复：${subject.replace(/^(回复：)+/, '')}`);
};

const form = find('#compose form');
let people = [];
let pictures = [];

/**
 * Recipients that are already buttons do not count, but the subject that a reply fills in does, so
 * leaving an untouched reply asks too.
 */
const hasDraft = () =>
  Boolean(form.subject.value.trim() || form.text.value.trim() || pictures.length || form.to.value.trim());

function drawPeople() {
  const chips = people.map((person) =>
    make(
      'button',
      {
        type: 'button',
        title: `移除${person.name}`,
        onclick: () => {
          people = people.filter((other) => other !== person);
          drawPeople();
        },
      },
      person.name,
    ),
  );
  // The field itself has to be passed along, as replaceChildren would otherwise remove it with the
  // old buttons.
  form.to.parentElement.replaceChildren(...chips, form.to);
}

function addPeople(added) {
  // Skips contacts without an address and addresses that are already in the list.
  for (const person of added)
    if (person.email && !people.some(({ email }) => email === person.email)) people.push(person);
  drawPeople();
}

/** Takes what was typed as a recipient; false when it is no address. */
function takeTyped() {
  const typed = form.to.value.trim();
  if (typed && !/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(typed)) return false;
  form.to.value = '';
  if (typed) addPeople([{ name: typed, email: typed }]);
  return true;
}
form.to.onchange = takeTyped;
form.to.parentElement.onclick = () => form.to.focus();
form.onsubmit = (event) => event.preventDefault();

function drawPictures() {
  const shown = pictures.map((picture) => {
    const button = make('button', {
      type: 'button',
      className: picture.serverId ? 'picture' : 'picture sending',
      ariaLabel: '移除图片',
      onclick: () => {
        pictures = pictures.filter((other) => other !== picture);
        drawPictures();
      },
    });
    // The quotes from JSON.stringify keep brackets or quotes in the address from ending url()
    // early.
    button.style.backgroundImage = `url(${JSON.stringify(picture.thumbnail)})`;
    return button;
  });
  find('.pictures').replaceChildren(...shown, find('#attach'));
}

find('#contacts').onclick = async () => {
  const contacts = await ask('getContacts');
  addPeople(contacts.map(({ userName, email }) => ({ name: userName, email })));
};
find('#attach').onclick = async () => {
  const added = await ask('webmailFileSelector');
  pictures.push(...added);
  drawPictures();
  for (const picture of added) {
    // The uploads run side by side. Each answer is written to its own picture object, so their
    // order does not matter, and a picture removed meanwhile does not come back.
    const answer = ask('webmailQueryFile', picture.localId, page.attachments, picture.type, picture.name);
    answer.then(({ serverId }) => {
      picture.serverId = serverId;
      drawPictures();
    });
  }
};

function compose(to = [], subject = '') {
  // The reset comes first, because it would clear the subject that is filled in below.
  form.reset();
  people = [];
  pictures = [];
  form.subject.value = subject;
  addPeople(to);
  drawPictures();
  show('compose');
}

find('#send').onclick = async ({ currentTarget: button }) => {
  // An address still in the field becomes a recipient before the list is checked for being empty.
  if (!takeTyped()) return note('收件人地址有误');
  if (!people.length) return note('请填写收件人');
  if (pictures.some(({ serverId }) => !serverId)) return note('图片正在上传，请稍候');
  // Locked until the reply is there, so a second tap cannot send the mail twice. A failure has a
  // message but no state, which leaves the draft open for another try.
  button.disabled = true;
  const reply = await server('send', {
    to: people.map(({ email }) => email),
    subject: form.subject.value,
    text: form.text.value,
    files: pictures.map(({ serverId }) => serverId),
  }).catch(() => ({ message: '发送失败，请稍后重试' }));
  button.disabled = false;
  note(reply.message);
  if (!reply.state) return;
  // With a view to go back to, the box is reloaded to show the sent mail; otherwise the note gets
  // 800 ms before the page is left.
  if (path.length > 1) {
    await loadBox();
    show('box');
  } else setTimeout(leaveView, 800);
};

/** The app hands over who is signed in, and in a cookie the mail to open. */
async function start() {
  // The app may not answer at all, so the trouble view appears after 15 seconds. A later answer
  // still lets the start go on.
  const late = setTimeout(() => show('trouble'), 15000);
  session = await ask('getSessionWithencryption');
  clearTimeout(late);
  // Drops a trouble view from the path; compose as the start page is then its single entry, and
  // leaving it leads out of the page.
  path = [];
  if (page.start === 'compose') {
    const email = /\bemail=([^&]*)/.exec(decodeURIComponent(location.hash))?.[1];
    return compose(email ? [{ name: email, email }] : []);
  }
  find('#me').replaceChildren(face({ name: session.account, photo: session.header }));
  await loadBox();
  show('box');
  const mailId = decodeURIComponent(/\bmailId=([^;]*)/.exec(document.cookie)?.[1] ?? '');
  const wanted = mails.find(({ id }) => id === mailId);
  // Opened after the box is shown, so that back leads from the mail to the box.
  if (wanted) openMail(wanted);
}
// A draft is still there behind the notice.
find('#retry').onclick = () => (path.length > 1 ? leaveView() : start());
find('#login').onclick = () => tell('accountReAuthentication');
start();
