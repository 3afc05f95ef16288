import { host } from '../native/host';
import type { Base64FileWriter } from '../tools/types';

function base64ToDataArray(dataUrl: string) {
  const comma = dataUrl.indexOf(',');
  if (!/:.*;/.test(dataUrl.slice(0, comma))) throw new Error('Not a data address');
  return Uint8Array.from(atob(dataUrl.slice(comma + 1)), (character) => character.charCodeAt(0));
}

export const base64FileWriter: Base64FileWriter = {
  base64ToDataArray,
  async writeBase64ToLocalDir(dataUrl, folder, fileName) {
    try {
      const bytes = base64ToDataArray(dataUrl);
      if (!(await host.files.exists(folder))) await host.files.mkdir(folder);
      await host.files.writeFile(`${folder}/${fileName}`, bytes);
      return bytes.length > 0;
    } catch {
      return false;
    }
  },
};
