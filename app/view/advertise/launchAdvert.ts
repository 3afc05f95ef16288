import { requestFace } from '@app/components/base/requestFace';
import { apisOf } from '@app/services/api';
import { config } from '@app/services/config';
import { services } from '@app/services/registry';
import type { TransportEnvelope } from '@app/services/request/types';

type Answer = TransportEnvelope | null;

/** A phone whose store does not answer still gets its first page. */
const PATIENCE = 200;

let early: Promise<Answer> | undefined;

/** Asks for the launch advert, with the stored sign-in. `onSent` runs when the question is on its way. */
const ask = (onSent?: () => void) =>
  new Promise<Answer>((resolve) => {
    const url = `${apisOf('login').urlForAdvertiseInfo}?version=${config.Version || ''}`;
    void services.utils.getGlobalUserInfoGuide(() => {
      requestFace.sendGet({ url, success: resolve, error: () => resolve(null) });
      onSent?.();
    });
  });

/** The answer travels while the first page is drawn: wait for this before drawing it. */
export function askForAdvert(): Promise<void> {
  return new Promise((onSent) => {
    setTimeout(onSent, PATIENCE);
    early = ask(onSent);
  });
}

/** The advert, or null when the server gave no answer. */
export function launchAdvert(): Promise<Answer> {
  const answer = early ?? ask();
  early = undefined;
  return answer;
}
