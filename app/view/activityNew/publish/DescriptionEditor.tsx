import { BasePage } from '@app/components/base';
import { type Kept, KeptEntries } from '@app/components/form/KeptEntries';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { BackKey } from '@app/components/kit/backKey';
import { RichTextEditor, type RichTextHandle } from '@app/components/richText';
import { draftOf } from '@app/services/storage/draft';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { noDescription } from '../activities';
import { pickPicture, storePicture } from './pictures';

interface EditorParams {
  title?: string;
  description?: string;
  getActivityDetail: (html: string) => void;
}

interface State {
  /** What the editor begins with; a draft comes a moment later. */
  first: string;
  html: string;
}

/** Milliseconds between two copies of what is being written. */
const PAUSE = 400;

/** What an activity is about, with pictures. */
export class DescriptionEditor extends BasePage<'activityNew', EditorParams, State> {
  private begun = this.props.description === noDescription ? '' : (this.props.description ?? '');
  state: State = { first: this.begun, html: this.begun };
  private draft = draftOf<Kept<{ html: string }>>('activityDescription');
  private editor = createRef<RichTextHandle>();
  private copying?: ReturnType<typeof setTimeout>;
  /** As the editor gives the text that it began with. */
  private untouched?: string;

  componentDidMount() {
    const writing = afterInteractions(() => this.editor.current?.focus());
    this.life.endsWith(writing.cancel);
  }

  componentWillUnmount() {
    clearTimeout(this.copying);
  }

  private get written() {
    const html = this.editor.current?.getHtml() ?? '';
    return html === this.untouched ? this.begun : html;
  }

  private changed = () => {
    this.untouched ??= this.editor.current?.getHtml();
    clearTimeout(this.copying);
    this.copying = setTimeout(() => this.setState({ html: this.written }), PAUSE);
  };

  private addPicture = async () => {
    const picture = await pickPicture();
    if (!picture) return;
    await this.busily(async () => {
      const name = await storePicture(picture);
      this.editor.current?.insertPicture(this.comApis.fileDownloadURL + name);
    });
  };

  private done = () => {
    if (this.life.isBusy) return this.toast('图片正在上传，请稍候');
    this.props.getActivityDetail(this.written);
    this.router.jumpPop();
  };

  private leave = async () => {
    if (this.written === this.begun || (await this.confirmed('确认放弃已填写的内容?'))) this.router.jumpPop();
  };

  render() {
    const { first, html } = this.state;
    return (
      <View style={styles.page}>
        <BackKey onPress={this.leave} />
        {this.renderNavBar({
          title: this.props.title,
          leftButton: this.renderLeftButton({ onPress: this.leave }),
          rightButton: this.renderRightButton({ title: '确定', onPress: this.done }),
        })}
        <View style={styles.top} />
        <RichTextEditor
          key={first}
          ref={this.editor}
          initialHtml={first}
          hasToolbar
          onAddPicture={this.addPicture}
          onChange={this.changed}
        />
        <KeptEntries
          draft={this.draft}
          of={this.begun}
          entries={{ html }}
          onRestore={({ html: kept }) => this.setState({ first: kept, html: kept })}
          isSending={() => false}
        />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.container },
  top: { height: 12 },
});
