import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { EmptyDataView } from '@app/components/lists';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import dayjs from 'dayjs';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { MonthChooser } from './MonthChooser';

interface StatRecord {
  /** YYYY-MM-DD */
  pdate: string;
  wd: string;
  ptime: string;
  desc: string;
}

interface AttendanceStatGroup {
  /** What went otherwise. */
  untype: string;
  data: StatRecord[];
}

interface State {
  year: number;
  month: string;
  open: readonly string[];
  isChoosing: boolean;
  /** Of the chooser: one that was only looked at is there again the next time. */
  chooserYear: number;
}

/** A month's attendance by what went otherwise. */
export class StatisticsPage extends BasePage<'signIn', {}, State> {
  state: State = {
    year: dayjs().year(),
    month: dayjs().format('MM'),
    open: [],
    isChoosing: false,
    chooserYear: dayjs().year(),
  };

  private groups = this.loaded<readonly AttendanceStatGroup[]>({
    url: () => this.apis.getResultBy,
    body: () => ({ month: `${this.state.year}-${this.state.month}-01` }),
    read: (groups) => (groups ?? []).map((group) => ({ ...group, data: group.data ?? [] })),
    arrived: () => this.setState({ open: [] }),
    failed: ({ isTold, message, body }) => {
      // A server out of order does not say that there is nothing.
      if (!isTold || !('state' in body)) return undefined;
      this.toast(message);
      return [];
    },
  });

  componentDidMount() {
    this.groups.load();
  }

  private refuse() {
    this.setState({ isChoosing: false });
    this.toast('您选择的时间超过当前时间');
  }

  private turnYear = (step: 1 | -1) => {
    const { chooserYear } = this.state;
    if (step > 0 && chooserYear >= dayjs().year()) return this.refuse();
    this.setState({ chooserYear: chooserYear + step });
  };

  private _chooseTime = (month: string) => {
    const { chooserYear: year } = this.state;
    if (`${year}-${month}` > dayjs().format('YYYY-MM')) return this.refuse();
    this.setState({ year, month, isChoosing: false }, this.groups.restart);
  };

  private toggle(untype: string) {
    this.setState(({ open }) => ({
      open: open.includes(untype) ? open.filter((each) => each !== untype) : [...open, untype],
    }));
  }

  private renderRecord = (record: StatRecord, at: number) => {
    const { pdate, wd, ptime, desc } = record;
    return (
      <TouchableOpacity
        key={at}
        role="button"
        style={styles.record}
        onPress={() => this.router.jumpToPage('myAttendance', { ...record })}
      >
        {at > 0 && <DividerLine />}
        <Text style={[styles.first, styles.plain]}>{words`${pdate}  (${wd})   ${ptime}`}</Text>
        <Text style={styles.second}>{words`原因说明：${desc}`}</Text>
      </TouchableOpacity>
    );
  };

  private renderGroup = ({ untype, data }: AttendanceStatGroup, at: number) => {
    const isOpen = this.state.open.includes(untype);
    const arrow = isOpen ? this.Images.ic_up_line : this.Images.ic_down_line;
    return (
      <View key={untype} style={styles.ground}>
        {at > 0 && <DividerLine />}
        <TouchableOpacity
          role="button"
          aria-expanded={isOpen}
          style={styles.group}
          onPress={() => this.toggle(untype)}
        >
          <Text style={styles.text}>{untype}</Text>
          <Text style={styles.note}>{`${data.length} 次`}</Text>
          <Image source={arrow.source} style={styles.arrow} />
        </TouchableOpacity>
        {isOpen && data.map(this.renderRecord)}
      </View>
    );
  };

  render() {
    const { year, month, isChoosing, chooserYear } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '考勤统计' })}
        <TouchableOpacity
          role="button"
          aria-expanded={isChoosing}
          style={[styles.group, styles.ground]}
          onPress={() => this.setState({ isChoosing: !isChoosing })}
        >
          <Text style={styles.groupText}>{`${year}-${month}`}</Text>
          <Image
            source={(isChoosing ? this.Images.ic_up_line : this.Images.ic_down_line).source}
            style={styles.arrow}
          />
        </TouchableOpacity>
        <DividerLine />
        <View style={{ flex: 1 }}>
          <ScrollView>
            {this.groups.render((groups) =>
              groups.length ? (
                groups.map(this.renderGroup)
              ) : (
                <EmptyDataView style={{ height: this.windowHeight - 200 }} />
              ),
            )}
          </ScrollView>
          {isChoosing && (
            <View style={[StyleSheet.absoluteFill, styles.layer]}>
              <MonthChooser
                year={chooserYear}
                month={chooserYear === year ? month : ''}
                onYear={this.turnYear}
                onMonth={this._chooseTime}
              />
              <TouchableOpacity
                role="button"
                aria-label="关闭"
                activeOpacity={1}
                style={{ flex: 1 }}
                onPress={() => this.setState({ isChoosing: false })}
              />
            </View>
          )}
        </View>
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  group: { height: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 6 },
  arrow: { width: 14, height: 14, resizeMode: 'contain' },
  record: { paddingHorizontal: 24 },
  first: { marginTop: 8, fontSize: 14, lineHeight: 20, whiteSpace: 'pre' },
  second: { marginBottom: 8, fontSize: 13, lineHeight: 20, color: color.textSecondary },
  layer: { backgroundColor: 'rgba(0, 0, 0, 0.35)' },
  plain: { color: color.textPrimary },
  ground: { backgroundColor: color.container },
  text: { flex: 1, fontSize: 15, color: color.textPrimary },
  note: { fontSize: 14, color: color.textSecondary },
  groupText: { fontSize: 15, color: color.textPrimary },
});
