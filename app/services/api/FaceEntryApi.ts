import { bases } from './bases';

const { VoVizIz } = bases;

export const FaceEntryApi = {
  uploadFacePhoto: `${VoVizIz}rest/attenceInfo/registerUserFace`,
  verifyFaceHistory: `${VoVizIz}rest/attenceInfo/hasUserRegister`,
} as const;
