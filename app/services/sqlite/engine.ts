import type { EngineAnswer, EngineCall } from './engine.worker';

interface Entry {
  call: EngineCall;
  settle(answer: EngineAnswer): void;
}

let worker: Worker | undefined;
let atWork: Entry[] = [];
let waiting: Entry[] = [];

function finish(answerOf: (index: number) => EngineAnswer) {
  const done = atWork;
  atWork = [];
  done.forEach((entry, index) => {
    entry.settle(answerOf(index));
  });
  send();
}

function start() {
  // Without being asked, a browser keeps data only until the phone runs short of room.
  navigator.storage?.persist?.().catch(() => {});
  const started = new Worker(new URL('./engine.worker.ts', import.meta.url), { type: 'module' });
  started.onmessage = ({ data }: MessageEvent<EngineAnswer[]>) => finish((index) => data[index]);
  // Its code could not be fetched: the next call starts a new one.
  started.onerror = () => {
    started.terminate();
    worker = undefined;
    finish(() => ({ failure: '离线数据库加载失败，请检查网络后重试' }));
  };
  return started;
}

/** What is asked while the engine works goes to it together, as soon as it is free. */
function send() {
  if (atWork.length || !waiting.length) return;
  atWork = waiting;
  waiting = [];
  worker ??= start();
  worker.postMessage(atWork.map(({ call }) => call));
}

/** Asks the database engine, which works in the order of the calls and is loaded with the first one. */
export const ask = (call: EngineCall) =>
  new Promise<any>((resolve, reject) => {
    const settle = (answer: EngineAnswer) =>
      'failure' in answer ? reject(new Error(answer.failure)) : resolve(answer.result);
    waiting.push({ call, settle });
    queueMicrotask(send);
  });
