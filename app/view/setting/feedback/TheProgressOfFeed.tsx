import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Foldable } from '@app/components/kit/Foldable';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { dayOf, type FeedbackListItem } from './records';

type Block = 'isProblemOpen' | 'isStateOpen';

/** How far customer service is with one problem. */
export class TheProgressOfFeed extends BasePage<
  'setting',
  { data: FeedbackListItem },
  Record<Block, boolean>
> {
  state = { isProblemOpen: false, isStateOpen: false };

  private renderBlock(block: Block, title: string, content: ReactNode) {
    const isOpen = this.state[block];
    const { zhankai, shouqi } = this.Images;
    return (
      <View style={styles.block}>
        <TouchableOpacity
          role="button"
          aria-expanded={isOpen}
          style={styles.head}
          onPress={() => this.setState((state) => ({ ...state, [block]: !isOpen }))}
        >
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          <Image source={(isOpen ? shouqi : zhankai).source} style={styles.fold} />
        </TouchableOpacity>
        {!isOpen && <DividerLine />}
        <Foldable isOpen={isOpen} duration={150}>
          <View style={styles.content}>{content}</View>
        </Foldable>
      </View>
    );
  }

  private renderStep = (name: string, text: string) => (
    <View style={styles.step}>
      <Image source={this.Images.jindu.source} style={styles.mark} />
      <Text style={styles.strong}>{name}</Text>
      <Text style={[styles.text, styles.rest]}>{text}</Text>
    </View>
  );

  render() {
    const { content, dateTime, isReply, replyContent, replyDateTime } = this.props.data;
    const { TabMine: strings } = this.strings;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: strings.serviceDetail })}
        <ScrollView style={{ flex: 1 }}>
          {this.renderBlock(
            'isProblemOpen',
            words`${strings.problem} ${content}`,
            <>
              <Text style={styles.strong}>{strings.problemInfo}</Text>
              <Text style={styles.text}>{content}</Text>
            </>,
          )}
          {this.renderBlock(
            'isStateOpen',
            `${strings.curState}${isReply ? strings.completed : strings.queuing}`,
            <>
              {this.renderStep(
                strings.serviceAccept,
                isReply ? dayOf(replyDateTime) : strings.waitServiceAccept,
              )}
              {this.renderStep(strings.submitProblem, dayOf(dateTime))}
            </>,
          )}
          <View style={[styles.block, styles.last]}>
            <Text style={styles.title}>{strings.customerReply}</Text>
            <View style={styles.reply}>
              <Text style={styles.quiet}>
                {isReply ? `回复于  ${dayOf(replyDateTime)}` : strings.systemReply}
              </Text>
              {replyContent && <Text style={[styles.text, styles.asTyped]}>{`    ${replyContent}`}</Text>}
            </View>
          </View>
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  block: { paddingHorizontal: 16, backgroundColor: color.container },
  last: { paddingTop: 14, paddingBottom: 20, gap: 12 },
  head: { minHeight: 50, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontSize: 15, lineHeight: 22, color: color.textPrimary },
  fold: { width: 25, height: 25, marginLeft: 8 },
  content: { paddingBottom: 14, gap: 8 },
  strong: { fontSize: 14, lineHeight: 20, fontWeight: 'bold', color: color.textPrimary },
  text: { fontSize: 14, lineHeight: 21, color: color.textPrimary },
  step: { flexDirection: 'row', gap: 8 },
  mark: { width: 16, height: 16, marginTop: 2, resizeMode: 'contain' },
  rest: { flex: 1 },
  reply: { minHeight: 120, padding: 12, gap: 8, borderWidth: 1, borderRadius: 4, borderColor: color.divider },
  quiet: { fontSize: 13, lineHeight: 20, color: color.textSecondary, whiteSpace: 'pre-wrap' },
  asTyped: { whiteSpace: 'pre-wrap' },
});
