import { readSettings } from '@app/services/config/settings';
import { globals } from '@app/services/globals';
import { demoPassword, signIn } from './server';

/**
 * A second user, who acts while the first one has the app before him:
 * `const lin = await colleague('linshuyao', 'lanfeng456')`, then `await lin('Circle/MyLike', { ... })`. Without a body
 * it asks.
 */
export async function colleague(username: string, password = demoPassword) {
  const present = globals.userInfo;
  const { access_token } = await signIn(username, password);
  globals.userInfo = present;
  return async (path: string, body?: object) => {
    const reply = await fetch(
      `${location.origin}${readSettings().root}/to/TROfficeApi/OmbrixWebApi/tavrinapi/${path}`,
      {
        method: body ? 'POST' : 'GET',
        headers: { Authorization: `Bearer ${access_token}`, 'Content-Type': 'application/json' },
        body: JSON.stringify(body),
      },
    );
    const answer = await reply.json();
    if (!reply.ok || answer.state === false) throw new Error(`${path}: ${answer.message}`);
    return answer.data;
  };
}
