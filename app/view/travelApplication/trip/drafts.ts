import { draftOf } from '@app/services/storage/draft';

/** The signed-in user's unfinished applications. The entry page reads them and hands them to the forms. */
export const domesticDraft = <E>() => draftOf<E>('businessTripEditData');
export const overseasDraft = <E>() => draftOf<E>('BTEOfOverseasData');
