import { globals } from '../globals';

/** For what users have arranged themselves: they learn now that it will be gone at the next start. */
export function tellUnsaved(error: unknown) {
  // A cause stands behind the errors that are worded for users.
  const isForUsers = error instanceof Error && error.cause;
  globals.publicToast.showMessage(isForUsers ? error.message : '数据没有保存', 2);
}
