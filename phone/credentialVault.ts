import type { CredentialVault as CredentialVaultFace } from '@app/services/native/types';
import { del, get, set, update } from 'idb-keyval';
import { keepRecords } from './keptRecords';
import { lateStore } from './lateStore';
import { needSecureContext } from './secureContext';

interface Sealed {
  iv: Uint8Array<ArrayBuffer>;
  data: ArrayBuffer;
}

const vault = lateStore('vault', 'records');

/** Lies beside the records; no script can read it out, only have it used. */
const keyName = 'key';
let opening: Promise<CryptoKey> | undefined;

async function openKey() {
  const fresh = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  let kept: CryptoKey = fresh;
  await update<CryptoKey>(keyName, (known) => (kept = known ?? fresh), vault);
  return kept;
}

function vaultKey() {
  needSecureContext('保存密码');
  opening ??= openKey();
  opening.catch(() => (opening = undefined));
  return opening;
}

const recordName = (record: string) => `record:${record}`;
const cipher = (record: string, iv: Uint8Array<ArrayBuffer>) => ({
  name: 'AES-GCM',
  iv,
  additionalData: new TextEncoder().encode(record),
});

export const CredentialVault: CredentialVaultFace = {
  async save(record, secrets) {
    const key = await vaultKey();
    if (!(await get(recordName(record), vault))) keepRecords().catch(() => {});
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const text = new TextEncoder().encode(JSON.stringify(secrets));
    const data = await crypto.subtle.encrypt(cipher(record, iv), key, text);
    await set(recordName(record), { iv, data } satisfies Sealed, vault);
  },

  async read(record) {
    const sealed = await get<Sealed>(recordName(record), vault);
    if (!sealed) return null;
    const key = await vaultKey();
    try {
      const data = await crypto.subtle.decrypt(cipher(record, sealed.iv), key, sealed.data);
      return JSON.parse(new TextDecoder().decode(data));
    } catch {
      // Sealed with a key that is gone: the user signs in again.
      return null;
    }
  },

  remove: (record) => del(recordName(record), vault),
};
