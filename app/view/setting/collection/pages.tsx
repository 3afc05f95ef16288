import { tracked } from '@app/components/base';
import { trackEventNames } from '@app/services/strings';
import { FavouritesPage } from './FavouritesPage';
import { flowFavourites } from './flows';
import { informationFavourites, newsFavourites } from './information';
import type { FavouriteKind } from './kinds';

const pageOf =
  (...kinds: FavouriteKind<any>[]) =>
  (props: object) => <FavouritesPage {...props} kinds={kinds} />;

export const EipCollection = tracked(
  trackEventNames.Track_MyCollection,
  pageOf(informationFavourites, flowFavourites),
);
export const Collection = pageOf(flowFavourites);
export const MyCollection = pageOf(newsFavourites);
