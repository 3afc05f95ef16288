import { host } from '@app/services/native/host';
import { type ComponentType, useEffect } from 'react';

/**
 * A page whose stays are recorded under a name. It is made in the page's own file, since the lists of scenes are
 * loaded at the start: `export const MyLabelPage = tracked(trackEventNames.Track_MyLabel, LabelPage)`.
 */
export function tracked<Page extends ComponentType<any>>(name: string, Page: Page): Page {
  const Tracked = (props: any) => {
    useEffect(() => {
      const stay = host.Tracking.beginDuration(name);
      return () => host.Tracking.endDuration(stay);
    }, []);
    return <Page {...props} />;
  };
  return Tracked as unknown as Page;
}
