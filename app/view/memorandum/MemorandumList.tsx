import { BasePage, tracked } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { SwipeRow } from '@app/components/kit/SwipeRow';
import { MainButton } from '@app/components/widgets/MainButton';
import { MemorandumApi } from '@app/services/api/MemorandumApi';
import { eventBus } from '@app/services/events';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { NoteRow } from './NoteRow';
import type { MemorandumNote } from './notes';
import { isUnderway, releaseNote, releaseSaved, type UnsentNote, unsentNotes } from './unsent';

interface State {
  unsent: readonly UnsentNote[];
}

/** The user's notes. It is a page, and a main tab for those who have chosen it. */
class ListPage extends BasePage<'memorandum' | 'main', {}, State> {
  state: State = { unsent: [] };

  private notes = this.pagedRows<MemorandumNote>({
    url: () => MemorandumApi.getMemorandum,
    pageSize: 10,
    // The server counts notes, not pages.
    body: ({ pageIndex, pageSize }) => ({ pageIndex: (pageIndex - 1) * pageSize, pageSize }),
    isLast: (_, page) => !page.length,
    keyOf: ({ code }) => code,
    arrived: (_, notes) => void releaseSaved(notes),
  });

  componentDidMount() {
    void this.manageIntegralData('memorandum');
    this.notes.reload();
    this.showUnsent();
    this.hear('unsentNotesChanged', this.showUnsent);
    // Also a note that was opened elsewhere: from a search, or from the card on the work tab.
    this.hear('refreshMemorandum', this.notes.reload);
  }

  private showUnsent = () => {
    void unsentNotes().then((unsent) => this.life.isOver || this.setState({ unsent }));
  };

  private open = (note: MemorandumNote) =>
    this.router.jumpToPage('memorandumDetail', { ...note, memorandumTitle: note.title });

  private create = () => this.router.jumpToPage('memorandumDetail');

  private goOn = async ({ id }: UnsentNote) => {
    // Another tab may have saved it since.
    const unsent = (await unsentNotes()).find((note) => note.id === id);
    if (!unsent) this.showUnsent();
    else if (isUnderway(unsent)) this.toast('正在保存，请稍候');
    else this.router.jumpToPage('memorandumDetail', { unsent });
  };

  private remove = (note: MemorandumNote) => {
    const { code } = note;
    void this.submit({
      url: MemorandumApi.updateMemorandum,
      by: 'post',
      mayLackState: true,
      body: { code },
      accepted: () => {
        const unsent = this.state.unsent.find((note) => note.code === code);
        if (unsent) releaseNote(unsent.id);
        eventBus.emit('refreshMemorandum');
      },
      done: () => this.notes.change((notes) => notes.filter((note) => note.code !== code)),
      via: this.notes.removing(note),
    });
  };

  private renderTrash = (note: MemorandumNote) => (
    <TouchableOpacity role="button" style={styles.trash} onPress={() => this.remove(note)}>
      <Image source={this.Images.delete_oval.source} style={styles.trashIcon} />
      <Text style={styles.light}>删除</Text>
    </TouchableOpacity>
  );

  private renderNote = ({ item }: { item: MemorandumNote }) => (
    <SwipeRow rightOpenValue={-70} hidden={this.renderTrash(item)}>
      <NoteRow note={item} untitled="无标题" onPress={this.open} />
    </SwipeRow>
  );

  private renderUnsent = (note: UnsentNote) => (
    <TouchableOpacity key={note.id} role="button" style={styles.unsent} onPress={() => this.goOn(note)}>
      <Text numberOfLines={1} style={styles.text}>
        {note.title || '无标题'}
      </Text>
      <Text style={styles.link}>{isUnderway(note) ? '正在保存' : '未保存，点击继续'}</Text>
    </TouchableOpacity>
  );

  render() {
    return (
      <View style={styles.page}>
        {this.renderNavBar({
          title: '备忘录',
          // A main tab has nothing to go back to.
          leftButton: this.renderLeftButton({ hideArrow: this.scene.moduleName === 'main' }),
          rightButton: this.renderRightButton({
            title: '搜索',
            onPress: () => this.router.jumpToPage('memorandumSearch'),
          }),
        })}
        {this.state.unsent.map(this.renderUnsent)}
        {this.renderFlatList<MemorandumNote>({
          ...this.notes.list,
          renderItem: this.renderNote,
          ...(this.notes.isComplete && { renderFooter: () => <View style={styles.end} /> }),
        })}
        <MainButton isBar title="新建" onPress={this.create} />
        {this.renderLoading()}
      </View>
    );
  }
}

export const MemorandumList = tracked(trackEventNames.Track_Memorandum, ListPage);

const styles = StyleSheet.create({
  trash: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    backgroundColor: color.addressBookText1,
  },
  trashIcon: { width: 22, height: 22, resizeMode: 'contain' },
  unsent: {
    minHeight: 44,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    backgroundColor: color.colorBlueLight,
  },
  end: { height: 10 },
  light: { fontSize: 13, color: color.textPureWhite },
  text: { flex: 1, fontSize: 14, color: color.textPrimary },
  link: { fontSize: 13, color: color.primary },
  page: { flex: 1, backgroundColor: color.colorBgGray },
});
