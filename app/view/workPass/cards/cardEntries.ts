import type { ModuleApis } from '@app/services/api';
import type { AppMenuItem } from '@app/services/appMenus';

export type CardApis = ModuleApis<'main'>;

/** A card of the app's own. */
export interface BuiltInCard {
  /** The server offers the card under it. */
  appKey: string;
  name: string;
  /** Preview in the image table, and its height as a share of its width. */
  image: string;
  proportion: string;
  /** Names the card that is drawn. */
  funName: string;
  /** Launcher key of the app behind the card. */
  className?: string;
  /** The app behind the card is gone, or has changed. */
  outDate?: boolean;
}

/** What the server offers for the card column. */
export interface CardOffer {
  keyValue: string;
  code?: string;
  name?: string;
  /** JSON text of `OfferRules`. */
  operations?: string;
  operationsParsed?: OfferRules;
  /** Of a card that the server draws itself. */
  otherCardInfo?: { imageUrlPath?: string; urlPath?: string };
  /** Of the entry to the basement. */
  operationsDic?: { canUse?: boolean };
  basementMenu?: AppMenuItem;
}

export interface OfferRules {
  canUse?: boolean;
  isDefaultAdd?: boolean;
}

export type CardEntry = BuiltInCard | CardOffer;

export interface CardLists {
  /** Shown, from top to bottom. */
  chosenData: CardEntry[];
  /** Offered, but not shown. */
  excludedData: CardEntry[];
}

export const isServerCard = (entry: CardEntry): entry is CardOffer & { keyValue: 'otherCard' } =>
  'keyValue' in entry && entry.keyValue === 'otherCard';
