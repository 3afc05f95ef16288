import { daily, tracked } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { SectionHeader } from '@app/components/widgets/SectionHeader';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { dateText } from '@app/services/tools/days';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { EarnedBadges } from './badges/EarnedBadges';
import { NewBadges } from './badges/NewBadges';
import { OwnCard } from './OwnCard';
import { DepartmentRows } from './ranking/DepartmentRows';
import { RankingPage } from './ranking/RankingPage';
import { RankRow } from './ranking/RankRow';
import type { RankEntry } from './records';
import { SportTabs } from './SportTabs';

/** Today's steps, the badges, and how the others have walked. */
class MainSport extends RankingPage {
  componentDidMount() {
    this.askForToday();
    this.ranking.reload();
    this.askForDepartments();
    this.hear('refreshRankList', () => {
      this.askForToday();
      this.ranking.reload();
    });
  }

  private changeTab = (tab: number) => {
    const { selectDepartment, isOfDepartment } = this.state;
    // Until one is known there is none to be ranked.
    if (!isOfDepartment && !selectDepartment) return this.askForDepartments();
    this.setState({ isOfDepartment: tab === 1, showDepartment: false }, () => {
      this.askForToday();
      this.ranking.restart();
    });
  };

  private openRanking = () => {
    const { isOfDepartment, selectDepartment } = this.state;
    if (isOfDepartment) this.router.jumpToPage('rankListDepart', { selectDepartment });
    else this.router.jumpToPage('rankListCompany');
  };

  private renderToday() {
    return (
      <TouchableOpacity role="button" style={styles.card} onPress={() => this.router.jumpToPage('sportPage')}>
        <OwnCard style={styles.today}>
          <View style={styles.line}>
            <Text style={[styles.white, styles.grows]}>今日运动</Text>
            <Text style={styles.white}>{dateText(new Date(), 'MM月DD日')}</Text>
          </View>
          <View style={styles.line}>
            <Text style={[styles.white, styles.grows]}>
              {'步数 \u00A0'}
              <Text style={styles.steps}>{this.state.sportInfo?.steps ?? 0}</Text>步
            </Text>
            <Image source={this.Images.thumbwhite.source} style={styles.thumb} />
            <Text style={styles.white}>{this.likes}</Text>
          </View>
        </OwnCard>
      </TouchableOpacity>
    );
  }

  private renderDepartment() {
    const { department, selectDepartment, showDepartment } = this.state;
    const hasChoice = department.length > 1;
    const { triangleUpIcon, triangleDownIcon } = this.Images;
    return (
      <TouchableOpacity
        role="button"
        aria-expanded={showDepartment}
        disabled={!hasChoice}
        style={[styles.part, styles.grows]}
        onPress={this.toggleDepartments}
      >
        <Text numberOfLines={1} style={styles.department}>
          {selectDepartment?.departmentName}
        </Text>
        {hasChoice && (
          <Image
            source={(showDepartment ? triangleUpIcon : triangleDownIcon).source}
            style={styles.triangle}
          />
        )}
      </TouchableOpacity>
    );
  }

  private renderRank() {
    const { isOfDepartment, showDepartment, rankNum } = this.state;
    return (
      <View style={[styles.line, styles.rank]}>
        {isOfDepartment ? this.renderDepartment() : <View style={styles.grows} />}
        <TouchableOpacity role="button" style={styles.part} onPress={this.openRanking}>
          <Text style={styles.place}>
            {`${isOfDepartment ? '部门' : '集团'}排名\u00A0第`}
            <Text style={styles.number}>{rankNum ?? '-'}</Text>
            {'名\u00A0'}
          </Text>
          <Image source={this.Images.ic_arrow.arr_right_line} style={styles.arrow} />
        </TouchableOpacity>
        {showDepartment && <DividerLine style={styles.under} />}
      </View>
    );
  }

  /** Over the rows, which are out of reach meanwhile. */
  private renderChoice() {
    const { department, selectDepartment, showDepartment } = this.state;
    if (!showDepartment) return null;
    return (
      <View style={styles.choice}>
        <ScrollView role="radiogroup" style={styles.departments}>
          <DepartmentRows
            departments={department}
            chosen={selectDepartment}
            rowHeight={44}
            onPress={this.choose}
          />
        </ScrollView>
        <View style={styles.backdrop} />
      </View>
    );
  }

  private renderHeader() {
    return (
      <View style={styles.header}>
        {this.renderToday()}
        <EarnedBadges />
        <SectionHeader backgroundColor={color.colorBgGray} />
        <SportTabs
          titles={['集团步数排行', '本部门步数排行']}
          current={this.state.isOfDepartment ? 1 : 0}
          onPress={this.changeTab}
        />
        {this.renderRank()}
        {this.renderChoice()}
      </View>
    );
  }

  private renderEntry = ({ item, index }: { item: RankEntry; index: number }) => (
    <RankRow entry={item} place={index + 1} onLike={this.thumbFun} />
  );

  render() {
    return (
      <View style={[this.styles.containerView, styles.ground]}>
        {this.renderNavBar({ title: '我的运动' })}
        {this.renderFlatList<RankEntry>({
          ...this.list,
          ListHeaderComponent: this.renderHeader(),
          renderItem: this.renderEntry,
          usualRowHeight: 56,
        })}
        <NewBadges />
        {this.renderLoading()}
      </View>
    );
  }
}

export const MainSportPage = daily(tracked(trackEventNames.Track_MySport, MainSport));

const styles = StyleSheet.create({
  ground: { backgroundColor: color.container },
  grows: { flex: 1, minWidth: 0 },
  // What opens in it lies over the rows.
  header: { zIndex: 1, backgroundColor: color.container },
  card: { margin: 16, marginBottom: 4, borderRadius: 12, overflow: 'hidden' },
  today: { gap: 12, padding: 16 },
  line: { flexDirection: 'row', alignItems: 'center' },
  white: { fontSize: 15, lineHeight: 22, color: color.textPureWhite },
  steps: { fontSize: 28, lineHeight: 36, fontWeight: 'bold' },
  thumb: { width: 20, height: 20, marginRight: 4 },
  rank: { minHeight: 44, paddingHorizontal: 16 },
  part: { minHeight: 44, flexDirection: 'row', alignItems: 'center' },
  department: { flexShrink: 1, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  triangle: { width: 12, height: 12, marginLeft: 4 },
  place: { fontSize: 14, lineHeight: 20, color: color.textPrimary },
  number: { color: color.primary },
  arrow: { width: 14, height: 14 },
  under: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  choice: { position: 'absolute', top: '100%', left: 0, right: 0 },
  departments: { maxHeight: 264, backgroundColor: color.container },
  backdrop: { height: 500, backgroundColor: 'rgba(0, 0, 0, 0.1)' },
});
