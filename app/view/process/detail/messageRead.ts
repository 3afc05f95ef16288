/** A short message stands for a second. */
export const messageRead = () => new Promise<void>((isRead) => setTimeout(isRead, 1000));
