/*
 * Searches projects by name and shows them as a table whose request, columns and cells are all
 * supplied by the page using it. The search bar hands over the text and starts the search; the
 * answer is turned into rows, and pressing one reports the project and leaves the page.
 */
import { appStyles, color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { BaseComponent } from '../base';
import { DividerLine } from '../formRow/DividerLine';
import { FlatList } from '../kit/FlatList';
import { SearchBar } from './SearchBar';

/** The project of a form. */
export interface ProjectChoice {
  costCenter_ProjectName: string;
  costCenter_ProjectCode: string;
}

/**
 * P is a project as the service gives it, D the whole answer around it. The functions here
 * translate between them, so the component itself reads no field of either.
 */
interface ProjectSearchProps<P, D> {
  url: string;
  /** Gets the name as it may stand in an address. */
  bodyOf: (name: string) => Record<string, string>;
  projectsOf: (data: D | undefined) => readonly P[] | null | undefined;
  /** Titles, with their share of the width. */
  columns: Record<string, number>;
  cellsOf: (project: P) => readonly string[];
  choiceOf: (project: P) => ProjectChoice;
  /** In place of a list without a project. */
  renderEmpty?: () => ReactNode;
  callback: (project: ProjectChoice) => void;
}

interface State<P> {
  searchText: string;
  /** Absent until the first answer. */
  projects?: readonly P[];
}

/** The whole of a page that finds a project by its name, hands it back and closes. */
export class ProjectSearch<P, D = readonly P[] | null> extends BaseComponent<
  ProjectSearchProps<P, D>,
  State<P>
> {
  state: State<P> = { searchText: '' };

  /**
   * The text is encoded before bodyOf sees it, so "a b" arrives as "a%20b" and must not be encoded
   * again. The search bar has already refused a blank text.
   */
  private search = () => {
    const { url, bodyOf, projectsOf } = this.props;
    this.fetch<D>({
      url,
      body: bodyOf(encodeURIComponent(this.state.searchText)),
      kind: 'projects',
      loading: true,
      // An answer without projects becomes an empty list, not an absent one; that difference is
      // what lets render show the empty view.
      take: (data) => this.setState({ projects: projectsOf(data) ?? [] }),
    });
  };

  private choose(project: P) {
    // The project is handed over first, while this page is still open, and only then does the page
    // close.
    this.props.callback(this.props.choiceOf(project));
    this.router.jumpPop();
  }

  /**
   * Shares are matched to cells by position, so cellsOf must return its cells in the order of the
   * columns. Shares of 2 and 1 give the first cell two thirds of the width. Titles and projects
   * both pass through here, which keeps them aligned.
   */
  private renderCells(cells: readonly string[], color: string) {
    const shares = Object.values(this.props.columns);
    return (
      <>
        <View style={styles.row}>
          {cells.map((cell, at) => (
            <Text key={at} numberOfLines={2} style={[styles.cell, { flex: shares[at], color }]}>
              {cell}
            </Text>
          ))}
        </View>
        <DividerLine />
      </>
    );
  }

  private renderProject = ({ item }: { item: P }) => (
    <TouchableOpacity role="button" style={styles.ground} onPress={() => this.choose(item)}>
      {this.renderCells(this.props.cellsOf(item), color.textPrimary)}
    </TouchableOpacity>
  );

  /**
   * Before the first answer nothing stands below the bar; after it, either the table or
   * renderEmpty. The project code serves as the row key and so has to differ between the rows of
   * one answer.
   */
  render() {
    const { searchText, projects } = this.state;
    const { columns, choiceOf, renderEmpty } = this.props;
    return (
      <View style={appStyles.containerView}>
        <SearchBar
          isTop
          autoFocus
          placeholder="请输入要查询的项目"
          value={searchText}
          onChangeText={(text) => this.setState({ searchText: text })}
          onSearch={this.search}
        />
        {projects?.length ? (
          <FlatList
            data={projects}
            renderItem={this.renderProject}
            keyExtractor={(project) => choiceOf(project).costCenter_ProjectCode}
            ListHeaderComponent={this.renderCells(Object.keys(columns), color.textSecondary)}
            keyboardShouldPersistTaps="handled"
          />
        ) : (
          projects && renderEmpty?.()
        )}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center' },
  cell: { paddingHorizontal: 6, fontSize: 14, lineHeight: 20, textAlign: 'center' },
  ground: { backgroundColor: color.container },
});
