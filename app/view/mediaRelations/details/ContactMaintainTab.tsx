/*
 * Lists a contact's years page by page, each with its festival chips. Mounting loads the first
 * rows; a tap on a chip submits the change, tells other pages through the event bus and updates
 * the loaded rows in place, so the list need not be fetched again.
 */
import { BasePage } from '@app/components/base';
import { eventBus } from '@app/services/events';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import { FestivalChips } from '../FestivalChips';
import { type HolidayMaintainItem, turning, withTurned, type YearHolidayMaintainInfo } from '../festivals';
import { mediaPages } from '../records';

/** All years of a contact, with their festivals to turn. */
export class ContactMaintainTab extends BasePage<'mediaRelations', { code: string }> {
  private years = this.pagedRows<YearHolidayMaintainInfo>({
    ...mediaPages,
    url: () => this.apis.getMediaRelationMaintainDetail,
    // The code is read from the props at each request, so a later page asks for the contact then
    // shown.
    body: ({ pageIndex, pageSize }) => ({ pageIndex, pageSize, code: this.props.code }),
    // The year identifies a row, so there should be one row for each.
    keyOf: ({ year }) => year,
  });

  componentDidMount() {
    this.years.reload();
  }

  /**
   * `accepted` announces the change, which also makes the details page refresh its contact. `done`
   * passes each loaded year through `withTurned`, since the item alone does not say which year
   * holds it. Being an arrow field, it can be handed to the chips without binding.
   */
  private turn = (item: HolidayMaintainItem) =>
    void this.submit(
      turning(item, {
        accepted: () => eventBus.emit('refreshingMediaList'),
        done: () => this.years.change((years) => years.map((year) => withTurned(year, item))),
      }),
    );

  private renderYear = ({ item }: { item: YearHolidayMaintainInfo }) => (
    <View style={styles.row}>
      <Text role="heading" style={styles.year}>
        {item.year}
      </Text>
      <FestivalChips items={item.holidayInfo} onTurn={this.turn} />
    </View>
  );

  render() {
    return (
      <>
        {this.renderFlatList<YearHolidayMaintainInfo>({
          ...this.years.list,
          renderItem: this.renderYear,
          usualRowHeight: 124,
        })}
        {this.renderLoading()}
      </>
    );
  }
}

const styles = StyleSheet.create({
  row: { marginBottom: 10, paddingHorizontal: 16, paddingBottom: 12, backgroundColor: color.container },
  year: { fontSize: 16, lineHeight: 44, fontWeight: 'bold', color: color.textPrimary },
});
