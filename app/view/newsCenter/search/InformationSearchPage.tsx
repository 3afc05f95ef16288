import { BasePage, tracked } from '@app/components/base';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { Image } from '@app/components/kit/Image';
import { SearchBar } from '@app/components/searchBar';
import { toQueryString } from '@app/services/request/query';
import type { VoiceCommand } from '@app/services/sceneRouter/types';
import { trackEventNames } from '@app/services/strings';
import { appStyles, color } from '@app/services/theme';
import { ActivityIndicator, ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { categories, type FoundSection, sectionsOf } from './categories';
import { type BrowsingHistory, forgetAll, forgetWord, readHistory, recordWord } from './history';
import { FIRST, SearchResultSection } from './SearchResultSection';

interface State {
  text: string;
  /** What is searched for; from the first time on the page shows results. */
  wanted?: string;
  history: BrowsingHistory;
  /** Undefined until the server has answered; null when it has not. */
  companies?: string[] | null;
}

/** Searches everything that the group publishes, by a word or by company. */
class InformationSearch extends BasePage<'newsCenter', { vcData?: VoiceCommand }, State> {
  state: State = { text: '', history: [] };
  private texts = this.config.Information;
  /** What the results on show were found with. */
  private keyWord = '';

  private found = this.loaded<FoundSection[]>({
    url: () => `${this.apis.urlNewsSearch}?${toQueryString({ count: FIRST, keyword: this.state.wanted })}`,
    read: (answer) => sectionsOf(answer).filter(({ name, data }) => categories[name] && data.length),
    arrived: () => {
      this.keyWord = this.state.wanted ?? '';
    },
  });

  componentDidMount() {
    this.life.endsWith(afterInteractions(this.begin).cancel);
  }

  private begin = () => {
    this.loadCompanies();
    void this.showHistory();
    const spoken = this.props.vcData?.assistantParam?.data?.keyword?.normValue;
    if (spoken) this.search(spoken);
  };

  private loadCompanies = () => {
    this.setState({ companies: undefined });
    this.fetch<string[]>({
      url: this.apis.urlGetCompany,
      take: (answer) => {
        const companies = Array.isArray(answer) ? answer : [];
        this.setState({ companies: companies.filter((company) => typeof company === 'string') });
      },
      failed: () => this.setState({ companies: null }),
    });
  };

  private showHistory = async () => {
    const history = await readHistory();
    if (!this.life.isOver) this.setState({ history });
  };

  private search = (text: string) => {
    if (!text.trim()) return this.toast(this.texts.missKeyWord);
    void recordWord(text);
    this.setState({ text, wanted: text }, this.found.load);
  };

  private forget = async (record: string) => {
    await forgetWord(record);
    await this.showHistory();
  };

  private clearHistory = () => {
    this.setState({ history: [] });
    void forgetAll();
  };

  private showMore = (typeName: string) => {
    const { keyWord: keyword } = this;
    this.router.jumpToPage('informationSearchMore', { params: { keyword }, title: keyword, typeName });
  };

  private renderCompanies() {
    const { companies } = this.state;
    if (companies === undefined) return <ActivityIndicator size="small" style={styles.busy} />;
    if (companies === null) {
      return (
        <TouchableOpacity role="button" style={styles.again} onPress={this.loadCompanies}>
          <Text style={styles.againText}>点击重新加载</Text>
        </TouchableOpacity>
      );
    }
    return (
      <View style={styles.companies}>
        {companies.map((company) => (
          <TouchableOpacity
            key={company}
            role="button"
            style={styles.company}
            onPress={() => this.router.jumpToPage('informationSearchResult', { company, title: company })}
          >
            <Text numberOfLines={1} style={styles.companyName}>
              {company}
            </Text>
          </TouchableOpacity>
        ))}
      </View>
    );
  }

  private renderWord = ({ record }: { record: string }) => {
    return (
      <View key={record} style={styles.word}>
        <TouchableOpacity role="button" style={styles.record} onPress={() => this.search(record)}>
          <Text numberOfLines={1} style={styles.recordText}>
            {record}
          </Text>
        </TouchableOpacity>
        <TouchableOpacity
          role="button"
          aria-label={`删除${record}`}
          style={styles.delete}
          onPress={() => this.forget(record)}
        >
          <Image source={this.Images.informationSearch_delet.source} style={styles.fork} />
        </TouchableOpacity>
      </View>
    );
  };

  private renderChoices() {
    return (
      <ScrollView keyboardShouldPersistTaps="handled" style={{ flex: 1 }}>
        <Text style={[styles.heading, styles.headingText]}>{this.texts.filtrate}</Text>
        {this.renderCompanies()}
        <View style={styles.heading}>
          <Text style={styles.headingText}>{this.texts.browsingHistory}</Text>
          <TouchableOpacity
            role="button"
            aria-label="清空历史记录"
            style={styles.delete}
            onPress={this.clearHistory}
          >
            <Image source={this.Images.informationSearch_delet_all.source} style={styles.bin} />
          </TouchableOpacity>
        </View>
        {this.state.history.map(this.renderWord)}
      </ScrollView>
    );
  }

  render() {
    const { text, wanted } = this.state;
    return (
      <View style={this.styles.containerView}>
        <SearchBar
          isTop
          autoFocus
          placeholder="请输入搜索内容"
          btnContent="搜索"
          value={text}
          onChangeText={(typed) => this.setState({ text: typed })}
          onSearch={() => this.search(this.state.text)}
        />
        {wanted === undefined
          ? this.renderChoices()
          : this.found.render((sections) => (
              <SearchResultSection
                data={sections}
                keyWord={this.keyWord}
                isLoading={this.found.isAsking}
                onRefresh={this.found.refresh}
                onMore={this.showMore}
              />
            ))}
        {this.renderLoading()}
      </View>
    );
  }
}

export const InformationSearchPage = tracked(trackEventNames.Track_InformationSearch, InformationSearch);

const styles = StyleSheet.create({
  heading: {
    minHeight: 48,
    paddingLeft: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  headingText: { fontSize: 15, lineHeight: 48, fontWeight: '600', color: color.textPrimary },
  busy: { height: 36 },
  again: { minHeight: 36, paddingHorizontal: 16, justifyContent: 'center' },
  againText: { fontSize: 14, color: color.primary },
  companies: { paddingHorizontal: 16, flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  company: {
    maxWidth: '100%',
    minHeight: 36,
    paddingHorizontal: 14,
    justifyContent: 'center',
    borderWidth: appStyles.cssSize.minSize,
    borderColor: color.colorTabLine,
    borderRadius: 4,
    backgroundColor: color.container,
  },
  companyName: { fontSize: 14, color: color.textPrimary },
  word: {
    flexDirection: 'row',
    backgroundColor: color.container,
    borderTopWidth: appStyles.cssSize.minSize,
    borderTopColor: color.divider,
  },
  record: { flex: 1, minHeight: 48, paddingLeft: 16, justifyContent: 'center' },
  recordText: { fontSize: 15, color: color.textPrimary },
  delete: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  fork: { width: 14, height: 14, resizeMode: 'contain' },
  bin: { width: 18, height: 18, resizeMode: 'contain' },
});
