/*
 * Draws a block of projects with their amounts, headed by a title. A row's place in `rows` is its
 * rank, since nothing is sorted here. The first three rows get a medal and a colour of their own,
 * the later ones a plain number, and an empty list shows a placeholder under the header.
 */
import { DividerLine } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { EmptyDataView } from '@app/components/lists';
import { amountText } from '@app/components/salesReport/figures';
import { color } from '@app/services/theme';
import { Fragment } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { BlockHeader } from './BlockHeader';
import type { Ranking } from './report';

/**
 * Indexed by rank less one, so `first[0]` belongs to rank 1. From the fourth row on the lookup
 * gives undefined, and both the medal and the colour fall back.
 */
const first = [
  { medal: Images.champion_ic, color: color.marketingReportText1 },
  { medal: Images.secondPlace_ic, color: color.marketingReportText2 },
  { medal: Images.thirdPlace_ic, color: color.marketingReportText3 },
];

/** The projects that sell best. */
export const RankingList = ({ title, rows }: { title: string; rows: Ranking }) => (
  <View style={styles.block}>
    <BlockHeader title={title} />
    {!rows.length && <EmptyDataView style={styles.empty} />}
    {rows.map(({ project, value }, at) => {
      // At index 3 there is no entry, so the row is drawn in `textPrimary` and shows the text 4.
      const ink = { color: first[at]?.color ?? color.textPrimary };
      return (
        <Fragment key={at}>
          <View style={styles.row}>
            {first[at] ? (
              <Image accessibilityLabel={`${at + 1}`} source={first[at].medal.source} style={styles.place} />
            ) : (
              <Text style={[styles.place, styles.number]}>{at + 1}</Text>
            )}
            <Text numberOfLines={1} style={[styles.project, ink]}>
              {project}
            </Text>
            <Text style={[styles.value, ink]}>
              {amountText(value)}
              <Text style={styles.unit}>{'\u00a0\u00a0万'}</Text>
            </Text>
          </View>
          <DividerLine style={styles.line} />
        </Fragment>
      );
    })}
  </View>
);

/**
 * Medal and number share the width of `place`, which lets all project names start at the same
 * edge.
 */
const styles = StyleSheet.create({
  block: { paddingBottom: 12, backgroundColor: color.container },
  empty: { height: 220 },
  row: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  place: { width: 22, height: 22 },
  number: { fontSize: 14, lineHeight: 22, textAlign: 'center', color: color.textSecondary },
  project: { flex: 1, marginHorizontal: 12, fontSize: 14 },
  value: { fontSize: 14 },
  unit: { color: color.textPrimary },
  line: { marginHorizontal: 16 },
});
