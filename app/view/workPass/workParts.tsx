import type { AppMenuItem, StatusCallback } from '@app/services/appMenus';
import { ButtonCard } from '@app/view/commonWork';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { OperationBanner, type OperationBannerProps } from './OperationBanner';
import { Part } from './Part';
import { RecommendedApps } from './RecommendedApps';
import { WaitingAdvert, WaitingBanner } from './WaitingParts';
import type { BannerRecord } from './workData';

interface WorkPartsProps {
  openRecommended: (app: AppMenuItem) => void;
  takeApps: (apps: AppMenuItem[]) => void;
  showLaunch: StatusCallback;
  onBanner: () => void;
  bannerTools: Pick<OperationBannerProps, 'loading' | 'messageRefresh'>;
}

const withoutDoubles = (apps: AppMenuItem[]) =>
  apps.filter(({ code }, at) => apps.findIndex((other) => other.code === code) === at);

/** Keeps what was made of the last value: React passes over an element that is the same as before. */
function keepLast<T>(make: (value?: T) => ReactNode) {
  let last: { value?: T; made: ReactNode } | undefined;
  return (value?: T) => {
    if (!last || last.value !== value) last = { value, made: <Part>{make(value)}</Part> };
    return last.made;
  };
}

/** What the work tab draws of the server's records, or in their place until they are there. */
export const workParts = (props: WorkPartsProps) => ({
  banner: keepLast((records?: BannerRecord[]) =>
    records ? (
      <OperationBanner
        workAdData={records}
        height={250}
        style={styles.banner}
        onPicture={props.onBanner}
        {...props.bannerTools}
      />
    ) : (
      <WaitingBanner style={[styles.banner, { height: 250 }]} />
    ),
  ),

  recommended: keepLast((apps?: AppMenuItem[]) =>
    apps?.length === 0 ? null : <RecommendedApps apps={apps} onOpen={props.openRecommended} />,
  ),

  grid: keepLast((apps?: AppMenuItem[]) => (
    <ButtonCard standingMenu={apps && withoutDoubles(apps)} fun={props.takeApps} refresh={props.showLaunch} />
  )),

  advert: keepLast((records?: BannerRecord[]) => {
    if (!records) return <WaitingAdvert style={[styles.advert, { height: 120 }]} />;
    if (records.length === 0) return null;
    return <OperationBanner workAdData={records} height={120} style={styles.advert} {...props.bannerTools} />;
  }),
});

const styles = StyleSheet.create({
  /** Its first points lie above the screen. */
  banner: { marginTop: -10 },
  advert: { marginTop: 10, marginHorizontal: 8, borderRadius: 8 },
});
