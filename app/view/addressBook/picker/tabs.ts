import type { FetchOptions } from '@app/components/base/life';
import { appConstants } from '@app/services/config';
import type { PersonEntry, PersonPickerRequest } from '@app/services/personSelection';
import type { Refusal } from '@app/services/request/ask';

/** What a tab of the picker gets from the page around it. */
export interface TabProps {
  request: PersonPickerRequest;
  /** Changes with the selection, so that the marks are drawn anew. */
  version: number;
  load: <T>(options: FetchOptions<T>) => void;
  /** What was asked for last of this kind is no longer wanted. */
  forget: (kind: unknown) => void;
  /** A tap on a person, or on the mark of a group. */
  tap: (entry: PersonEntry) => void;
  /** The selection was changed by the tab itself. */
  changed: () => void;
  /** Whether "全选" is ticked for this tab. */
  setAll: (isAll: boolean) => void;
}

/** Why a tab is empty: in the server's words, when it gave some. */
export const problemOf = (refusal: Refusal, otherwise: string = appConstants.alertRequestFail) =>
  refusal.textOr(otherwise);

export interface PickerTab {
  /** Shown again: what was chosen elsewhere counts now. */
  enter: () => void;
  /** "全选" was pressed. */
  toggleAll: (isAll: boolean) => string | undefined;
}
