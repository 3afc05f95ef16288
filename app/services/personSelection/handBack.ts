import { services } from '../registry';
import type { PersonPickerRequest, SelectChoose } from './types';

const leave = (fromPageScene: string | undefined) => {
  if (fromPageScene && fromPageScene !== 'email') services.router.jumpPopTo(fromPageScene);
  else services.router.jumpPop({});
};

/** The picker's own answer: the opener's callback, then back to it. */
export function answerOpener(
  { parentBack, editIndex, fromPageScene }: PersonPickerRequest,
  chosen: Parameters<NonNullable<PersonPickerRequest['parentBack']>>[0],
) {
  parentBack?.(chosen, editIndex);
  leave(fromPageScene);
}

/** The answer of a screen above the picker: a parameter of the scene that is gone back to. */
export function answerWithChoice(fromPageScene: string | undefined, selectChoose: SelectChoose) {
  leave(fromPageScene);
  if (fromPageScene) services.router.refresh({ selectChoose });
}
