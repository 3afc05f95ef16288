import { hostAddress, setting } from '@app/services/config';

/** What the sign-in service sends for a slider puzzle. */
export interface PuzzleChallenge {
  BackgroundImageUrl: string;
  SlideImageUrl: string;
  VerificationKey: string;
  ExpireTime?: unknown;
}

/** Room left and right of the track. */
export const TRACK_MARGIN = 36;
export const HANDLE = 36;
/** Width of a piece whose picture has not loaded yet. */
export const USUAL_PIECE = 50;

/** Where in the handle the finger lies. */
export const gripOf = (inHandle: number, pieceWidth: number) =>
  inHandle > pieceWidth ? inHandle - pieceWidth : inHandle;

/** The piece's way on the track for a finger at this place of the screen; undefined: the piece stays where it is. */
export function pieceOffset(fingerX: number, grip: number, trackWidth: number): number | undefined {
  const offset = Math.max(0, Math.min(trackWidth, fingerX - grip));
  return trackWidth - offset < HANDLE ? undefined : offset;
}

/** What the server judges: the middle of the piece, reckoned from where the finger let go. */
export const verificationOf = (releaseX: number, pieceWidth: number) =>
  String(Math.trunc(releaseX - pieceWidth / 2));

/** Test environments name the pictures by a server that only their gateway reaches. */
export function pictureAddress(address: string, environment: string) {
  if (environment === 'PROD' || environment === 'UAT') return address;
  const workflow = setting('testWorkflowOrigin') || hostAddress('DEVELOPTEST');
  return address.replace(workflow, setting('testGatewayOrigin') || hostAddress('WXTEST10086'));
}
