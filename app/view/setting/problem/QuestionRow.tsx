import { DividerLine } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { FaqQuestion } from './questions';

/** Leads to the answer; `place` is its number in a list that counts. */
export function QuestionRow({ question, place }: { question: FaqQuestion; place?: number }) {
  const { type, title } = question;
  return (
    <View style={styles.ground}>
      <TouchableOpacity
        role="button"
        style={styles.row}
        onPress={() => jumpToPage('problemDetail', { data: { type, title } })}
      >
        <Text numberOfLines={1} style={styles.text}>
          {place ? `${place}、${title}` : title}
        </Text>
        <Image source={Images.rightB.source} style={styles.arrow} />
      </TouchableOpacity>
      <DividerLine style={styles.line} />
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { backgroundColor: color.container },
  row: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1, fontSize: 15, lineHeight: 21, color: color.textPrimary },
  arrow: { width: 16, height: 16, marginLeft: 8, resizeMode: 'contain' },
  line: { marginLeft: 16 },
});
