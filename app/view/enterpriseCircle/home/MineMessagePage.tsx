import { BasePage } from '@app/components/base';
import { RefreshState } from '@app/components/lists';
import { globals } from '@app/services/globals';
import { dateText, MINUTES } from '@app/services/tools/days';
import { MessageSummaryCard } from '@app/view/message';
import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { circlePage } from '../widgets/circlePage';

type Message = ComponentProps<typeof MessageSummaryCard>['message'];

/** What the message centre has about the user's circles and topics. */
export class MineMessagePage extends BasePage<'enterpriseCircle'> {
  private userCode = globals.userInfo?.id ?? '';

  private messages = this.pagedRows<Message>({
    url: () => this.apis.getMyMessageByType,
    isBare: true,
    firstPage: 0,
    body: ({ pageIndex, last }) => ({
      pageIndex,
      userCode: this.userCode,
      ...(last && { createTime: dateText(last.createTime, MINUTES) }),
      mtype: 'DelvarineCircle',
    }),
    isLast: (_, page) => !page.length,
    keyOf: ({ code }) => code,
    failsWith: RefreshState.Error,
  });

  componentDidMount() {
    this.messages.reload();
  }

  private renderMessage = ({ item }: { item: Message }) => <MessageSummaryCard message={item} />;

  render() {
    return (
      <View style={circlePage}>
        {this.renderNavBar({ title: '我的消息', titleStyle: { fontWeight: 'bold' } })}
        {this.renderFlatList<Message>({
          ...this.messages.list,
          renderItem: this.renderMessage,
          errorMessage: '暂无消息',
        })}
        {this.renderLoading()}
      </View>
    );
  }
}
