/** How a load of a refreshable list ended. */
export const RefreshState = {
  /** The page arrived and more may follow. */
  Success: 'Success',
  /** A load is running. */
  Refreshing: 'Refreshing',
  /** The last page has arrived. */
  NoMoreData: 'NoMoreData',
  /** The page failed; a tap on the footer asks again. */
  Failure: 'Failure',
  /** Loading is over, without a word. */
  None: 'None',
  /** The error view takes the place of the whole list. */
  Error: 'Error',
} as const;

export type RefreshStateName = keyof typeof RefreshState;
