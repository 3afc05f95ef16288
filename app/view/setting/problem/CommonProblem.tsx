import { BasePage, tracked } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { BottomSpace } from '@app/components/widgets/BottomSpace';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { QuestionRow } from './QuestionRow';
import { type FaqCategory, problemEntryList, problemList } from './questions';

interface Params {
  /** For those who cannot sign in: ways to customer service. */
  ShowButton?: boolean;
}

/** Answers to what many ask. */
class ProblemHome extends BasePage<'setting', Params> {
  private renderCategory = ({ type, title, image, data }: FaqCategory) => (
    <TouchableOpacity
      key={type}
      role="button"
      style={styles.cell}
      onPress={() => this.router.jumpToPage('problemFication', { data: { type, title, data } })}
    >
      <Image source={image.source} style={styles.icon} />
      <Text style={styles.name}>{title}</Text>
    </TouchableOpacity>
  );

  private renderWay = (title: string, scene: string) => (
    <TouchableOpacity role="button" style={styles.way} onPress={() => this.router.jumpToPage(scene)}>
      <Text style={styles.wayText}>{title}</Text>
    </TouchableOpacity>
  );

  render() {
    const { TabMine } = this.strings;
    return (
      <View style={styles.page}>
        {this.renderNavBar({ title: TabMine.commonProblem })}
        <ScrollView style={{ flex: 1 }} contentContainerStyle={styles.body}>
          {problemList.map((question) => (
            <QuestionRow key={question.type} question={question} />
          ))}
          <View style={styles.categories}>
            <Text role="heading" style={styles.heading}>
              问题分类
            </Text>
            <DividerLine />
            <View style={styles.grid}>{problemEntryList.map(this.renderCategory)}</View>
          </View>
        </ScrollView>
        {this.props.ShowButton === true && (
          <View style={styles.ground}>
            <DividerLine />
            <View style={styles.ways}>
              {this.renderWay(TabMine.service, 'service')}
              <View style={styles.between} />
              {this.renderWay(TabMine.feedBack, 'feedBackIndex')}
            </View>
            <BottomSpace />
          </View>
        )}
      </View>
    );
  }
}

export const CommonProblem = tracked(trackEventNames.Track_CommonProblem, ProblemHome);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.colorBgGray },
  body: { paddingBottom: 30 },
  ground: { backgroundColor: color.container },
  categories: { marginTop: 10, backgroundColor: color.container },
  heading: {
    paddingHorizontal: 16,
    fontSize: 15,
    lineHeight: 44,
    fontWeight: 'bold',
    color: color.textPrimary,
  },
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingVertical: 8 },
  cell: { width: '33.33%', minHeight: 88, alignItems: 'center', justifyContent: 'center', gap: 8 },
  icon: { width: 30, height: 30 },
  name: { fontSize: 13, lineHeight: 18, color: color.textPrimary },
  ways: { flexDirection: 'row', alignItems: 'center' },
  way: { flex: 1, minHeight: 48, alignItems: 'center', justifyContent: 'center' },
  wayText: { fontSize: 16, color: color.primary },
  between: { width: 1, height: 20, backgroundColor: color.divider },
});
