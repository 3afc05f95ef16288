import { BasePage } from '@app/components/base';
import type { PagedRows } from '@app/components/lists';
import { BottomSpace } from '@app/components/widgets/BottomSpace';
import { MainButton } from '@app/components/widgets/MainButton';
import { Refusal } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';
import { StyleSheet, View } from 'react-native';
import type { QuestionnaireListItem } from '../records';
import { type AskedPerson, NoticeUserRow } from './NoticeUserRow';

interface State {
  /** Who gets no notice, by user id. */
  leftOut: ReadonlySet<string>;
  /** What the button in the bar does next: choose everybody, or nobody. */
  choosesAll: boolean;
  tab: number;
}

/** All of them in one page. */
const EVERYBODY = 70_000;

/** Reminds those who have not answered a questionnaire. */
export class SendNotifications extends BasePage<'questionnaire', { data: QuestionnaireListItem }, State> {
  state: State = { leftOut: new Set(), choosesAll: false, tab: 0 };
  private waiting = this.people(
    () => this.apis.getUncommittedUsers,
    () => this.setState({ leftOut: new Set() }),
  );
  private done = this.people(() => this.apis.getCommittedUsers);

  private people(url: () => string, arrived?: () => void) {
    return this.pagedRows<AskedPerson, { data?: AskedPerson[] } | undefined>({
      url,
      body: () => ({ publishInstanceCode: this.props.data.code, PageIndex: 1, PageSize: EVERYBODY }),
      isBare: true,
      // An answer without a list is a failure, not an empty list.
      rowsOf: (page) => page?.data ?? false,
      isLast: () => true,
      keyOf: ({ userId }) => userId,
      arrived,
    });
  }

  componentDidMount() {
    this.waiting.reload();
  }

  private turned = ({ i: tab }: { i: number }) => {
    this.setState({ tab });
    (tab ? this.done : this.waiting).reload();
  };

  private toggle = ({ userId }: AskedPerson) =>
    this.setState(({ leftOut }) => {
      const next = new Set(leftOut);
      if (!next.delete(userId)) next.add(userId);
      return { leftOut: next };
    });

  private toggleAll = () =>
    this.setState(({ choosesAll }) => ({
      leftOut: new Set(choosesAll ? [] : this.waiting.rows.map(({ userId }) => userId)),
      choosesAll: !choosesAll,
    }));

  private get chosen() {
    return this.waiting.rows.filter(({ userId }) => !this.state.leftOut.has(userId));
  }

  private delivery = new Delivery(this.askAgain);

  private send = () => {
    const { serialNumber, code } = this.props.data;
    const { sendSuccess, pushFailure, fetchError } = this.strings;
    void this.busily(
      async () => {
        const status = await this.delivery.send<number>({
          url: `${this.apis.sendNotifications}?serialNumber=${serialNumber}&publishInstanceCode=${code}`,
          by: 'post',
          body: {
            PublishChannelCodes: [1],
            publishScopeItemCodes: this.chosen.map((person) => person.code),
            isAllselected: false,
          },
          isBare: true,
          givesStatus: true,
        });
        if (status !== 200) throw new Refusal(pushFailure);
        this.toast(sendSuccess);
        this.router.jumpPop();
      },
      { failText: fetchError },
    );
  };

  private renderPeople(list: PagedRows<AskedPerson>, isChosen?: boolean) {
    return this.renderFlatList<AskedPerson>({
      ...list.list,
      hideFooter: true,
      errorText: this.strings.fetchError,
      usualRowHeight: 64,
      renderItem: ({ item }) => (
        <NoticeUserRow
          person={item}
          isSelected={!this.state.leftOut.has(item.userId)}
          onPress={isChosen ? this.toggle : undefined}
        />
      ),
    });
  }

  render() {
    const { sendNotice, send, cancel, allChoose } = this.strings;
    const { tab, choosesAll } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: sendNotice,
          rightButton: tab
            ? undefined
            : this.renderRightButton({ title: choosesAll ? allChoose : cancel, onPress: this.toggleAll }),
        })}
        {this.renderScrollableTabView(
          [
            <View key="waiting" tabLabel="未参与" style={styles.tab}>
              {this.renderPeople(this.waiting, true)}
              <MainButton isBar title={`${send}（${this.chosen.length}）`} onPress={this.send} />
              <BottomSpace />
            </View>,
            <View key="done" tabLabel="已参与" style={styles.tab}>
              {this.renderPeople(this.done)}
            </View>,
          ],
          { onChangeTab: this.turned },
        )}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({ tab: { flex: 1 } });
