import type { Colleague } from '@app/components/addressBook/ContactRow';
import { BasePage } from '@app/components/base';
import { RefreshState } from '@app/components/lists';
import { keyOf } from '@app/services/personSelection';
import { color } from '@app/services/theme';
import { nameOf } from '@app/services/tools/plainName';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { OrgTreeRow } from './OrgTreeRow';

/** Organisations from the first one that was opened down to the one on show. */
export type Trail = readonly Colleague[];

interface LevelState {
  entries: readonly Colleague[];
  levelNavigation: Trail;
}

/** One level of the organisation: what lies below it, and its persons. */
export abstract class LevelPage<P = {}> extends BasePage<'tabAddressBook', P, LevelState> {
  state: LevelState = { entries: [], levelNavigation: [] };
  /** Stands at all persons in place of their own departments. */
  protected department?: string;

  protected abstract questionFor(trail: Trail): { url: string; body?: { parentid: string } };
  protected abstract renderHead(): ReactNode;
  /** A level has arrived, or failed to. */
  protected ended(_isLoaded: boolean) {}

  componentDidMount() {
    this.listView?.startHeaderRefreshing();
  }

  /** The trail follows the answer: a second tap on a row does not lead down twice. */
  protected load(trail: Trail, loading = false) {
    const show = (entries: LevelState['entries']) => {
      if (trail !== this.state.levelNavigation) this.scrollToTop();
      this.setState({ entries, levelNavigation: trail });
    };
    this.fetch<LevelState['entries']>({
      ...this.questionFor(trail),
      kind: this,
      loading,
      take: (entries) => {
        show(entries ?? []);
        this.listView?.endRefreshing(RefreshState.NoMoreData);
        this.ended(true);
      },
      failed: (text, { isTold }) => {
        show([]);
        this.listView?.endRefreshing(RefreshState.Error);
        if (isTold) this.toast(text);
        else this.ended(false);
      },
    });
  }

  private reload = () => this.load(this.state.levelNavigation);

  private scrollToTop() {
    this.listView?.onGetRefs()?.scrollToOffset({ offset: 0, animated: false });
  }

  protected openOrganization: (organization: Colleague) => void = (data) =>
    this.router.jumpToPage('addressBookTree', { title: nameOf(data), parentId: keyOf(data), data });

  protected renderSearchButton() {
    const onPress = () => this.router.jumpToPage('addressBookSearch');
    return this.renderRightButton({ images: [{ source: this.Images.icon_navBtn.nav_search, onPress }] });
  }

  private renderEntry = ({ item }: { item: Colleague }) => (
    <OrgTreeRow item={item} title={this.department} callLevel={this.openOrganization} />
  );

  render() {
    return (
      <View style={[this.styles.containerView, styles.ground]}>
        {this.renderHead()}
        {this.renderFlatList<Colleague>({
          data: this.state.entries,
          renderItem: this.renderEntry,
          onHeaderRefresh: this.reload,
          hideFooter: true,
          usualRowHeight: 65,
        })}
        {this.renderWaterMark()}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  ground: { backgroundColor: color.container },
});
