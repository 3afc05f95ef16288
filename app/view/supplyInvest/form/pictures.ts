import { SupplyInvestApi } from '@app/services/api/SupplyInvestApi';
import { withSmallCopies } from '@app/services/files/smallCopies';
import { host } from '@app/services/native/host';
import { ask, Refusal } from '@app/services/request/ask';
import type { InvestPicture } from '../records';

/** Paths of those that could not be sent in this run of the app; the next one tries them again by itself. */
const failed = new Set<string>();

export const isUnsent = ({ fileName }: InvestPicture) => fileName !== undefined;
export const hasFailed = (picture: InvestPicture) => isUnsent(picture) && failed.has(picture.imgUrl);
export const isOnItsWay = (picture: InvestPicture) => isUnsent(picture) && !hasFailed(picture);

export const picturesIn = (value: unknown): readonly InvestPicture[] =>
  Array.isArray(value) ? value.filter((each) => typeof each?.imgUrl === 'string') : [];

/** They are to be sent once more. */
export const forgetFailures = () => failed.clear();

/** Gives the picture as the server has it, or nothing. `mark` is the number of its form. */
export async function sendPicture(
  { imgUrl, fileName }: InvestPicture,
  form: { code: string; mark: number },
): Promise<InvestPicture | undefined> {
  try {
    const [{ imageData }] = await withSmallCopies([imgUrl], ([filePath]) =>
      host.ReadImageManager.readImages([{ filePath }]),
    );
    const body = { fileName, path: `data:image/png;base64,${imageData}`, ...form };
    const sent = await ask<InvestPicture>({ url: SupplyInvestApi.uploadPic, by: 'post', body });
    if (!sent?.imgUrl) throw new Refusal(undefined);
    return sent;
  } catch {
    failed.add(imgUrl);
    return undefined;
  }
}

export const deletePicture = ({ imgCode: id }: InvestPicture) =>
  ask({ url: SupplyInvestApi.deletPic, by: 'post', body: { id }, mayLackState: true });
