import { PlainPage } from '@app/components/base/PlainPage';
import { getImageSize } from '@app/components/kit/Image';
import { config } from '@app/services/config';
import { lateView } from '@app/services/lateView';
import type { LoginState } from './loginState';
import { type PuzzleChallenge, pictureAddress, verificationOf } from './puzzle';

export const loadPuzzle = () => import('./PuzzleCard');
const PuzzleCard = lateView(
  async () => (await loadPuzzle()).PuzzleCard,
  () => null,
);

const { inputAccount, inputPassword } = config.Login;

/** A sign-in before which the server may want a slider puzzle solved. */
export abstract class PuzzlePage extends PlainPage<'login', {}, LoginState> {
  private puzzleTimer?: ReturnType<typeof setTimeout>;

  /** One attempt; `releaseX` is where on the screen the puzzle's handle was let go. */
  abstract loginRequest: (releaseX?: number) => void;

  componentWillUnmount() {
    clearTimeout(this.puzzleTimer);
  }

  protected endBusy = () => this.setState({ busy: false });

  /** Neither the question nor the puzzle before an attempt is worth more than another press. */
  private askBefore<T>(url: string, body: object, take: (data?: T) => void) {
    this.fetch<{ Data?: T }>({
      url,
      by: 'post',
      isBare: true,
      body,
      take: (reply) => take(reply?.Data),
      failed: (_, { body: answer, failure, textOr }) => {
        if (answer && !failure) return take();
        this.endBusy();
        this.toast(textOr(this.strings.dataRequestFailed), 2);
      },
    });
  }

  /** The login button: asks first whether this attempt needs the puzzle. */
  requestTlSwitch = () => {
    const { username, password, busy } = this.state;
    if (busy) return;
    if (config.EnvConfig === 'UAT') return this.loginRequest();
    if (!username.trim()) return this.toast(inputAccount);
    if (!password) return this.toast(inputPassword);
    this.setState({ busy: true });
    this.askBefore<{ requireVerification?: boolean }>(this.apis.turingVerification, {}, (data) => {
      const isTuring = data?.requireVerification === true;
      this.setState({ isTuring }, isTuring ? this.requestDate : () => this.loginRequest());
    });
  };

  /** Fetches a new puzzle and shows it. */
  requestDate = () => {
    clearTimeout(this.puzzleTimer);
    const width = Math.trunc(this.windowWidth - 72);
    this.setState({ busy: true, tuLingShowType: true });
    const url = `${this.apis.getverificationpic}?width=${width}`;
    this.askBefore<PuzzleChallenge>(url, { width }, (challenge) => {
      this.endBusy();
      if (challenge) this.showPuzzle(challenge);
    });
  };

  /** After a moment, in which the user sees that the last one was not solved. */
  protected renewPuzzle() {
    this.puzzleTimer = setTimeout(this.requestDate, 1000);
  }

  private showPuzzle(data: PuzzleChallenge) {
    const challenge = {
      ...data,
      BackgroundImageUrl: pictureAddress(data.BackgroundImageUrl, config.EnvConfig),
      SlideImageUrl: pictureAddress(data.SlideImageUrl, config.EnvConfig),
    };
    getImageSize(challenge.BackgroundImageUrl, (imgW, imgH) => this.setState({ imgW, imgH }));
    getImageSize(challenge.SlideImageUrl, (pieceW, pieceH) => this.setState({ pieceW, pieceH }));
    this.setState({
      challenge,
      validation: true,
      validationType: true,
      validationSuccess: false,
      dragType: true,
    });
  }

  closeTuLinView = () => {
    clearTimeout(this.puzzleTimer);
    if (this.state.validation) this.setState({ validation: false });
  };

  private hideHint = () => this.setState({ tuLingShowType: false });

  /** What an attempt says of the puzzle. */
  protected verification(releaseX = 0) {
    const { isTuring, challenge, pieceW } = this.state;
    return {
      isTuring,
      verificationKey: isTuring ? (challenge?.VerificationKey ?? '') : '',
      verification: isTuring ? verificationOf(releaseX, pieceW) : '0',
    };
  }

  renderValidationView() {
    const { challenge, imgW, imgH, pieceW, pieceH, busy } = this.state;
    const { validationSuccess, validationType, dragType, tuLingShowType } = this.state;
    if (!challenge) return null;
    return (
      <PuzzleCard
        pictures={{ challenge, imgW, imgH, pieceW, pieceH }}
        look={validationSuccess ? 'success' : validationType ? 'normal' : 'failed'}
        dragType={dragType}
        tuLingShowType={tuLingShowType}
        busy={busy}
        onHideHint={this.hideHint}
        onRefresh={this.requestDate}
        onRelease={this.loginRequest}
        onClose={this.closeTuLinView}
      />
    );
  }
}
