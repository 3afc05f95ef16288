import {
  constants,
  createPrivateKey,
  createPublicKey,
  generateKeyPairSync,
  privateDecrypt,
} from 'node:crypto';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';

const folder = '.data';
const file = `${folder}/sign-in-key.pem`;

function storedKey(): string {
  try {
    return readFileSync(file, 'utf8');
  } catch {
    const { privateKey } = generateKeyPairSync('rsa', {
      modulusLength: 2048,
      publicKeyEncoding: { type: 'spki', format: 'pem' },
      privateKeyEncoding: { type: 'pkcs8', format: 'pem' },
    });
    mkdirSync(folder, { recursive: true });
    try {
      writeFileSync(file, privateKey, { mode: 0o600, flag: 'wx' });
    } catch {
      // another server has just made it
    }
    return readFileSync(file, 'utf8');
  }
}

const privateKey = createPrivateKey(storedKey());

/** What the page's sign-in encrypts passwords with: the key in one line of Base64. */
export const publicSignInKey = createPublicKey(privateKey)
  .export({ type: 'spki', format: 'der' })
  .toString('base64');

/** The password, or undefined when it was not encrypted with this server's key. */
export function decryptPassword(cipherText: string): string | undefined {
  try {
    // Not every Node.js still takes off this padding itself: 0, 2, random bytes, 0, text.
    const block = privateDecrypt(
      { key: privateKey, padding: constants.RSA_NO_PADDING },
      Buffer.from(cipherText, 'base64'),
    );
    const end = block.indexOf(0, 2);
    return block[0] === 0 && block[1] === 2 && end >= 10
      ? block.subarray(end + 1).toString('utf8')
      : undefined;
  } catch {
    return undefined;
  }
}
