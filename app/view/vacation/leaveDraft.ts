import { draftOf } from '@app/services/storage/draft';
import type { LeaveFormDraft } from './apply/leaveForm';

/** The signed-in user's unfinished application. The leave home reads it and hands it to the form as `saveData`. */
export const leaveDraft = () => draftOf<LeaveFormDraft>('applyForVacationEditData');
