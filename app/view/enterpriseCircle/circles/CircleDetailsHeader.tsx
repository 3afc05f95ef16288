import { DividerLine } from '@app/components/formRow/DividerLine';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import type { CircleInfo } from '../records';
import { CircleAvatar } from './CircleAvatar';
import { JoinControl } from './JoinControl';

/** What a circle is and who belongs to it, above its posts. */
export const CircleDetailsHeader = ({ circle, join }: { circle: CircleInfo; join: () => void }) => {
  const { img, title, describe, creatorName = '', members = [] } = circle;
  return (
    <View style={styles.head}>
      <View style={styles.top}>
        <CircleAvatar img={img} />
        <View style={styles.text}>
          <View style={styles.line}>
            <Text style={styles.title}>{title}</Text>
            <JoinControl circle={circle} join={join} />
          </View>
          <Text style={styles.plain}>{describe}</Text>
        </View>
      </View>
      <DividerLine />
      <Text style={[styles.plain, styles.block]}>{`圈子创建人：${creatorName}`}</Text>
      <DividerLine />
      <View style={styles.block}>
        <Text style={styles.caption}>圈内成员</Text>
        <Text style={styles.plain}>{members.map(({ displayName = '' }) => displayName).join(', ')}</Text>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  head: { marginBottom: 8, paddingHorizontal: 15, backgroundColor: color.container },
  top: { flexDirection: 'row', paddingVertical: 15 },
  text: { flex: 1, marginLeft: 12 },
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: 12, marginBottom: 4 },
  title: { flex: 1, fontSize: 16, lineHeight: 24, fontWeight: 'bold', color: color.textPrimary },
  plain: { fontSize: 14, lineHeight: 22, color: color.textLighterPrimary },
  block: { paddingVertical: 12 },
  caption: {
    marginBottom: 4,
    fontSize: 14,
    lineHeight: 22,
    fontWeight: 'bold',
    color: color.textPrimary,
  },
});
