import { Images } from '@app/components/images';

/** On their way before the sign-in is drawn, so that nobody sees them come. */
export function fetchLoginPictures() {
  const { kvzLogin_bg, kvzLogin_huxin, hidePwd, ballot_rectangle3Copy } = Images;
  for (const { source } of [kvzLogin_bg, kvzLogin_huxin, hidePwd, ballot_rectangle3Copy])
    new Image().src = source.uri;
}
