import { BasePage } from '@app/components/base';
import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { BackKey } from '@app/components/kit/backKey';
import { RichTextEditor, type RichTextHandle, withPictures, withReferences } from '@app/components/richText';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { isSignedIn } from '@app/services/session/userInfo';
import { color } from '@app/services/theme';
import { generalTools } from '@app/services/tools/generalTools';
import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MemorandumNote, WrittenNote } from './notes';
import { keepNote, latestOf, noteSaved, releaseNote, sendNote, type UnsentNote } from './unsent';

interface DetailParams extends Partial<MemorandumNote> {
  memorandumTitle?: string;
  /** Changes that did not reach the server, to go on with. */
  unsent?: UnsentNote;
  /** The server has answered a save or a deletion. */
  refresh?: () => void;
}

interface State {
  /** The phone has been asked for changes that are newer than the note of the page before. */
  isReady: boolean;
  title?: string;
  sticky?: boolean;
  empty: boolean;
  showToolbar: boolean;
}

/** Milliseconds between two copies of what is being written. */
const PAUSE = 400;
/** The note can be written on, left and deleted while they are on their way. */
const PICTURES = 'pictures';

/** One note. Leaving the page saves it; until the server has it, the phone keeps it. */
export class MemorandumDetail extends BasePage<'memorandum', DetailParams, State> {
  private opened: UnsentNote = this.props.unsent ?? {
    id: generalTools.GUID(),
    code: this.props.code,
    title: this.props.memorandumTitle,
    content: this.props.content ?? '',
    sticky: this.props.sticky,
  };
  /** The server lacks changes that were there when the page was opened. */
  private isUnsent = !!this.props.unsent;
  state: State = {
    isReady: !this.props.code,
    title: this.opened.title,
    sticky: this.opened.sticky,
    empty: true,
    showToolbar: false,
  };
  private editor = createRef<RichTextHandle>();
  /** As the editor gives an untouched text. */
  private firstHtml?: string;
  private copying?: ReturnType<typeof setTimeout>;
  /** What is on the page belongs to the server now, or to nobody. */
  private isLeft = false;

  componentDidMount() {
    const { code } = this.props;
    if (code) void this.findLatest(code);
    const { remove } = host.AppState.addEventListener('change', this.keepNow);
    this.life.endsWith(remove);
  }

  componentWillUnmount() {
    if (isSignedIn()) this.keepNow();
    clearTimeout(this.copying);
  }

  private async findLatest(code: string) {
    const arrived = this.life.wait();
    const latest = await latestOf(code, { ...this.opened, modifyTime: this.props.modifyTime });
    arrived();
    if (this.life.isOver) return;
    if (latest) {
      this.opened = { ...this.opened, ...latest.note };
      this.isUnsent = !latest.isSaved;
    }
    const { title, sticky } = this.opened;
    this.setState({ isReady: true, title, sticky });
  }

  private get written(): WrittenNote {
    const { code, content: before } = this.opened;
    const { title, sticky } = this.state;
    const html = this.editor.current?.getHtml() ?? '';
    // The editor may know less than another one that has written the text.
    const content = html === this.firstHtml ? before : withReferences(html, this.comApis.fileDownloadURL);
    return { code, title, content, sticky };
  }

  private get isChanged() {
    if (!this.editor.current) return false;
    if (this.isUnsent) return true;
    const { title, sticky } = this.state;
    const { title: titleBefore, sticky: stickyBefore } = this.opened;
    return (
      title !== titleBefore || sticky !== stickyBefore || this.editor.current.getHtml() !== this.firstHtml
    );
  }

  private keep = () => {
    clearTimeout(this.copying);
    this.copying = undefined;
    if (this.isChanged) keepNote({ ...this.written, id: this.opened.id });
    // The change was taken back.
    else releaseNote(this.opened.id);
  };

  /** The app may not come back from behind another one. */
  private keepNow = () => {
    if (this.copying) this.keep();
  };

  private changed = () => {
    if (!this.isLeft) this.copying ??= setTimeout(this.keep, PAUSE);
  };

  private onContent = (empty: boolean) => {
    if (empty !== this.state.empty) this.setState({ empty });
    if (this.firstHtml === undefined) this.firstHtml = this.editor.current?.getHtml();
    else this.changed();
  };

  private answered = () => {
    eventBus.emit('refreshMemorandum');
    this.props.refresh?.();
  };

  private simpleSave = async () => {
    const question = '图片正在上传，现在离开将不会保存到备忘录';
    if (this.life.isBusyWith(PICTURES) && !(await this.confirmed(question))) return;
    if (this.isLeft) return;
    if (this.isChanged) this.save();
    this.isLeft = true;
    this.router.jumpPop();
  };

  private save() {
    this.keep();
    const { id } = this.opened;
    const { written } = this;
    const sending = this.submit({
      url: this.apis.updateMemorandum,
      by: 'post',
      mayLackState: true,
      body: written,
      loading: false,
      accepted: () => {
        noteSaved(id, written);
        this.answered();
      },
      failText: '保存失败，内容已保留在备忘录列表中',
      failed: (text) => {
        this.toast(text, 3);
        this.answered();
      },
    });
    void sendNote(id, sending);
  }

  private askToDelete = async () => {
    if (await this.confirmed('删除后无法恢复', { title: '确认删除' })) this.confirmDelete();
  };

  private confirmDelete = () => {
    clearTimeout(this.copying);
    this.copying = undefined;
    this.isLeft = true;
    const { id, code } = this.opened;
    releaseNote(id);
    if (code) {
      void this.submit({
        url: this.apis.updateMemorandum,
        by: 'post',
        mayLackState: true,
        body: { code },
        loading: false,
        accepted: this.answered,
      });
    }
    this.router.jumpPop();
  };

  private _pickImageRes = async () => {
    if (this.life.isBusyWith(PICTURES)) return this.toast('图片正在上传，请稍候');
    globals.isVirtualBackground = true;
    const files = await host.ImageManager.launchImageLibrary({
      maxCount: 3,
      photoAlbumName: '',
      videoAlumName: '',
      isShowCamera: true,
      columnNumber: 4,
      IsChoose: 0,
    }).catch(() => []);
    if (!files.length) return;
    this.editor.current?.focus();
    void this.busily(() => this.insert(files.map(({ filePath }) => filePath)), {
      work: PICTURES,
      failed: () => this.toast('上传图片失败'),
    });
  };

  private async insert(paths: string[]) {
    const { fileUploadURL, fileDownloadURL } = this.comApis;
    const references = await host.NetworkingManager.uploadFiles({
      bucket: 'Office',
      urlString: fileUploadURL,
      files: paths.map((filePath) => ({ scale: 1, quality: 1, filePath })),
    });
    for (const reference of references) this.editor.current?.insertPicture(fileDownloadURL + reference);
  }

  private renderButtons() {
    const { sticky, showToolbar, title } = this.state;
    const isEmpty = this.state.empty && !title;
    const { image_rect, show_toolbar, being_sticky, remove_sticky, delete_valid, delete_invalid } =
      this.Images;
    const button = (picture: { source: any }, label: string, onPress: () => void, disabled = false) => ({
      source: picture.source,
      label,
      onPress,
      disabled,
      imageStyle: { width: 24, height: 24 },
    });
    return this.renderRightButton({
      images: [
        button(image_rect, '插入图片', this._pickImageRes),
        {
          ...button(show_toolbar, '列表工具', () => this.setState({ showToolbar: !showToolbar })),
          isForWriting: true,
        },
        {
          ...button(sticky ? remove_sticky : being_sticky, '置顶', () =>
            this.setState({ sticky: !sticky }, this.changed),
          ),
          isPressed: !!sticky,
        },
        button(isEmpty ? delete_invalid : delete_valid, '删除', this.askToDelete, isEmpty),
      ],
    });
  }

  render() {
    const { isReady, title = '', showToolbar } = this.state;
    return (
      <View style={styles.page}>
        <BackKey onPress={this.simpleSave} />
        {this.renderNavBar({
          leftButton: this.renderLeftButton({ onPress: this.simpleSave }),
          rightButton: this.renderButtons(),
        })}
        {isReady && (
          <>
            <AutoGrowTextInput
              autoFocus
              maxLength={60}
              placeholder="请输入标题"
              value={title}
              style={styles.title}
              onChangeText={(text) => this.setState({ title: text }, this.changed)}
            />
            <RichTextEditor
              ref={this.editor}
              initialHtml={withPictures(this.opened.content, this.comApis.fileDownloadURL)}
              hasToolbar={showToolbar}
              onChange={this.onContent}
            />
          </>
        )}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  title: {
    marginHorizontal: 16,
    marginVertical: 12,
    maxHeight: 120,
    fontSize: 20,
    lineHeight: 28,
    fontWeight: 'bold',
  },
  page: { flex: 1, backgroundColor: color.container },
});
