import { Refusal } from '../request/ask';
import { type PatientRequest, sendPatiently } from '../request/patientRequest';

/** Gives the JSON of the answer. */
export async function transfer(url: string, request: PatientRequest): Promise<any> {
  try {
    return JSON.parse((await sendPatiently(url, request)).text);
  } catch (cause) {
    throw new Refusal(undefined, undefined, cause);
  }
}
