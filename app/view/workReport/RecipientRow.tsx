import { ValueRow } from '@app/components/form';
import { pickRecipients, type RecipientEntry } from './recipients';

interface RecipientRowProps {
  label: string;
  /** Stands there while nobody is chosen. */
  hint: string;
  recipients: readonly RecipientEntry[];
  onChange: (recipients: RecipientEntry[]) => void;
}

/** Form row with who gets a report; a tap opens the phone's picker. */
export const RecipientRow = ({ label, hint, recipients, onChange }: RecipientRowProps) => (
  <ValueRow
    isRight
    isShort
    hasLine
    hasArrow
    label={label}
    text={recipients.map(({ userName }) => userName).join('、')}
    placeholder={hint}
    onPress={() => pickRecipients(recipients, onChange)}
  />
);
