import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

interface ContactLineProps {
  label: string;
  /** A star behind the label. */
  isRequired?: boolean;
  /** More opens at a tap. */
  hasArrow?: boolean;
  children?: ReactNode;
}

/** A field of a contact, to read or to fill in. */
export function ContactLine({ label, isRequired, hasArrow, children }: ContactLineProps) {
  return (
    <View style={styles.line}>
      <Text style={styles.label}>
        {label}
        {isRequired && <Text style={styles.warning}> *</Text>}
      </Text>
      <View style={styles.value}>{children}</View>
      {hasArrow && <Image source={Images.Rule_arrow_right.source} style={styles.arrow} />}
    </View>
  );
}

/** The picture of a business card, over the whole width. */
export const CardPicture = ({ uri, width }: { uri: string; width: number }) => (
  <Image
    source={{ uri }}
    accessibilityLabel="名片"
    resizeMode="stretch"
    style={{ width, height: width * 0.53 }}
  />
);

const styles = StyleSheet.create({
  line: { minHeight: 50, paddingHorizontal: 16, flexDirection: 'row', backgroundColor: color.container },
  label: { width: 70, paddingVertical: 15, fontSize: 15, lineHeight: 20, color: color.textPrimary },
  value: { flex: 1, minWidth: 0, justifyContent: 'center' },
  arrow: { width: 16, height: 50, resizeMode: 'contain' },
  warning: { color: color.addressBookText1 },
});
