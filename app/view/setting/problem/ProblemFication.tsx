import { BasePage } from '@app/components/base';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, View } from 'react-native';
import { QuestionRow } from './QuestionRow';
import type { FaqCategory } from './questions';

/** The questions of one kind. */
export class ProblemFication extends BasePage<'setting', { data: Omit<FaqCategory, 'image'> }> {
  render() {
    const { title, data } = this.props.data;
    return (
      <View style={styles.page}>
        {this.renderNavBar({ title })}
        <ScrollView style={{ flex: 1 }}>
          {data.map((question, at) => (
            <QuestionRow key={question.type} question={question} place={at + 1} />
          ))}
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.colorBgGray } });
