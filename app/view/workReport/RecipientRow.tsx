import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { appStyles } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { pickRecipients, type RecipientEntry } from './recipients';

interface RecipientRowProps {
  label: string;
  /** Stands there while nobody is chosen. */
  hint: string;
  recipients: readonly RecipientEntry[];
  onChange: (recipients: RecipientEntry[]) => void;
}

/** Form row with who gets a report; a tap opens the phone's picker. */
export function RecipientRow({ label, hint, recipients, onChange }: RecipientRowProps) {
  const { color, cssSize } = appStyles;
  return (
    <TouchableOpacity
      role="button"
      style={[
        styles.row,
        {
          backgroundColor: color.container,
          borderBottomColor: color.divider,
          borderBottomWidth: cssSize.minSize,
        },
      ]}
      onPress={() => pickRecipients(recipients, onChange)}
    >
      <Text style={[styles.text, { color: color.textPrimary }]}>{label}</Text>
      <Text
        numberOfLines={1}
        style={[
          styles.text,
          styles.names,
          { color: recipients.length ? color.textPrimary : color.textSecondary },
        ]}
      >
        {recipients.map(({ userName }) => userName).join('、') || hint}
      </Text>
      <Image source={Images.rightB.source} style={styles.arrow} />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  text: { fontSize: 15, lineHeight: 22 },
  names: { flex: 1, minWidth: 0, marginLeft: 16, textAlign: 'right' },
  arrow: { width: 14, height: 14, marginLeft: 6, resizeMode: 'contain' },
});
