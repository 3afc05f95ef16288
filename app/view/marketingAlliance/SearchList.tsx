import { BasePage } from '@app/components/base';
import { SearchBar } from '@app/components/searchBar';
import { StyleSheet, View } from 'react-native';
import { type AcademyArticleSummary, type AcademyPage, isLastPage } from './academy';
import { HeadArticle, LineArticle, WholeArticle } from './feed/ArticleParts';

const PAGE = 10;
/** So many results look like one group of articles. */
const BLOCK = 5;

interface AcademySearchRowProps {
  Data: AcademyArticleSummary;
  /** From 0. */
  rowID: number;
  /** How many results are shown. */
  dataLength: number;
}

function AcademySearchRow({ Data, rowID, dataLength }: AcademySearchRowProps) {
  const part = { article: Data, pageTitle: '营销联盟' };
  const isLast = rowID === dataLength - 1;
  if (rowID % BLOCK === 0)
    return (
      <View style={styles.block}>{isLast ? <WholeArticle {...part} /> : <HeadArticle {...part} />}</View>
    );
  return <LineArticle {...part} isLast={isLast || rowID % BLOCK === BLOCK - 1} />;
}

/** Finds articles by a word. */
export class SearchList extends BasePage<'marketingAlliance', {}, { keyWord: string }> {
  state = { keyWord: '' };

  private results = this.pagedRows<AcademyArticleSummary, AcademyPage<AcademyArticleSummary> | undefined>({
    url: () => this.apis.urlForAnnounceSearch,
    wanted: () => ({ keyword: encodeURIComponent(this.state.keyWord) }),
    pageSize: PAGE,
    isLast: (page, _, { pageIndex }) => !page || isLastPage(page, pageIndex, PAGE),
    arrived: (page) => page || this.toast('请输入关键字'),
    failed: (refusal) => this.toast(refusal.textOr(this.config.alertRequestFail)),
  });

  private _startSearchKeyword = () => this.results.restart();

  render() {
    const { rows } = this.results;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ hideBar: true })}
        <SearchBar
          autoFocus
          placeholder="请输入关键字"
          value={this.state.keyWord}
          onChangeText={(keyWord) => this.setState({ keyWord })}
          onSearch={this._startSearchKeyword}
        />
        {this.renderFlatList<AcademyArticleSummary>({
          ...this.results.list,
          renderItem: ({ item, index }) => (
            <AcademySearchRow Data={item} rowID={index} dataLength={rows.length} />
          ),
        })}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({ block: { paddingTop: 12 } });
