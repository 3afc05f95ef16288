/*
 * Shows the two punches of a chosen day, one above the other. It decides nothing about attendance:
 * `detailOf` or the page has already put the words, tones and permissions into each half, and here
 * they are only laid out. Taps go back to the owner, with the half they belong to. The button for
 * replacing a punch is handed to the first half alone.
 */
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { HalfDetail } from './days';
import { toneColors } from './MonthGrid';

/**
 * The order of the halves carries meaning: the position decides the name, the value given to
 * `onExplain` and who gets the update button.
 */
interface SignDayDetailProps {
  /** Clocking in, then clocking out. */
  halves: readonly [HalfDetail, HalfDetail];
  /**
   * Gets true for clocking out and false for clocking in.
   */
  onExplain: (isOff: boolean) => void;
  /** There while the morning's punch can still be replaced. */
  updateSignInfoCallback?: () => void;
}

/** Both punches of a day, with their explanations. */
export const SignDayDetail = ({ halves, onExplain, updateSignInfoCallback }: SignDayDetailProps) => (
  <View style={styles.ground}>
    {halves.map((half, at) => (
      <Half
        key={at}
        half={half}
        isOff={at === 1}
        onExplain={onExplain}
        updateSignInfoCallback={at === 0 ? updateSignInfoCallback : undefined}
      />
    ))}
  </View>
);

/**
 * Pale grounds for the marks, one for each tone, to go with the text colours in `toneColors`.
 */
const grounds = { red: color.colorLightPink, amber: color.colorYellowLight, blue: color.colorBlueLight };

/**
 * The callbacks are taken over from the outer props, so both types change together.
 */
interface HalfProps extends Pick<SignDayDetailProps, 'onExplain' | 'updateSignInfoCallback'> {
  half: HalfDetail;
  isOff: boolean;
}

/**
 * Up to three lines: the name with the place, then time and location if there is a time, then the
 * mark with its explanation. An explanation without a mark is therefore not shown.
 */
function Half({ half, isOff, onExplain, updateSignInfoCallback }: HalfProps) {
  // A late punch within range, still open and unexplained, arrives with the mark 迟到, tone amber
  // and `canExplain`: it gets an amber circle, a coloured mark and a link that asks for the
  // reason. With `markLook` "plain" the mark is grey text without a ground; with "hidden" it is
  // left out, but the explanation beside it stays. Without a tone the circle takes the usual text
  // colour.
  const { place, placeTone, time, location, mark, markLook, tone, explanation, canExplain } = half;
  return (
    <View style={styles.half}>
      <View style={styles.line}>
        <View style={[styles.circle, { borderColor: tone ? toneColors[tone] : color.textPrimary }]} />
        <Text style={styles.name}>{isOff ? '签退' : '签到'}</Text>
        {place ? <Image source={Images.sign_company.source} style={styles.icon} /> : null}
        <Text
          numberOfLines={1}
          style={[styles.text, { color: placeTone ? toneColors[placeTone] : color.textPrimary }]}
        >
          {place}
        </Text>
        {updateSignInfoCallback && (
          <TouchableOpacity role="button" style={styles.update} onPress={updateSignInfoCallback}>
            <Text style={styles.updateText}>更新打卡</Text>
          </TouchableOpacity>
        )}
      </View>
      {time ? (
        <View style={[styles.line, styles.under]}>
          <Text style={styles.lineText}>{time}</Text>
          <Image source={Images.ic_location.source} style={styles.icon} />
          <Text numberOfLines={2} style={[styles.text, styles.plain]}>
            {location}
          </Text>
        </View>
      ) : null}
      {mark ? (
        <View style={[styles.line, styles.under]}>
          {markLook === 'plain' && <Text style={styles.note}>{mark}</Text>}
          {tone && !markLook && (
            <Text style={[styles.mark, { color: toneColors[tone], backgroundColor: grounds[tone] }]}>
              {mark}
            </Text>
          )}
          {explanation ? <Image source={Images.sign_edit.source} style={styles.icon} /> : null}
          <Text
            role={canExplain ? 'link' : undefined}
            onPress={canExplain ? () => onExplain(isOff) : undefined}
            style={[styles.text, { color: canExplain ? color.primary : color.textTertiary }]}
          >
            {explanation}
          </Text>
        </View>
      ) : null}
    </View>
  );
}

/**
 * The 18 of `under` is the circle's width of 10 plus the gap of 8, which puts the lower lines
 * right under the name. `minWidth` 0 lets long places shrink within the row, so they do not push
 * the update button out.
 */
const styles = StyleSheet.create({
  half: { paddingHorizontal: 16, paddingVertical: 8 },
  line: { minHeight: 32, flexDirection: 'row', alignItems: 'center', gap: 8 },
  under: { paddingLeft: 18 },
  circle: { width: 10, height: 10, borderWidth: 2, borderRadius: 5 },
  name: { fontSize: 15, fontWeight: 'bold', color: color.textPrimary },
  icon: { width: 14, height: 14, resizeMode: 'contain' },
  text: { flex: 1, minWidth: 0, fontSize: 14, lineHeight: 20 },
  mark: { paddingHorizontal: 6, borderRadius: 3, fontSize: 12, lineHeight: 20, overflow: 'hidden' },
  update: {
    height: 28,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 4,
    justifyContent: 'center',
    borderColor: color.primary,
  },
  ground: { backgroundColor: color.container },
  updateText: { fontSize: 12, color: color.primary },
  lineText: { fontSize: 14, color: color.textPrimary },
  plain: { color: color.textPrimary },
  note: { fontSize: 14, color: color.textSecondary },
});
