/*
 * Shows the user's place in a hall, once as text in a band and once as a mark in a plan below the
 * stage. The row and seat and the size of the hall come in as two pairs, which are turned into
 * numbers for SeatPlan. If one of the four is missing or zero, a line of text takes the place of
 * the plan.
 */
import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { pairOf } from '../conference';
import { SeatPlan } from './SeatPlan';

/**
 * Taken from pairOf itself, so a change to what it returns shows up here at compile time.
 */
type Pair = ReturnType<typeof pairOf>;

interface SeatInformationParams {
  /** Rows of the hall and seats of a row. */
  layout: Pair;
  /** The user's row and seat. */
  seatNumber: Pair;
  ballroom?: string;
}

/** Where the user sits in the hall. */
export class SeatInformationPage extends BasePage<'newConference', SeatInformationParams> {
  render() {
    const { layout, seatNumber, ballroom = '' } = this.props;
    // In both pairs x belongs to the rows and y to the seats: a layout of '20' and '30' gives 20
    // rows of 30 seats. Number makes NaN of undefined and 0 of an empty text; both are falsy and
    // lead to the text below. Whether the seat lies within the hall is left to SeatPlan.
    const [rows, seats, row, seat] = [layout.x, layout.y, seatNumber.x, seatNumber.y].map(Number);
    return (
      <View style={[this.styles.containerView, styles.ground]}>
        {this.renderNavBar({ title: this.strings.itemTitle })}
        <View style={styles.band}>
          <Text style={styles.bandText}>我的座位</Text>
          <Text numberOfLines={1} style={[styles.bandText, styles.place]}>
            {`${ballroom}～${seatNumber.x}排${seatNumber.y}列`}
          </Text>
        </View>
        <ScrollView style={{ flex: 1 }} contentContainerStyle={styles.content}>
          <Image source={this.Images.mainStage.source} style={styles.stage} />
          {rows && seats && row && seat ? (
            <SeatPlan {...{ rows, seats, row, seat }} />
          ) : (
            <Text style={styles.nothing}>暂无座位信息</Text>
          )}
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  band: {
    minHeight: 40,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    backgroundColor: color.primary,
  },
  bandText: { fontSize: 14, lineHeight: 20, color: color.textPureWhite },
  place: { flex: 1 },
  content: { paddingVertical: 16 },
  stage: { width: 240, height: 52, marginBottom: 30, alignSelf: 'center', resizeMode: 'contain' },
  nothing: { fontSize: 14, textAlign: 'center', color: color.textSecondary },
  ground: { backgroundColor: color.container },
});
