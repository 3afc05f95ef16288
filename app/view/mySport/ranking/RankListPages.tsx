import { daily } from '@app/components/base';
import { BackKey } from '@app/components/kit/backKey';
import { Image } from '@app/components/kit/Image';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { dateText } from '@app/services/tools/days';
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { OwnCard } from '../OwnCard';
import { OwnPhoto } from '../OwnPhoto';
import type { RankEntry, SportDepartment } from '../records';
import { DepartmentRows } from './DepartmentRows';
import { RankingPage, type RankingState } from './RankingPage';
import { RankLike, RankRow, StepCount, shortName } from './RankRow';

/** A whole ranking of today, whose first one is the champion. */
abstract class RankList<P extends object = {}> extends RankingPage<P> {
  protected day = dateText(new Date(), 'MM月DD日');
  protected abstract title: string;
  protected abstract ownScene: string;
  /** Whose champion it is. */
  protected abstract get whose(): string;
  /** The user's place, and what stands beside it on the user's card. */
  protected abstract standing(): { place?: number; beside?: ReactNode };

  componentDidMount() {
    this.askForToday();
    this.ranking.reload();
  }

  private _pop = () => {
    eventBus.emit('refreshRankList');
    this.router.jumpPop();
  };

  private share = () =>
    this.router.jumpToPage('sharePage', { fromPageScene: this.ownScene, data: { today: this.day } });

  private renderCard() {
    const { place = 0, beside } = this.standing();
    return (
      <OwnCard style={styles.card}>
        <OwnPhoto />
        <View style={styles.beside}>
          <View style={styles.line}>
            <Text numberOfLines={1} style={styles.user}>
              {globals.userInfo?.displayName}
            </Text>
            <Image source={this.Images.thumbwhite.source} style={styles.thumb} />
            <Text style={styles.cardText}>{this.likes}</Text>
          </View>
          <View style={styles.line}>
            <Text style={[styles.cardText, styles.grows]}>{this.day}</Text>
            <Text style={styles.cardText}>{`${this.state.sportInfo?.steps ?? 0}步`}</Text>
          </View>
          <View style={styles.line}>
            <View style={styles.grows}>{beside}</View>
            <Text style={styles.cardText}>{`排名:\u00A0${place}`}</Text>
          </View>
        </View>
      </OwnCard>
    );
  }

  private renderChampion(entry: RankEntry) {
    return (
      <View style={[styles.block, styles.champion]}>
        <Image source={this.Images.badage_icon.source} style={styles.badge} />
        <View style={styles.grows}>
          <View style={styles.line}>
            <Text numberOfLines={1} style={styles.name}>
              {shortName(entry.name)}
            </Text>
            <StepCount steps={entry.steps} />
          </View>
          <Text style={styles.won}>{`夺得${this.day}${this.whose}排行冠军`}</Text>
        </View>
        <RankLike entry={entry} onLike={this.thumbFun} />
      </View>
    );
  }

  private renderEntry = ({ item, index }: { item: RankEntry; index: number }) => {
    if (!index) return this.renderChampion(item);
    return (
      <View style={[styles.row, index === 1 && styles.first]}>
        <RankRow entry={item} place={index + 1} onLike={this.thumbFun} />
      </View>
    );
  };

  /** Over the list. */
  protected renderChoice(): ReactNode {
    return null;
  }

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: this.title,
          leftButton: this.renderLeftButton({ onPress: this._pop }),
          rightButton: this.renderRightButton({
            images: [{ source: this.Images.icon_navBtn.nav_share, onPress: this.share }],
          }),
        })}
        <View style={styles.grows}>
          {this.renderFlatList<RankEntry>({
            ...this.list,
            ListHeaderComponent: this.renderCard(),
            renderItem: this.renderEntry,
            usualRowHeight: 56,
          })}
          {this.renderChoice()}
        </View>
        <BackKey onPress={this._pop} />
        {this.renderLoading()}
      </View>
    );
  }
}

class CompanyRankList extends RankList {
  protected title = '集团步数排行';
  protected ownScene = 'rankListCompany';
  protected get whose() {
    return '集团';
  }

  protected standing = () => ({ place: this.state.sportInfo?.rankInCompany });
}

class DepartmentRankList extends RankList<{ selectDepartment?: SportDepartment }> {
  state: RankingState = {
    isOfDepartment: true,
    department: [],
    showDepartment: false,
    selectDepartment: this.props.selectDepartment,
  };
  protected waitingFor = { today: '获取运动信息', departments: '获取部门' };
  protected title = '部门步数排行';
  protected ownScene = 'rankListDepart';
  protected get whose() {
    return this.state.selectDepartment?.departmentName ?? '';
  }

  componentDidMount() {
    this.askForDepartments();
    super.componentDidMount();
  }

  protected standing() {
    const { sportInfo, showDepartment } = this.state;
    const { arrow_up_white, arrow_down_white } = this.Images;
    const own = sportInfo?.rankInDepartments?.find(({ departName }) => departName === this.whose);
    const beside = (
      <TouchableOpacity
        role="button"
        aria-expanded={showDepartment}
        hitSlop={10}
        style={styles.department}
        onPress={this.toggleDepartments}
      >
        <Text numberOfLines={1} style={[styles.cardText, { flexShrink: 1 }]}>
          {this.whose}
        </Text>
        <Image source={(showDepartment ? arrow_down_white : arrow_up_white).source} style={styles.arrow} />
      </TouchableOpacity>
    );
    return { place: own?.rank, beside };
  }

  protected renderChoice() {
    const { showDepartment, department, selectDepartment } = this.state;
    if (!showDepartment) return null;
    return (
      <View role="radiogroup" style={styles.choice}>
        <DepartmentRows
          departments={department}
          chosen={selectDepartment}
          rowHeight={40}
          onPress={this.choose}
        />
      </View>
    );
  }
}

export const CompanyRankListPage = daily(CompanyRankList);
export const DepartmentRankListPage = daily(DepartmentRankList);

const styles = StyleSheet.create({
  grows: { flex: 1, minWidth: 0 },
  card: { flexDirection: 'row', margin: 16, marginBottom: 12, padding: 16, borderRadius: 12 },
  beside: { flex: 1, minWidth: 0, marginLeft: 12, gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center' },
  user: { flex: 1, minWidth: 0, fontSize: 17, lineHeight: 24, fontWeight: '600', color: color.textPureWhite },
  cardText: { fontSize: 14, lineHeight: 20, color: color.textPureWhite },
  thumb: { width: 18, height: 18, marginRight: 4 },
  department: { alignSelf: 'flex-start', maxWidth: '100%', flexDirection: 'row', alignItems: 'center' },
  arrow: { width: 14, height: 14, marginLeft: 4 },
  block: { marginHorizontal: 16, borderRadius: 12, backgroundColor: color.container },
  champion: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginBottom: 12,
    paddingVertical: 14,
    paddingHorizontal: 16,
  },
  badge: { width: 32, height: 32 },
  name: {
    flexShrink: 1,
    marginRight: 8,
    fontSize: 16,
    lineHeight: 24,
    fontWeight: '600',
    color: color.textPrimary,
  },
  won: { fontSize: 12, lineHeight: 18, color: color.textSecondary },
  row: { marginHorizontal: 16, backgroundColor: color.container },
  first: { borderTopLeftRadius: 12, borderTopRightRadius: 12 },
  choice: {
    position: 'absolute',
    top: 130,
    left: 70,
    minWidth: 150,
    maxWidth: '70%',
    borderRadius: 8,
    backgroundColor: color.container,
    boxShadow: '0 4px 20px rgba(0, 0, 0, 0.18)',
  },
});
