import { color } from '@app/services/theme';
import { dateText } from '@app/services/tools/days';
import { plainText } from '@app/services/tools/plainText';
import { StyleSheet, Text } from 'react-native';
import { CardFrame } from './CardFrame';
import { ListCard } from './CardPage';
import { CardRow, Line, rowStyles, WaitingRows } from './CardRows';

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
    const pin = sticky ? <Text style={[rowStyles.end, styles.accent]}>置顶</Text> : null;
    return (
      <CardRow key={at} onPress={this.opener('memorandumDetail', { ...memo, memorandumTitle: title })}>
        <Line main end={pin}>
          {title || '无标题'}
        </Line>
        <Text numberOfLines={2} style={[rowStyles.more, styles.faint]}>
          {plainText(content)}
        </Text>
        <Line style={styles.quiet}>{dateText(createTime, 'YYYY.MM.DD HH:mm')}</Line>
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

const styles = StyleSheet.create({
  accent: { color: color.primary },
  faint: { color: color.textLevel },
  quiet: { color: color.textSecondary },
});
