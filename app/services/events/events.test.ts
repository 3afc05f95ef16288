import { expect, test } from 'vitest';
import { eventBus } from '.';

test('a removed listener is silent, a failing one does not keep the notice from the others', () => {
  const heard: string[] = [];
  const report = globalThis.reportError;
  globalThis.reportError = () => heard.push('error');
  eventBus.addListener('refreshHead', () => {
    throw new Error('broken page');
  });
  const second = eventBus.addListener('refreshHead', (text) => heard.push(text!));
  eventBus.emit('refreshHead', 'a');
  second.remove();
  eventBus.emit('refreshHead', 'b');
  // @ts-expect-error No event has this name.
  eventBus.emit('refreshHaed', 'c');
  // @ts-expect-error Nobody reads what it would carry.
  eventBus.emit('refreshCard', 'd');
  globalThis.reportError = report;
  expect(heard).toEqual(['error', 'a', 'error']);
});
