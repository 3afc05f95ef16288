import { dial } from '@app/components/addressBook/reach';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { Modal } from '@app/components/kit/Modal';
import { appStyles, color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { ScrollView, StyleSheet, Text, TouchableOpacity } from 'react-native';

export interface PhoneEntry {
  cnName: string;
  phone: string;
}

interface PhoneChooserProps {
  /** Open while there are some. */
  phones?: readonly PhoneEntry[];
  onClose: () => void;
}

/** Whom to call. It stays open: the first one may not answer. */
export function PhoneChooser({ phones, onClose }: PhoneChooserProps) {
  return (
    <Modal transparent visible={!!phones} onRequestClose={onClose}>
      <TouchableOpacity aria-label="关闭" activeOpacity={1} style={styles.layer} onPress={onClose}>
        <ScrollView style={styles.box}>
          {phones?.map(({ cnName, phone }, at) => (
            <TouchableOpacity
              key={at}
              role="button"
              aria-label={words`呼叫${cnName}`}
              style={[styles.row, at > 0 && styles.line]}
              onPress={() => dial(phone)}
            >
              <Text numberOfLines={1} style={styles.name}>
                {cnName}
              </Text>
              <Image source={Images.ic_call.source} style={styles.icon} />
            </TouchableOpacity>
          ))}
        </ScrollView>
      </TouchableOpacity>
    </Modal>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.3)' },
  box: { width: 270, maxHeight: '70%', flexGrow: 0, borderRadius: 8, backgroundColor: color.container },
  row: { height: 60, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1, fontSize: 17, color: color.textPrimary },
  icon: { width: 24, height: 24, marginLeft: 12 },
  line: { borderTopWidth: appStyles.cssSize.minSize, borderTopColor: color.divider },
});
