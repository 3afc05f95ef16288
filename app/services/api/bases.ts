import { type BaseUrls, baseUrls } from '../config/baseUrls';
import { hostAddress } from '../config/settings';

const none = `${hostAddress('none')}/`;

/** For the tables: a base address that the environment lacks leads to no server, so calls to it fail. */
export const bases = Object.fromEntries(
  Object.entries(baseUrls).map(([name, address]) => [name, address ?? none]),
) as Record<keyof BaseUrls, string>;
