import { setting } from '.';

/** Follows the account in every field for it. */
export const mailSuffix = `@${setting('mailDomain', 'lanfeng.example')}`;
