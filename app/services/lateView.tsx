import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { NOT_LOADED } from './sceneRouter';

class NotFetched extends Error {}

/** What stands in the place of a page that could not be drawn. */
export const problemOfPage = (error: unknown) =>
  error instanceof NotFetched ? NOT_LOADED : '页面出错了，请重试';

interface Part<P> {
  load: () => Promise<ComponentType<P>>;
  renderWaiting: (props: P) => ReactNode;
  View?: ComponentType<P>;
}

function LateView<P extends object>({ part, props }: { part: Part<P>; props: P }) {
  const [failure, setFailure] = useState<NotFetched>();
  const [, setThere] = useState(!!part.View);
  useEffect(() => {
    if (part.View) return;
    part.load().then(
      (View) => {
        part.View = View;
        setThere(true);
      },
      (cause) => setFailure(new NotFetched('A part of the app could not be fetched', { cause })),
    );
  }, [part]);
  if (failure) throw failure;
  return part.View ? <part.View {...props} /> : part.renderWaiting(props);
}

/**
 * A view whose code comes when it is first shown. After a failed load its page says so, and to show it anew tries
 * again, where React's own `lazy` would keep the failure until the app is started again.
 */
export function lateView<P extends object>(
  load: Part<P>['load'],
  renderWaiting: Part<P>['renderWaiting'],
): ComponentType<P> {
  const part: Part<P> = { load, renderWaiting };
  return (props) => <LateView part={part} props={props} />;
}
