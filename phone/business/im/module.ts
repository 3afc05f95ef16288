/*
 * Answers the app's calls to its chat module by passing them on to the chat store, the shared look
 * or the chat pages. Signing in opens a user's chats, and signing out closes them. Pages are
 * imported when they are called for, and those for talking with others give way to
 * `tellUnconnected` when there are real servers. What the app itself must do goes back to it over
 * `businessEvents`, to which the emitter adds its handlers.
 */
import type {
  IMNativeEventEmitterFace,
  IMNativeModuleFace,
  PickedPerson,
  SelectUsersRequest,
} from '@app/services/native/types';
import { recordCall } from '../../calls';
import { latePart } from '../../latePart';
import { hasRealServers, tellUnconnected } from '../../realServers';
import { singly } from '../../singly';
import { darkenSplash } from '../../splashScreen';
import { Switch } from '../../switch';
import { takeHeldMessage } from '../heldMessage';
import { ALERTS, change, isSet } from './alerts';
import { clearMessages, closeChats, openChats } from './chats';
import { businessEvents, changeLook } from './state';

/** Answers the persons that a user would pick. */
export const personSwitch = new Switch<PickedPerson[]>();

const pages = latePart(() => import('./pages'));
const picker = latePart(() => import('../picker/PersonPicker'));

/** Whoever leaves one of the module's pages is back in the app; nobody waits for an answer. */
const open = (page: Promise<unknown>) => void page.catch(() => {});

/** What is said here never leaves the browser: real colleagues would wait for it. */
const openForTalk = (show: (page: Awaited<ReturnType<typeof pages>>) => Promise<unknown>, name = '聊天') =>
  open(hasRealServers() ? tellUnconnected(name) : pages().then(show));

/**
 * Real servers get a key of their own, `name alone`, and begin empty, so chats kept there do not
 * mix with the seeded ones under the plain name.
 */
async function signIn(userName: string, password: string | undefined) {
  if (!password) throw Object.assign(new Error('账号或密码为空'), { code: 302 });
  if (hasRealServers()) await openChats(`${userName} alone`, async () => []);
  else await openChats(userName, async () => (await import('./seed')).firstChats());
}

const askForPersons = singly(async (request: SelectUsersRequest) => (await picker()).pickPersons(request));

export const IMNativeModule: IMNativeModuleFace = {
  imLogin(userName, password, onSuccess, onFailure) {
    // Both handlers stand in one `then`, so an error thrown by `onSuccess` is not reported as a
    // failed sign-in.
    signIn(userName, password).then(onSuccess, (error) => onFailure(error.code, error.message));
  },
  imLogout() {
    // The look outlives the user: without this the next one would begin with a narrowed list.
    changeLook({ filter: 0 });
    closeChats();
  },

  selectUsers(request, callback) {
    // A user who goes back has picked nobody, and the screen hears nothing.
    personSwitch.ask(() => askForPersons(request)).then(callback, () => {});
  },

  nightMode(night) {
    changeLook({ night });
    darkenSplash(night);
  },
  setQuickEntryData: (entries) => changeLook({ entries }),
  sessionFilter: (filter) => changeLook({ filter }),

  createGroupChat: () => openForTalk((page) => page.createGroup()),
  // Opens with real servers too, since nobody else is in this chat.
  fileAssistant: () => open(pages().then((page) => page.openFileAssistant())),
  openMessageSetting: () => openForTalk((page) => page.openSettings()),
  parseQRCodeText: (text) => openForTalk((page) => page.answerCode(text), '电脑端登录'),
  shareToRerivudo: (title, content, url, icon) =>
    openForTalk((page) => page.shareCard({ title, content, url, icon })),
  openP2PChat: (id, name) => openForTalk((page) => page.openTalk({ id, name })),
  openGroupChat: (id) => openForTalk((page) => page.openChat(id)),

  // The same key as the first switch on the settings page, so both change one choice.
  setPcAndMobileAlert: (on) => change(ALERTS, on),
  getPcMobileAlertState: (callback) => callback(isSet(ALERTS)),

  clearCache: () => recordCall('chat.clearCache'),
  clearMessageCache: () => clearMessages(),
  getCacheMessage() {
    const keyValue = takeHeldMessage();
    // The held message is not returned but emitted, so a handler must have been added before this
    // call.
    if (keyValue) businessEvents.emit({ actionName: 'imMsgToRn', data: { keyValue } });
  },
  initThirdSDK: () => recordCall('chat.initThirdSDK'),
  reactNativeBack: (...args) => recordCall('chat.reactNativeBack', args),
  openSessionList: (...args) => recordCall('chat.openSessionList', args),
  setSessionListPadding: (...args) => recordCall('chat.setSessionListPadding', args),
};

export const IMNativeEventEmitter: IMNativeEventEmitterFace = {
  // The event's name is ignored: a handler hears every business event and has to look at
  // `actionName`.
  addListener: (_event, handler) => businessEvents.add(handler),
};
