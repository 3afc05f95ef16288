/** How long a page may take to load, in milliseconds. */
export const webViewLimits = { timeout: 30_000 };
