import { BasePage } from '@app/components/base';
import { BackKey } from '@app/components/kit/backKey';
import { GrowingInput } from '@app/components/kit/GrowingInput';
import { RichTextEditor, type RichTextHandle, withPictures, withReferences } from '@app/components/richText';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { generalTools } from '@app/services/tools/generalTools';
import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MemorandumNote, WrittenNote } from './notes';
import { keepNote, releaseNote, sendNote, type UnsentNote } from './unsent';

interface DetailParams extends Partial<MemorandumNote> {
  memorandumTitle?: string;
  /** Changes that did not reach the server, to go on with. */
  unsent?: UnsentNote;
  /** The server has answered a save or a deletion. */
  refresh?: () => void;
}

interface State {
  title?: string;
  sticky?: boolean;
  empty: boolean;
  showToolbar: boolean;
}

/** Milliseconds between two copies of what is being written. */
const PAUSE = 400;

/** One note. Leaving the page saves it; until the server has it, the phone keeps it. */
export class MemorandumDetail extends BasePage<'memorandum', DetailParams, State> {
  private opened = this.props.unsent ?? {
    id: generalTools.GUID(),
    code: this.props.code,
    title: this.props.memorandumTitle,
    content: this.props.content ?? '',
    sticky: this.props.sticky,
  };
  state: State = {
    title: this.opened.title,
    sticky: this.opened.sticky,
    empty: true,
    showToolbar: false,
  };
  private editor = createRef<RichTextHandle>();
  /** As the editor gives an untouched text. */
  private firstHtml?: string;
  private copying?: ReturnType<typeof setTimeout>;
  private uploading?: Promise<unknown>;

  componentDidMount() {
    this.life.endsWith(() => clearTimeout(this.copying));
  }

  private get written(): WrittenNote {
    const { fileDownloadURL } = this.comApis;
    const content = withReferences(this.editor.current?.getHtml() ?? '', fileDownloadURL);
    return { code: this.opened.code, title: this.state.title, content, sticky: this.state.sticky };
  }

  private get isChanged() {
    if (this.props.unsent) return true;
    const { title, sticky } = this.state;
    const { title: titleBefore, sticky: stickyBefore } = this.opened;
    return (
      title !== titleBefore || sticky !== stickyBefore || this.editor.current?.getHtml() !== this.firstHtml
    );
  }

  private keep = () => {
    clearTimeout(this.copying);
    this.copying = undefined;
    if (this.isChanged) keepNote({ ...this.written, id: this.opened.id });
  };

  private changed = () => {
    this.copying ??= setTimeout(this.keep, PAUSE);
  };

  private onContent = (html: string) => {
    this.setState({ empty: !html });
    if (this.firstHtml === undefined) this.firstHtml = html;
    else this.changed();
  };

  private answered = () => {
    eventBus.emit('refreshMemorandum');
    this.props.refresh?.();
  };

  private simpleSave = async () => {
    // A picture that is on its way belongs to the note.
    await this.uploading;
    if (this.isChanged) this.save();
    this.router.jumpPop();
  };

  private save() {
    this.keep();
    const { id } = this.opened;
    const sending = this.submit({
      url: this.apis.updateMemorandum,
      body: this.written,
      loading: false,
      accepted: () => {
        releaseNote(id);
        this.answered();
      },
      failed: (text, { isTold }) => {
        this.toast(isTold ? text : '保存失败，内容已保留在备忘录列表中', 3);
        this.answered();
      },
    });
    void sendNote(id, sending);
  }

  private askToDelete = () =>
    this.renderDialog({
      title: '确认删除',
      content: '删除后无法恢复',
      cancel: '取消',
      confirm: '确定',
      confirmFun: this.confirmDelete,
    });

  private confirmDelete = () => {
    clearTimeout(this.copying);
    const { id, code } = this.opened;
    releaseNote(id);
    if (code) {
      void this.submit({
        url: this.apis.updateMemorandum,
        body: { code },
        loading: false,
        accepted: this.answered,
      });
    }
    this.router.jumpPop();
  };

  private _pickImageRes = async () => {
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
    this.uploading = this.busily(() => this.insert(files.map(({ filePath }) => filePath)), {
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
        button(show_toolbar, '列表工具', () => this.setState({ showToolbar: !showToolbar })),
        button(sticky ? remove_sticky : being_sticky, sticky ? '取消置顶' : '置顶', () =>
          this.setState({ sticky: !sticky }, this.changed),
        ),
        button(isEmpty ? delete_invalid : delete_valid, '删除', this.askToDelete, isEmpty),
      ],
    });
  }

  render() {
    const { title = '', showToolbar } = this.state;
    const { color } = this;
    return (
      <View style={{ flex: 1, backgroundColor: color.container }}>
        <BackKey onPress={this.simpleSave} />
        {this.renderNavBar({
          leftButton: this.renderLeftButton({ onPress: this.simpleSave }),
          rightButton: this.renderButtons(),
        })}
        <GrowingInput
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
});
