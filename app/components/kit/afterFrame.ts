/** Lets a movement begin, or a picture appear, before anything heavy is done. */
export const afterFrame = (task: () => void) => requestAnimationFrame(() => setTimeout(task));
