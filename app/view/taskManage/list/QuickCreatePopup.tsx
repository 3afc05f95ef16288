import { BaseComponent } from '@app/components/base';
import { pictureFile } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { PopupPage } from '@app/components/kit/PopupPage';
import { MainButton } from '@app/components/widgets/MainButton';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface QuickCreatePopupProps {
  /** Gets the texts that are ticked. */
  initCreateTask: (texts: string[]) => void;
  /** The user wants none. */
  hide: () => void;
}

interface Suggestion {
  text: string;
  isTicked: boolean;
}

/** Offers first tasks to a user who has none. */
export class QuickCreatePopup extends BaseComponent<QuickCreatePopupProps, { suggestions: Suggestion[] }> {
  state = {
    suggestions: [
      { text: '填写今日日报', isTicked: true },
      { text: '处理今日待办', isTicked: true },
      { text: '项目沟通跟进', isTicked: false },
    ],
  };
  private popup = createRef<PopupPage>();

  show = () => this.popup.current?.show();

  private tick = (text: string) =>
    this.setState(({ suggestions }) => ({
      suggestions: suggestions.map((each) =>
        each.text === text ? { ...each, isTicked: !each.isTicked } : each,
      ),
    }));

  private confirm = () => {
    this.popup.current?.dismiss();
    const ticked = this.state.suggestions.filter(({ isTicked }) => isTicked);
    this.props.initCreateTask(ticked.map(({ text }) => text));
  };

  private decline = () => {
    this.popup.current?.dismiss();
    this.props.hide();
  };

  private renderSuggestion = ({ text, isTicked }: Suggestion) => (
    <TouchableOpacity
      key={text}
      role="checkbox"
      aria-checked={isTicked}
      style={styles.suggestion}
      onPress={() => this.tick(text)}
    >
      <Image
        source={(isTicked ? this.Images.checked_square : this.Images.unchecked_square).source}
        style={styles.tick}
      />
      <Text style={styles.text}>{text}</Text>
    </TouchableOpacity>
  );

  render() {
    const scale = this.windowWidth / 375;
    return (
      <PopupPage
        ref={this.popup}
        width={290 * scale}
        height={400 * scale}
        style={{ backgroundColor: 'transparent' }}
        backdropColor="rgba(0,0,0,0.2)"
        closable={false}
        onBack={this.decline}
      >
        <Image source={pictureFile('taskManage/modalbg_task.png')} style={styles.ground} />
        <View style={styles.content}>
          <Text style={styles.title}>你还没有任务</Text>
          <Text style={styles.title}>快速创建一个吧</Text>
          <View style={styles.box}>{this.state.suggestions.map(this.renderSuggestion)}</View>
        </View>
        <View style={styles.buttons}>
          <MainButton title="确定" onPress={this.confirm} style={styles.confirm} />
          <TouchableOpacity role="button" style={styles.decline} onPress={this.decline}>
            <Text style={styles.declineText}>不需要</Text>
          </TouchableOpacity>
        </View>
      </PopupPage>
    );
  }
}

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFillObject, width: '100%', height: '100%', resizeMode: 'stretch' },
  content: { flex: 1, paddingHorizontal: 20, paddingTop: 28 },
  title: { fontSize: 20, lineHeight: 30, fontWeight: 'bold', color: color.textPureWhite },
  box: {
    flex: 1,
    marginVertical: 16,
    paddingHorizontal: 16,
    borderRadius: 8,
    justifyContent: 'center',
    backgroundColor: color.container,
  },
  suggestion: { height: 44, flexDirection: 'row', alignItems: 'center' },
  tick: { width: 18, height: 18, marginRight: 12 },
  text: { fontSize: 15, color: color.textPrimary },
  buttons: { paddingTop: 16, paddingHorizontal: 20, alignItems: 'center', backgroundColor: color.container },
  confirm: { alignSelf: 'stretch', borderRadius: 22 },
  decline: { height: 44, paddingHorizontal: 24, justifyContent: 'center' },
  declineText: { fontSize: 14, color: color.textSecondary },
});
