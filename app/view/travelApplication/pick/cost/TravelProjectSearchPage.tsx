import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { FlatList } from '@app/components/kit/FlatList';
import { EmptyDataView } from '@app/components/lists';
import { SearchBar } from '@app/components/searchBar';
import { appStyles } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { ProjectChoice } from '../records';

interface TravelProjectEntry {
  cityName: string;
  businessModelName: string;
  name: string;
  code: string;
}

interface State {
  searchText: string;
  /** Absent until the first answer. */
  data?: TravelProjectEntry[] | null;
}

/** The project that a trip serves. */
export class TravelProjectSearchPage extends BasePage<
  'travelApplication',
  { callback: (project: ProjectChoice) => void },
  State
> {
  state: State = { searchText: '' };

  private search = () =>
    this.fetch<TravelProjectEntry[] | null>({
      url: this.apis.urlGetProjectUnit,
      body: { cnName: encodeURIComponent(this.state.searchText) },
      loading: true,
      take: (data) => this.setState({ data }),
    });

  private choose({ name, code }: TravelProjectEntry) {
    this.props.callback({ costCenter_ProjectName: name, costCenter_ProjectCode: code });
    this.router.jumpPop();
  }

  private renderCells(cells: string[], color: string) {
    return (
      <>
        <View style={styles.row}>
          {cells.map((cell, at) => (
            <Text key={at} numberOfLines={2} style={[styles.cell, { color }]}>
              {cell}
            </Text>
          ))}
        </View>
        <DividerLine />
      </>
    );
  }

  private renderProject = ({ item }: { item: TravelProjectEntry }) => (
    <TouchableOpacity
      style={{ backgroundColor: appStyles.color.container }}
      onPress={() => this.choose(item)}
    >
      {this.renderCells([item.cityName, item.businessModelName, item.name], appStyles.color.textPrimary)}
    </TouchableOpacity>
  );

  render() {
    const { searchText, data } = this.state;
    return (
      <View style={this.styles.containerView}>
        <SearchBar
          isTop
          autoFocus
          placeholder="请输入要查询的项目"
          btnContent="搜索"
          value={searchText}
          onChangeText={(text) => this.setState({ searchText: text })}
          onSearch={this.search}
        />
        {data?.length ? (
          <FlatList
            data={data}
            renderItem={this.renderProject}
            keyExtractor={({ code }) => code}
            ListHeaderComponent={this.renderCells(
              ['城市', '商业模式', '项目名称'],
              appStyles.color.textSecondary,
            )}
            keyboardShouldPersistTaps="handled"
          />
        ) : (
          data && <EmptyDataView />
        )}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center' },
  cell: { flex: 1, paddingHorizontal: 6, fontSize: 14, lineHeight: 20, textAlign: 'center' },
});
