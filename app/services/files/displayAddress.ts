/** What a browser draws or plays, and never runs. */
const isStill = (type: string) =>
  /^((image|video|audio)\/|application\/pdf$)/.test(type) && !/xml/.test(type);

export const dataAddress = (content: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(content);
  });

/**
 * An address that shows a content on the page and saves it. Anybody can open it in a tab of its own, where a blob is a
 * page of the app: a drawing, which may hold scripts, comes as data, and other pages as mere bytes.
 */
export async function displayAddress(content: Blob): Promise<string> {
  if (/^image\/svg\b/.test(content.type)) return dataAddress(content);
  const { size, type } = content;
  return URL.createObjectURL(isStill(type) ? content : content.slice(0, size, 'application/octet-stream'));
}
