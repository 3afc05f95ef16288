import { globals } from '@app/services/globals';
import type { PickedPerson } from '@app/services/native/types';
import { services } from '@app/services/registry';

/** One block of a card in the in-app chat. */
export interface ChatCardBlock {
  type: 'action' | 'text' | 'image';
  [field: string]: any;
}

/** Whom a user picked last, so that the next share begins with them. */
let remembered: { userId?: string; persons: PickedPerson[] } = { persons: [] };
const remember = (persons: PickedPerson[]) => {
  remembered = { userId: globals.userInfo?.id, persons };
};
const rememberedPersons = () => (remembered.userId === globals.userInfo?.id ? remembered.persons : []);

/** Those who can get a card: the picker offers organisations, too. */
export const chosenColleagues = (): string[] =>
  rememberedPersons().flatMap(({ objectType, uid }) => (objectType === 'Users' ? [uid] : []));

export const forgetColleagues = () => remember([]);

export function chooseColleagues(chosen: (userIds: string[]) => void) {
  const request = {
    currentSelection: rememberedPersons(),
    multipleSelection: true,
    organizationSelection: true,
  };
  services.utils.selectUsers(request, (persons) => {
    if (!Array.isArray(persons)) return;
    remember(persons);
    chosen(chosenColleagues());
  });
}

/** Body of the request that sends a card to users of the in-app chat. */
export const cardMessage = (card: ChatCardBlock[], pushTarget: string[]) => ({
  extra: '',
  pushTarget,
  text: '',
  image: '',
  icon: '',
  btext: '',
  action: '',
  content: JSON.stringify(card),
  sendType: 0,
});
