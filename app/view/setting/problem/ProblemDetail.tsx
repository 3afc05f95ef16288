import { BasePage } from '@app/components/base';
import { pictureNamed } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { type AnswerBlock, answerOf } from './answers';
import type { FaqQuestion } from './questions';

/** The answer to one question. */
export class ProblemDetail extends BasePage<'setting', { data: FaqQuestion }> {
  private changePassword = () => this.router.jumpToPage('changePassword', { scenes: 'about' });

  private renderBlock = ({ kind, text }: AnswerBlock, at: number) => {
    if (kind === 'picture')
      return (
        <Image
          key={at}
          source={pictureNamed(text)!}
          resizeMode={text === 'commonProblem_infos' ? 'center' : 'contain'}
          style={styles.picture}
        />
      );
    return (
      <Text key={at} style={[styles.text, kind !== 'link' && kind !== 'text' && styles[kind]]}>
        {kind === 'link' && (
          <Text role="link" style={styles.link} onPress={this.changePassword}>
            【点击此处】
          </Text>
        )}
        {text}
      </Text>
    );
  };

  render() {
    const { type, title } = this.props.data;
    const blocks = answerOf(type);
    return (
      <View style={styles.page}>
        {this.renderNavBar({ title: '问题详情' })}
        {blocks.length > 0 && (
          <ScrollView style={{ flex: 1 }} contentContainerStyle={styles.body}>
            <Text role="heading" style={styles.heading}>
              {title}
            </Text>
            {blocks.map(this.renderBlock)}
          </ScrollView>
        )}
      </View>
    );
  }
}

const strong = { fontWeight: 'bold', color: color.textPrimary } as const;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.container },
  body: { padding: 16, paddingBottom: 40, gap: 8 },
  heading: { ...strong, marginBottom: 4, fontSize: 17, lineHeight: 25 },
  text: { fontSize: 14, lineHeight: 20, color: color.textSecondary },
  question: { ...strong, marginTop: 4 },
  label: { ...strong, marginTop: 4, fontSize: 15 },
  bold: { ...strong, marginTop: 8 },
  rule: { marginLeft: 10 },
  link: { color: color.primary },
  picture: { width: 300, height: 500, marginTop: 8, alignSelf: 'center' },
});
