import type { PointsTask } from '@app/components/base/points';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { Dimensions, StyleSheet, Text, View } from 'react-native';
import { PillButton } from '../PillButton';
import { appUseProgress } from './appUse';

interface TaskProps {
  task: PointsTask;
  onPress: (task: PointsTask) => void;
}

/** Something to do today that brings points. */
export function TaskRow({ task, onPress }: TaskProps) {
  const { name, addValue, mark, btnDesc } = task;
  const status = Number(task.status);
  const button = status === 0 ? (btnDesc ?? '') : status === 1 ? '领取' : '完成';
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Text style={styles.name}>
          {name}
          <Text style={styles.reward}>{`  ${addValue ?? ''}`}</Text>
        </Text>
        {!!mark && <Text style={styles.mark}>{mark}</Text>}
      </View>
      <PillButton
        title={button}
        label={name}
        isDone={status !== 0 && status !== 1}
        onPress={() => onPress(task)}
      />
    </View>
  );
}

interface Tier {
  val?: string;
  name?: string;
}

/** Points for the minutes that the app is in use, in three steps. */
export function AppUseRow({ task, minutes, onPress }: TaskProps & { minutes: number }) {
  const track = Dimensions.get('window').width - 100;
  const { tiers, fill } = appUseProgress(minutes, track);
  const isClaimed = Number(task.status) === 2;
  const rule: Tier[] = [0, 1, 2].map((at) => task.rule?.[at] ?? {});
  const texts = (text: (tier: Tier) => string | undefined, style: object) => (
    <View style={styles.tiers}>
      {rule.map((tier, at) => (
        <Text key={at} style={[styles.tier, style]}>
          {text(tier)}
        </Text>
      ))}
    </View>
  );
  return (
    <View style={styles.block}>
      <View style={styles.line}>
        <Text style={[styles.name, styles.texts]}>{task.name}</Text>
        <PillButton
          title={tiers === 0 ? '未完成' : isClaimed ? '完成' : '领取'}
          label={task.name}
          isDone={tiers === 0 || isClaimed}
          onPress={() => onPress(task)}
        />
      </View>
      <View style={[styles.steps, { width: track + TIER }]}>
        {texts(({ val }) => val, styles.reward)}
        <View style={[styles.track, { width: track }]}>
          <View style={[styles.fill, { width: fill }]} />
          {rule.map((_, at) => (
            <Image
              key={at}
              source={(at < tiers ? Images.today_xuanzhong : Images.today_yuanhuan).source}
              style={[styles.circle, { left: (track * at) / 2 - CIRCLE / 2 }]}
            />
          ))}
        </View>
        {texts(({ name }) => name, styles.mark)}
      </View>
    </View>
  );
}

const CIRCLE = 18;
const TRACK = 3;
/** Width of the texts at a mark. */
const TIER = 60;

const styles = StyleSheet.create({
  row: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    paddingVertical: 10,
  },
  texts: { flex: 1, minWidth: 0, marginRight: 12 },
  name: { fontSize: 15, lineHeight: 22, fontWeight: 'bold', color: color.textPrimary },
  reward: { fontSize: 13, lineHeight: 18, fontWeight: 'bold', color: color.primary },
  mark: { fontSize: 12, lineHeight: 18, color: color.textSecondary },
  block: { paddingHorizontal: 16, paddingVertical: 10 },
  line: { flexDirection: 'row', alignItems: 'center' },
  steps: { alignSelf: 'center', alignItems: 'center', marginTop: 8 },
  tiers: { alignSelf: 'stretch', flexDirection: 'row', justifyContent: 'space-between' },
  tier: { width: TIER, textAlign: 'center' },
  track: {
    height: TRACK,
    marginVertical: 10,
    borderRadius: TRACK / 2,
    backgroundColor: color.colorBgTransparentGray,
  },
  fill: { height: TRACK, borderRadius: TRACK / 2, backgroundColor: color.primary },
  circle: {
    position: 'absolute',
    top: (TRACK - CIRCLE) / 2,
    width: CIRCLE,
    height: CIRCLE,
    borderRadius: CIRCLE / 2,
    backgroundColor: color.container,
  },
});
