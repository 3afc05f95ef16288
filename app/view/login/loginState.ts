import { type PuzzleChallenge, USUAL_PIECE } from './puzzle';

interface PuzzleState {
  /** This attempt needs the slider puzzle. */
  isTuring: boolean;
  /** The puzzle shows in place of the form. */
  validation: boolean;
  /** False: the puzzle looks failed. */
  validationType: boolean;
  validationSuccess: boolean;
  /** The puzzle's handle may be dragged and released. */
  dragType: boolean;
  /** The puzzle's hint is shown. */
  tuLingShowType: boolean;
  /** Natural sizes of the puzzle's pictures. */
  imgW: number;
  imgH: number;
  pieceW: number;
  pieceH: number;
  challenge?: PuzzleChallenge;
}

export const hiddenPuzzle: PuzzleState = {
  isTuring: false,
  validation: false,
  validationType: true,
  validationSuccess: false,
  dragType: true,
  tuLingShowType: true,
  imgW: 0,
  imgH: 240,
  pieceW: USUAL_PIECE,
  pieceH: USUAL_PIECE,
};

export interface LoginState extends PuzzleState {
  username: string;
  password: string;
  /** It is a remembered one, or begins like it: it never shows. */
  isRecalled: boolean;
  isRememberPassWord: boolean;
  /** Nobody has typed an account yet, so a remembered one may still fill the field. */
  isFirstChangeUserName: boolean;
  /** A request runs: nothing on the page takes a touch. */
  busy: boolean;
}
