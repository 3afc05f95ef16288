import { type Feature, ok } from '../types';

interface TrackedEvent {
  id: string;
  [field: string]: unknown;
}

/** Usage tracking. An event that is sent again counts once. */
const tracking: Feature = (routes) => {
  routes.open('Tracking', 'POST events', ({ body, world }) => {
    const events = world.slice('tracking', () => new Map<string, TrackedEvent>());
    for (const event of (body?.events ?? []) as TrackedEvent[]) events.set(event.id, event);
    return ok(events.size);
  });
};
export default tracking;
