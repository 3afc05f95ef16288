import { alert } from '@app/components/kit/alert';
import { deliveryCheckRoom as texts } from '@app/services/strings/deliveryCheckRoom';

interface SaveQuestion {
  title?: string;
  content: string;
  save: () => void;
  giveUp: () => void;
}

/** Before a page is left: what was entered goes only when the inspector says so. */
export const askToSave = ({ title = '温馨提示', content, save, giveUp }: SaveQuestion) =>
  alert(title, content, [
    { text: texts.alterNo, onPress: giveUp },
    { text: texts.alterYes, onPress: save },
  ]);
