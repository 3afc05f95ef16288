import { BasePage, tracked } from '@app/components/base';
import { LinearGradient } from '@app/components/kit/LinearGradient';
import { trackEventNames } from '@app/services/strings';
import { appStyles, color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { leaveDraft } from '../leaveDraft';

interface StatutoryHolidayRow {
  name: string;
  date: string;
  shiftedWeekend: string;
  holidayCount: number;
}

const heads = ['节日', '放假时间', '调休上班时间', '放假天数'];
const shares = [1, 2, 2, 1];
/** A day is not parted at the end of a line. */
const inOnePiece = (text: string) => text.replace(/\d+月\d+日|（周.）/g, (day) => [...day].join('\u2060'));

/** The ways into leave, and this year's holidays. */
class VacationHome extends BasePage<'vacation', {}, { statutoryHoliday: readonly StatutoryHolidayRow[] }> {
  state = { statutoryHoliday: [] as readonly StatutoryHolidayRow[] };

  componentDidMount() {
    this.fetch<StatutoryHolidayRow[]>({
      url: this.apis.GetStatutoryHoliday,
      take: (rows) => Array.isArray(rows) && this.setState({ statutoryHoliday: rows }),
      failed: () => {},
    });
  }

  private draft = leaveDraft();

  /** Busily: a second tap would open a second form over the same draft. */
  private apply = () =>
    this.busily(
      async () => {
        const saveData = (await this.draft.read()) ?? null;
        this.router.jumpToPage('applyForVacation', { title: '请休假申请', saveData });
      },
      { loading: false },
    );

  private change = () => {
    void this.draft.drop();
    this.router.jumpToPage('changeForVacation');
  };

  private renderWay(title: string, hint: string, colors: string[], onPress: () => void) {
    const width = this.windowWidth - 32;
    return (
      <TouchableOpacity role="button" aria-label={title} style={styles.way} onPress={onPress}>
        <LinearGradient
          colors={colors}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 0 }}
          style={[styles.picture, { width, height: width * 0.3125 }]}
        >
          <Text style={styles.wayTitle}>{title}</Text>
          <Text style={styles.wayHint}>{hint}</Text>
        </LinearGradient>
      </TouchableOpacity>
    );
  }

  private renderRow(cells: readonly (string | number)[], isHead = false) {
    return (
      <View style={[styles.row, isHead && styles.ground]}>
        {cells.map((cell, at) => (
          <Text
            key={at}
            style={[
              styles.cell,
              { flex: shares[at], textAlign: at === 3 ? 'center' : 'left' },
              isHead && styles.head,
            ]}
          >
            {typeof cell === 'string' ? inOnePiece(cell) : cell}
          </Text>
        ))}
      </View>
    );
  }

  render() {
    const { statutoryHoliday } = this.state;
    return (
      <View style={styles.page}>
        {this.renderNavBar({ title: '请休假' })}
        <ScrollView style={{ flex: 1 }} contentContainerStyle={styles.content}>
          {this.renderWay('申请休假', '年假、病假、事假等', ['#3d8bff', '#6fc2ff'], this.apply)}
          {this.renderWay('变更休假', '变更或取消已申请的休假', ['#ff9a4d', '#ffc67a'], this.change)}
          <Text
            role="link"
            style={styles.link}
            onPress={() => this.router.jumpToPage('vacationRuleIntroduction')}
          >
            请休假规范说明
          </Text>
          {statutoryHoliday.length > 0 && (
            <View style={styles.table}>
              <Text role="heading" aria-level={2} style={styles.year}>
                {`${new Date().getFullYear()}年放假安排`}
              </Text>
              {this.renderRow(heads, true)}
              {statutoryHoliday.map((row) => (
                <View key={row.name}>
                  {this.renderRow([row.name, row.date, row.shiftedWeekend, row.holidayCount])}
                </View>
              ))}
            </View>
          )}
        </ScrollView>
      </View>
    );
  }
}

export const VacationHomePage = tracked(trackEventNames.Track_Vacation, VacationHome);

const styles = StyleSheet.create({
  content: { alignItems: 'center', paddingBottom: 24 },
  way: { marginTop: 30 },
  picture: { paddingHorizontal: 24, borderRadius: 12, justifyContent: 'center', gap: 6 },
  wayTitle: { fontSize: 22, lineHeight: 30, fontWeight: 'bold', color: '#ffffff' },
  wayHint: { fontSize: 13, lineHeight: 18, color: '#ffffffdd' },
  link: { marginTop: 30, fontSize: 17, lineHeight: 26, color: color.primary },
  table: { alignSelf: 'stretch', marginTop: 24, marginHorizontal: 16 },
  year: { fontSize: 16, lineHeight: 40, fontWeight: 'bold', color: color.textPrimary },
  row: {
    paddingHorizontal: 8,
    paddingVertical: 10,
    flexDirection: 'row',
    gap: 8,
    borderBottomWidth: appStyles.cssSize.minSize,
    borderBottomColor: color.divider,
  },
  cell: { fontSize: 12, lineHeight: 18, color: color.textPrimary },
  head: { fontWeight: 'bold', textWrap: 'balance' },
  ground: { backgroundColor: color.colorBlueLight },
  page: { flex: 1, backgroundColor: color.container },
});
