import { createListeners } from '@app/services/events/listeners';
import type { MiniProgramLaunch, RNMpaasFace } from '@app/services/native/types';
import { recordCall } from '../../calls';
import { latePart } from '../../latePart';
import { hasRealServers, tellUnconnected } from '../../realServers';
import { randomUUID } from '../../uuid';

/** What went between the running program and the app. */
interface Exchange {
  id: string;
  /** The program's own words; else the app's. */
  isOwn: boolean;
  value: any;
}

interface RunningProgram extends MiniProgramLaunch {
  exchanges: Exchange[];
}

const calls = createListeners<{ callbackid: string; data: any }>();
const channels = createListeners<{ channelId: string; data: any }>();
const changes = createListeners<RunningProgram | undefined>();

let running: RunningProgram | undefined;
export const runningProgram = () => running;
export const onProgramChange = changes.subscribe;

function show(program: RunningProgram | undefined) {
  running = program;
  changes.emit(program);
}

function note(id: string, isOwn: boolean, value: any) {
  if (running) show({ ...running, exchanges: [...running.exchanges, { id, isOwn, value }] });
}

/** The running program asks the app for something; the answer is the id under which replies come. */
export function callApp(request: { api: string; [field: string]: any }): string {
  const id = randomUUID();
  note(id, true, request);
  calls.emit({ callbackid: id, data: request });
  return id;
}

/** On the channel that a call has opened. */
export function tellApp(channelId: string, payload: any) {
  note(channelId, true, payload);
  channels.emit({ channelId, data: { payload } });
}

/** Also when the user leaves the program by the back key. */
export function exitProgram() {
  const left = running;
  show(undefined);
  left?.onExit();
}

const page = latePart(() => import('./ProgramPage'));

let launches = 0;

function launch(program: MiniProgramLaunch) {
  recordCall('LaunchMini', program);
  if (hasRealServers()) return void tellUnconnected('小程序').then(program.onExit);
  if (running) exitProgram();
  show({ ...program, exchanges: [] });
  launches += 1;
  const own = launches;
  // The first time, the page is loaded; another program may have taken its place by then.
  const unlessReplaced = (goOn: () => unknown) => {
    if (own === launches) goOn();
  };
  page().then(
    ({ openProgram }) => unlessReplaced(openProgram),
    () => unlessReplaced(exitProgram),
  );
}

/** The container in which the group's mini programs run. */
export const RNMpaas: RNMpaasFace = {
  LaunchMini: (appId, params, hideTitle, onExit) => launch({ appId, params, hideTitle, onExit }),
  ScanQRLaunchMini(text, params, callback) {
    // The app has read the id out of the link.
    launch({ appId: params.query?.miniAppId ?? text, params, hideTitle: false, onExit() {} });
    callback?.();
  },
  callbackTiny: (callbackId, data) => note(callbackId, false, data),
  callbackTinyChannel: (channelId, data) => note(channelId, false, data),
  bringRnToFront: () => void page().then(({ hideProgram }) => hideProgram()),
  bringRnToBack: () => void page().then(({ returnToProgram }) => returnToProgram()),
  registerID: (userId) => recordCall('miniProgram.registerID', userId),
  loginOUt: () => recordCall('miniProgram.loginOUt'),
  updateAllApp: () => recordCall('miniProgram.updateAllApp'),
  addListener: (event, handler) => (event === 'tinyToRn' ? calls : channels).add(handler),
};
