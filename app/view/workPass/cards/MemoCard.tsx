import { appStyles } from '@app/services/theme';
import { dateText } from '@app/services/tools/days';
import { Text } from 'react-native';
import { CardFrame } from './CardFrame';
import { ListCard } from './CardPage';
import { CardRow, Line, rowStyles, WaitingRows } from './CardRows';
import { plainText } from './texts';

interface Memo {
  title?: string;
  content?: string;
  sticky?: boolean;
  createTime?: string;
}

export class MemoCard extends ListCard<Memo> {
  reloadsOn = ['refreshMemorandum'] as const;

  load() {
    this.ask(this.apis.getMemorandum, { pageIndex: 0, pageSize: 2 }, this.take);
  }

  private renderMemo = (memo: Memo, at: number) => {
    const { title, content, sticky, createTime } = memo;
    const { color } = appStyles;
    const pin = sticky ? <Text style={[rowStyles.end, { color: color.primary }]}>置顶</Text> : null;
    return (
      <CardRow key={at} onPress={this.opener('memorandumDetail', { ...memo, memorandumTitle: title })}>
        <Line main end={pin}>
          {title || '无标题'}
        </Line>
        <Text numberOfLines={2} style={[rowStyles.more, { color: color.textLevel }]}>
          {plainText(content)}
        </Text>
        <Line style={{ color: color.textSecondary }}>{dateText(createTime, 'YYYY.MM.DD HH:mm')}</Line>
      </CardRow>
    );
  };

  render() {
    return (
      <CardFrame
        title="备忘录"
        onMore={this.opener('memorandum', { typePage: 1 })}
        action={{ title: '新建备忘录', onPress: this.opener('memorandumDetail', { tabIndex: 0 }) }}
      >
        {this.state.data?.map(this.renderMemo) ?? <WaitingRows />}
      </CardFrame>
    );
  }
}
