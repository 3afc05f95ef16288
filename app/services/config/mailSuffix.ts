import { setting } from '.';

const domain = setting('mailDomain', 'lanfeng.example');

/** Follows the account in every field for it. */
export const mailSuffix = domain && `@${domain}`;
