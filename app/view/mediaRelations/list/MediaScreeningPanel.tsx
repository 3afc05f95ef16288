import { BackKey } from '@app/components/kit/backKey';
import { MainButton } from '@app/components/widgets/MainButton';
import { appStyles, color } from '@app/services/theme';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, TouchableWithoutFeedback, View } from 'react-native';
import { currentYearIn, festivalsOf, type MediaBasicData, namesOf } from '../records';
import { TickBoxes } from '../TickBoxes';
import type { Comparison, ListHeader, Screening } from './header';

interface MediaScreeningPanelProps {
  header: ListHeader;
  basicData: MediaBasicData;
  /** Closes it without a choice. */
  hide: () => void;
  sortCallback: (comparison: Comparison) => void;
  classificationCallback: (screening: Screening) => void;
  resetCallback: () => void;
}

const groups = [
  { key: 'Categorys', title: '分类', entries: 'classification' },
  { key: 'MediaTypes', title: '媒体类型', entries: 'mediaType' },
  { key: 'Stations', title: '驻站', entries: 'station' },
] as const;

const noTicks: Screening = { Categorys: [], MediaTypes: [], Stations: [] };

/** Lies over the list: a festival to compare by, or values to tick. What is not confirmed goes with it. */
export function MediaScreeningPanel(props: MediaScreeningPanelProps) {
  const { header, basicData, hide } = props;
  // The ticks outlive a look at the festivals.
  const [ticks, setTicks] = useState(header.screeningData ?? noTicks);
  return (
    <View style={StyleSheet.absoluteFill}>
      <TouchableWithoutFeedback onPress={hide}>
        <View testID="panel-backdrop" style={[StyleSheet.absoluteFill, styles.backdrop]} />
      </TouchableWithoutFeedback>
      <View style={styles.sheet}>
        {header.panel === 'comparison' ? (
          <Festivals sortData={header.sortData} basicData={basicData} onChoose={props.sortCallback} />
        ) : (
          <>
            <ScrollView style={{ flex: 1 }} contentContainerStyle={styles.groups}>
              {groups.map(({ key, title, entries }) => {
                const names = basicData[entries] && namesOf(basicData[entries]);
                return (
                  names && (
                    <View key={key}>
                      <Text role="heading" style={styles.title}>
                        {title}
                      </Text>
                      <TickBoxes
                        label={title}
                        names={names}
                        chosen={ticks[key]}
                        inALine={3}
                        onChange={(chosen) => setTicks({ ...ticks, [key]: chosen })}
                      />
                    </View>
                  )
                );
              })}
            </ScrollView>
            <View style={styles.buttons}>
              <MainButton isFramed title="重置" style={styles.button} onPress={props.resetCallback} />
              <MainButton
                title="确定"
                style={styles.button}
                onPress={() => props.classificationCallback(ticks)}
              />
            </View>
          </>
        )}
      </View>
      <BackKey onPress={hide} />
    </View>
  );
}

interface FestivalsProps {
  sortData?: Comparison;
  basicData: MediaBasicData;
  onChoose: (comparison: Comparison) => void;
}

function Festivals({ sortData, basicData, onChoose }: FestivalsProps) {
  const [tapped, setTapped] = useState<Comparison['key']>();
  const year = tapped ?? sortData?.key ?? currentYearIn(basicData);
  const entry = (text: string, isOn: boolean, onPress: () => void) => (
    <TouchableOpacity key={text} role="button" aria-pressed={isOn} style={styles.entry} onPress={onPress}>
      <Text numberOfLines={1} style={[styles.name, isOn && styles.chosen]}>
        {text}
      </Text>
    </TouchableOpacity>
  );
  return (
    <>
      <Text style={styles.note}>选择节日后，已维护此节日人员将显示在前面</Text>
      <View style={styles.columns}>
        <ScrollView style={{ flex: 1 }}>
          {basicData.holidayInfo?.map(({ key }) =>
            entry(`${key}年`, String(key) === String(year), () => setTapped(key)),
          )}
        </ScrollView>
        <View style={styles.between} />
        <ScrollView style={{ flex: 2 }}>
          {year !== undefined &&
            festivalsOf(basicData, year).map((value) =>
              entry(value, value === sortData?.value && year === sortData.key, () =>
                onChoose({ key: year, value }),
              ),
            )}
        </ScrollView>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: 'rgba(0, 0, 0, 0.3)' },
  sheet: {
    height: '55vh' as '55%',
    maxHeight: '100%',
    borderTopWidth: appStyles.cssSize.minSize,
    borderColor: color.divider,
    backgroundColor: color.container,
  },
  groups: { paddingHorizontal: 16, paddingBottom: 12 },
  title: { paddingTop: 14, paddingBottom: 2, fontSize: 14, fontWeight: 'bold', color: color.textPrimary },
  buttons: { flexDirection: 'row', gap: 12, paddingHorizontal: 16, paddingVertical: 10 },
  button: { flex: 1 },
  note: { paddingHorizontal: 16, paddingVertical: 12, fontSize: 12, color: color.textSecondary },
  columns: { flex: 1, minHeight: 0, flexDirection: 'row' },
  between: { width: appStyles.cssSize.minSize, backgroundColor: color.divider },
  entry: { minHeight: 44, paddingHorizontal: 16, justifyContent: 'center' },
  name: { fontSize: 14, lineHeight: 20, color: color.textPrimary },
  chosen: { color: color.primary },
});
