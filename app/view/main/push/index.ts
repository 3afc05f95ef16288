import type { IMToRNBusinessEvent } from '@app/services/native/types';

/** Opens what a tapped notification or a service message points to. */
export function showMessageWhenBackstage(_event: IMToRNBusinessEvent) {}

/** Follows the push module; the answer ends it. */
export const followPush = () => () => {};
