import { expect, test } from 'vitest';
import { eventBus } from '.';

test('a removed listener is silent, a failing one does not keep the notice from the others', () => {
  const heard: string[] = [];
  const report = globalThis.reportError;
  globalThis.reportError = () => heard.push('error');
  eventBus.addListener('news', () => {
    throw new Error('broken page');
  });
  const second = eventBus.addListener('news', (text) => heard.push(text));
  eventBus.emit('news', 'a');
  second.remove();
  eventBus.emit('news', 'b');
  globalThis.reportError = report;
  expect(heard).toEqual(['error', 'a', 'error']);
});
