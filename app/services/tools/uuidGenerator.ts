import { host } from '../native/host';

export const uuidGenerator = {
  /** Hands the identifier to the callback, or answers it without one. */
  getRandomUUID(callback?: (id: string) => void): Promise<string> {
    const id = host.RNUUIDGenerator.getRandomUUID();
    if (callback) id.then(callback);
    return id;
  },
};
