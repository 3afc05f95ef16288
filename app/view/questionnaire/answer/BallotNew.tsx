import { BasePage, tracked } from '@app/components/base';
import type { ScrollableTabView } from '@app/components/kit/ScrollableTabView';
import { SwipeRow } from '@app/components/kit/SwipeRow';
import type { PagedRows } from '@app/components/lists';
import { BottomSpace } from '@app/components/widgets/BottomSpace';
import { MainButton } from '@app/components/widgets/MainButton';
import { Refusal } from '@app/services/request/ask';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ENDED, hasPassed, type QuestionnaireListItem, RUNS } from '../records';
import { QuestionnaireRow } from './QuestionnaireRow';

interface Page {
  data?: QuestionnaireListItem[];
  totalItems?: number;
}

const PAGE = 10;

const isToAnswer = ({ releaseStatus, questionnaireConfigStartTime: start }: QuestionnaireListItem) =>
  (releaseStatus === RUNS || releaseStatus === ENDED) && (!start || hasPassed(start));

const isRunning = ({ releaseStatus }: QuestionnaireListItem) => releaseStatus === RUNS;

/** The questionnaires that the user is asked to answer, and those that the user has made. */
class Questionnaires extends BasePage<'questionnaire'> {
  private participated = this.questionnaires(() => this.apis.getPendingQuestionnaire, isToAnswer);
  private launched = this.questionnaires(() => this.apis.getMyOwnQuestionnaire, isRunning);
  private tabs = createRef<ScrollableTabView>();

  private questionnaires(url: () => string, belongs: (row: QuestionnaireListItem) => boolean) {
    return this.pagedRows<QuestionnaireListItem, Page | undefined>({
      url,
      isBare: true,
      pageSize: PAGE,
      rowsOf: (page) => page?.data?.filter(belongs),
      isLast: (page, _, { pageIndex }) => !page?.data?.length || (page.totalItems ?? 0) <= PAGE * pageIndex,
      skipsEmpty: true,
      keyOf: ({ code, serialNumber }) => code ?? serialNumber,
      failed: ({ isTold, message }) => isTold && this.toast(message),
    });
  }

  componentDidMount() {
    this.participated.reload();
    const refresh = (list: PagedRows<QuestionnaireListItem>) => (isShown?: boolean) => {
      if (isShown) this.tabs.current?.goToPage(0);
      list.reload();
    };
    this.hear('refreshListMyVote', refresh(this.participated));
    this.hear('refreshListMyAddVote', refresh(this.launched));
  }

  private turned = ({ i }: { i: number }) => (i ? this.launched : this.participated).reload();

  private openOwn = (data: QuestionnaireListItem) =>
    this.router.jumpToPage('creatorCheckQuestionnaire', { data, status: 0 });

  private open = (data: QuestionnaireListItem) => {
    if (data.commitTimes) return this.router.jumpToPage('voterCheckQuestionnaire', { data });
    if (hasPassed(data.questionnaireConfigEndTime)) return this.toast('过期问卷不支持查看');
    if (data.releaseStatus === ENDED) return this.toast('问卷已结束');
    this.router.jumpToPage('fillingQuestionnaire', { data, isOverDue: false });
  };

  private change = (data: QuestionnaireListItem) =>
    this.router.jumpToPage('createQuestionnaireNew', { data, status: 1 });

  private remove = async (questionnaire: QuestionnaireListItem) => {
    const { serialNumber } = questionnaire;
    const { Prompt: title, contentText1, deleteError, fetchError } = this.strings;
    if (!(await this.confirmed(contentText1, { title }))) return;
    void this.busily(
      async () => {
        const body = { serialNumber };
        // Done is told by saying nothing.
        const question = { url: this.apis.deleteQuestionnaire, by: 'post', body, isBare: true } as const;
        const answer = await this.launched.removing(questionnaire)(question);
        if (answer) throw new Refusal(deleteError, answer);
        this.launched.change((rows) => rows.filter((row) => row.serialNumber !== serialNumber));
        this.toast('删除成功');
      },
      {
        work: serialNumber,
        failed: (_, refusal) => this.toast(refusal.body ? deleteError : refusal.textOr(fetchError)),
      },
    );
  };

  private renderOwn = ({ item }: { item: QuestionnaireListItem }) => {
    const actions = [
      ...(item.isManager === 1 ? [] : [{ name: '设置', ground: color.textSecondary, run: this.change }]),
      { name: '删除', ground: color.colorAlertButton, run: this.remove },
    ];
    return (
      <SwipeRow
        rightOpenValue={-120}
        disabled={item.questionnairesRole !== 1}
        hidden={
          <View style={styles.actions}>
            {actions.map(({ name, ground, run }) => (
              <TouchableOpacity
                key={name}
                role="button"
                style={[styles.action, { backgroundColor: ground }]}
                onPress={() => run(item)}
              >
                <Text style={styles.actionText}>{name}</Text>
              </TouchableOpacity>
            ))}
          </View>
        }
      >
        <QuestionnaireRow isOwn questionnaire={item} onPress={this.openOwn} />
      </SwipeRow>
    );
  };

  private renderTab(tabLabel: string, list: PagedRows<QuestionnaireListItem>, isOwn?: boolean) {
    return (
      <View key={tabLabel} tabLabel={tabLabel} style={styles.tab}>
        {this.renderFlatList<QuestionnaireListItem>({
          ...list.list,
          renderItem: isOwn
            ? this.renderOwn
            : ({ item }) => <QuestionnaireRow questionnaire={item} onPress={this.open} />,
          usualRowHeight: 56,
          loadsOnPress: true,
          errorText: this.strings.errorPageText,
        })}
      </View>
    );
  }

  render() {
    const { myParticipate, myLaunch, createQuestion } = this.strings;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.scene.title })}
        {this.renderScrollableTabView(
          [this.renderTab(myParticipate, this.participated), this.renderTab(myLaunch, this.launched, true)],
          { ref: this.tabs, locked: true, onChangeTab: this.turned },
        )}
        <MainButton
          isBar
          title={createQuestion}
          onPress={() => this.router.jumpToPage('createQuestionnaireNew', { status: 0 })}
        />
        <BottomSpace />
        {this.renderLoading()}
      </View>
    );
  }
}

export const BallotNew = tracked(trackEventNames.Track_Ballot, Questionnaires);

const styles = StyleSheet.create({
  tab: { flex: 1 },
  actions: { flex: 1, flexDirection: 'row' },
  action: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  actionText: { fontSize: 15, color: color.textPureWhite },
});
