import { expect, test, vi } from 'vitest';
import { afterInteractions, startInteraction } from './afterInteractions';

test('runs later, never at once, and not before a running transition has ended', () => {
  vi.useFakeTimers();
  const done: string[] = [];
  afterInteractions(() => done.push('idle'));
  expect(done).toEqual([]);
  vi.advanceTimersByTime(0);
  expect(done).toEqual(['idle']);

  const end = startInteraction();
  afterInteractions(() => done.push('after'));
  afterInteractions(() => done.push('cancelled')).cancel();
  vi.advanceTimersByTime(300);
  expect(done).toEqual(['idle']);
  end();
  vi.advanceTimersByTime(0);
  expect(done).toEqual(['idle', 'after']);

  startInteraction();
  afterInteractions(() => done.push('despite a lost end'));
  vi.advanceTimersByTime(1010);
  expect(done).toContain('despite a lost end');
  vi.useRealTimers();
});
