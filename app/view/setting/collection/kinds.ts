import type { EventName } from '@app/services/events';
import type { Change } from '@app/services/request/ask';
import type { ComponentType } from 'react';

/** What a list of favourites differs in from the others. */
export interface FavouriteKind<T> {
  /** Of its tab, where there are several. */
  name: string;
  url: string;
  firstPage: 0 | 1;
  /** Narrows the server's list down. */
  wanted?: Record<string, string>;
  keyOf: (favourite: T) => string;
  /** Takes them out of the favourites. */
  removal: (favourites: readonly T[]) => Change;
  /** Told when neither they nor the phone say why it failed. */
  failText: string;
  /** Told when nothing was chosen to be taken out. */
  noneText?: string;
  /** Told when an answer lacks the list. */
  lackText?: string;
  Row: ComponentType<{ favourite: T }>;
  open: (favourite: T, index: number, all: readonly T[]) => void;
  /** Something was marked as a favourite elsewhere, or no longer. */
  changedBy?: EventName;
  /** The page of one leads on to the next, and asks here for more. */
  isWalked?: boolean;
}
