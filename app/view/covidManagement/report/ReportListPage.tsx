import { PullScrollView } from '@app/components/kit/PullScrollView';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { CustomTemplateEntry } from '../records';
import { ReportPage } from './ReportPage';

/** Which report the user files today: with a single one that is no question, and the form takes the page's place. */
export class ReportListPage extends ReportPage<{ cast?: () => void }> {
  private templates = this.loaded<CustomTemplateEntry[]>({
    url: () => this.apis.getCastTemplateList,
    body: () => ({ flag: 0 }),
    failText: '请求错误',
    read: (data) => (Array.isArray(data) ? data : this.closeWith('数据错误')),
    arrived: (entries) => {
      const { cast } = this.props;
      const [only] = entries;
      if (!only) this.router.replace('covidQuestionnaire', { cast, tid: '1', isGroup: true });
      else if (entries.length === 1)
        this.router.replace('covidQuestionnaire', { cast, tid: only.templteID, isGroup: false });
    },
  });

  componentDidMount() {
    this.templates.load();
  }

  private renderEntry = ({ templteID, creatorName, endTime = '' }: CustomTemplateEntry) => (
    <TouchableOpacity
      key={templteID}
      role="button"
      style={styles.card}
      onPress={() =>
        this.router.jumpToPage('covidQuestionnaire', {
          cast: this.props.cast,
          tid: templteID,
          isGroup: false,
        })
      }
    >
      <View style={styles.words}>
        <Text style={styles.creator}>{words`创建人： ${creatorName}`}</Text>
        <Text style={styles.end}>{words`截止时间： ${endTime.replace('T', ' ').slice(0, 16)}`}</Text>
      </View>
      <Text style={styles.fill}>去填写</Text>
    </TouchableOpacity>
  );

  render() {
    return this.renderReport(
      this.templates.render(
        (entries) => entries.length > 1 && <PullScrollView>{entries.map(this.renderEntry)}</PullScrollView>,
      ),
    );
  }
}

const styles = StyleSheet.create({
  card: {
    marginTop: 12,
    marginHorizontal: 16,
    padding: 16,
    borderRadius: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    backgroundColor: color.container,
  },
  words: { flex: 1, minWidth: 0, gap: 6 },
  creator: { fontSize: 16, lineHeight: 22, color: color.textPrimary },
  end: { fontSize: 13, lineHeight: 18, color: color.textSecondary },
  fill: { fontSize: 15, color: color.primary },
});
