import { Cancelled } from './switch';

/** By the phone's own choice of apps, which is the only way from a page to another app; false where there is none. */
export async function shareWithApps(content: ShareData): Promise<boolean> {
  if (!navigator.canShare?.(content)) return false;
  await navigator.share(content).catch((error) => {
    throw error?.name === 'AbortError' ? new Cancelled('已取消') : error;
  });
  return true;
}

/** Into the folder of the browser's downloads; a phone opens some kinds at once, such as a contact. */
export function saveOutside(file: File) {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(file);
  link.download = file.name;
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}
