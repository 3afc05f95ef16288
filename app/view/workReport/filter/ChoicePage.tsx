import { BasePage } from '@app/components/base';
import type { DateParts } from '@app/components/calendar';
import type { SelectChoose } from '@app/services/personSelection';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type ChipList, chipLists, toggleChip } from './chips';
import { type Period, partsOf, textOf } from './period';
import { type ReportPerson, ReportPersonBlock } from './ReportPersonBlock';

type Side = 'send' | 'receive';

export interface Choice extends Period, Record<Side, readonly ReportPerson[]> {
  /** Persons of the user's last reports. */
  recent: Partial<Record<Side, ReportPerson[]>>;
}

const sides = { send: '发送人', receive: '接收人' };

/** What the filter and the export have in common: a period, templates, and persons on both sides. */
export abstract class ChoicePage<P, S extends Choice = Choice> extends BasePage<
  'workReport',
  P & { selectChoose?: SelectChoose },
  S
> {
  protected abstract pageScene: 'workScreening' | 'exportDataPage';
  protected abstract chips: ChipList;

  componentDidMount() {
    this.fetch<Choice['recent']>({
      url: this.apis.getRSPerson,
      loading: true,
      take: (recent) => this.setState({ recent: recent ?? {} } as S),
      // The address book has everybody.
      failed: () => {},
    });
  }

  protected change(changed: Partial<Choice>) {
    this.setState(changed as S);
  }

  private toggle = (name: string) => {
    toggleChip(this.chips, name);
    this.change({});
  };

  private chooseDate = (index: 0 | 1) =>
    this.router.jumpToPage('selectCalendarDate', {
      index,
      startDate: partsOf(this.state.start),
      endDate: partsOf(this.state.end),
      onSelectedDate: (chosen: Record<'startDate' | 'endDate', DateParts>) =>
        this.change({ start: textOf(chosen.startDate), end: textOf(chosen.endDate) }),
    });

  protected heading = (text: string) => (
    <Text role="heading" style={styles.heading}>
      {text}
    </Text>
  );

  protected renderPeriod(title: string) {
    const date = (index: 0 | 1, text: string) => (
      <TouchableOpacity role="button" style={styles.date} onPress={() => this.chooseDate(index)}>
        <Text style={styles.dateText}>{text}</Text>
      </TouchableOpacity>
    );
    return (
      <View style={styles.ground}>
        {this.heading(title)}
        <View style={styles.dates}>
          {date(0, this.state.start)}
          <Text style={styles.note}>至</Text>
          {date(1, this.state.end)}
        </View>
      </View>
    );
  }

  protected renderChips() {
    return (
      <View style={styles.ground}>
        {this.heading('选择模版')}
        <View style={styles.chips}>
          {chipLists()[this.chips].map(({ name, type }) => (
            <TouchableOpacity
              key={name}
              role="checkbox"
              aria-checked={type}
              style={[styles.chip, type && styles.filled]}
              onPress={() => this.toggle(name)}
            >
              <Text style={{ fontSize: 14, color: type ? color.textPureWhite : color.primary }}>{name}</Text>
            </TouchableOpacity>
          ))}
        </View>
      </View>
    );
  }

  protected renderPersons = (side: Side) => (
    <ReportPersonBlock
      name={`选择汇报${sides[side]}`}
      title={`最近${sides[side]}`}
      pageScene={this.pageScene}
      data={this.state.recent[side] ?? []}
      chooseData={this.state[side]}
      chooseClick={(chosen) => this.change({ [side]: chosen })}
      selectChoose={this.props.selectChoose}
    />
  );
}

const styles = StyleSheet.create({
  heading: {
    paddingHorizontal: 16,
    paddingTop: 12,
    fontSize: 15,
    lineHeight: 24,
    fontWeight: 'bold',
    color: color.textPrimary,
  },
  dates: { padding: 16, paddingTop: 10, flexDirection: 'row', alignItems: 'center', gap: 12 },
  date: {
    flex: 1,
    height: 40,
    borderWidth: 1,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderColor: color.divider,
  },
  chips: { padding: 16, paddingTop: 10, flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  chip: {
    height: 32,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 16,
    justifyContent: 'center',
    borderColor: color.primary,
  },
  dateText: { fontSize: 15, color: color.textPrimary },
  ground: { backgroundColor: color.container },
  note: { fontSize: 15, color: color.textSecondary },
  filled: { backgroundColor: color.primary },
});
