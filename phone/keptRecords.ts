/** Unless it has agreed to keep them, a browser may delete the records of an app that was not opened for a week. */
export async function keepRecords() {
  const { storage } = navigator;
  if (!(await storage?.persisted?.())) await storage?.persist?.();
}

/** It may agree only once the app is used often. Firefox asks its user, and not at each start. */
export const keepRecordsFromStart = () => {
  if (!/\bFirefox\//.test(navigator.userAgent)) keepRecords().catch(() => {});
};
