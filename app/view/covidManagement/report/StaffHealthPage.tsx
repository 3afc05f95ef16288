import { BasePage, tracked } from '@app/components/base';
import { daily } from '@app/components/base/daily';
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { hostAddress, setting } from '@app/services/config/settings';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import { Tile, tileColumn } from '../Tile';

/** Pages of a public news site, which get nothing of the user's. */
const outsidePages = {
  各地政策查询: () => setting('localPolicyPage') || `${hostAddress('PublicNews')}/policies`,
  风险等级查询: () => setting('riskAreaPage') || `${hostAddress('PublicNews')}/areas`,
};

/** Whether today's health report is filed, and what else there is about health. */
class StaffHealth extends BasePage<'covidManagement', {}, { isCast?: boolean }> {
  /** Unknown until the server has said it: nobody may take a report for filed that is not. */
  state: { isCast?: boolean } = {};

  componentDidMount() {
    this.fetch<{ isCast?: boolean }>({
      url: this.apis.getCastTemplate,
      body: { tid: '1', isGroup: 'true' },
      loading: true,
      failText: '问卷信息请求失败',
      take: (template) => {
        if (template) return this.setState({ isCast: !!template.isCast });
        this.toast('返回数据结构错误');
        this.router.jumpPop();
      },
    });
  }

  private cast = () => this.setState({ isCast: true });

  private openOutside(title: keyof typeof outsidePages) {
    this.router.jumpToPage('webViewContainer', { url: outsidePages[title](), title });
  }

  render() {
    const { isCast } = this.state;
    const { tabCovidQuestionnaire, tabCovidReport, tabLocalPolicy, tabRiskLevel } = this.Images;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '员工健康' })}
        <PullScrollView style={{ flex: 1 }} contentContainerStyle={tileColumn}>
          <Tile
            title="健康报送"
            picture={tabCovidQuestionnaire.source}
            onPress={() => this.router.jumpToPage('covidQuestionnaireList', { cast: this.cast })}
          >
            {isCast !== undefined && (
              <View style={[styles.badge, isCast ? styles.filed : styles.open]}>
                <Text
                  style={[styles.state, isCast && styles.filedText]}
                >{`今日${isCast ? '已' : '未'}填报`}</Text>
              </View>
            )}
          </Tile>
          <Tile
            title="事件报送"
            picture={tabCovidReport.source}
            onPress={() => this.router.jumpToPage('covidReport')}
          />
          <Tile
            title="各地政策查询"
            picture={tabLocalPolicy.source}
            onPress={() => this.openOutside('各地政策查询')}
          />
          <Tile
            title="风险等级查询"
            picture={tabRiskLevel.source}
            onPress={() => this.openOutside('风险等级查询')}
          />
        </PullScrollView>
        {this.renderLoading()}
      </View>
    );
  }
}

export const StaffHealthPage = tracked(trackEventNames.Track_CovidQuestionnaire, daily(StaffHealth));

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: 0,
    right: 0,
    minWidth: 86,
    minHeight: 24,
    paddingHorizontal: 10,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
  },
  filed: { borderWidth: 1, borderColor: color.primary, backgroundColor: color.textPureWhite },
  open: { backgroundColor: color.questionnaireText },
  state: { fontSize: 13, lineHeight: 18, color: color.textPureWhite },
  filedText: { color: color.primary },
});
