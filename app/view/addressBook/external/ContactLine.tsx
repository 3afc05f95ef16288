import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { appStyles } from '@app/services/theme';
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
  const { color } = appStyles;
  return (
    <View style={[styles.line, { backgroundColor: color.container }]}>
      <Text style={[styles.label, { color: color.textPrimary }]}>
        {label}
        {isRequired && <Text style={{ color: color.addressBookText1 }}> *</Text>}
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
  line: { minHeight: 50, paddingHorizontal: 16, flexDirection: 'row' },
  label: { width: 70, paddingVertical: 15, fontSize: 15, lineHeight: 20 },
  value: { flex: 1, minWidth: 0, justifyContent: 'center' },
  arrow: { width: 16, height: 50, resizeMode: 'contain' },
});
