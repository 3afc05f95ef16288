import { BaseComponent } from '@app/components/base';
import { Line } from '@app/components/form';
import { MatchPopout } from '@app/components/widgets/MatchPopout';
import { color } from '@app/services/theme';
import { StyleSheet, TextInput, View } from 'react-native';
import { star } from '../look';
import { namesUrl, PAUSE } from '../mediaNames';

interface MediaNameRowProps {
  name: string;
  onChange: (name: string) => void;
}

interface State {
  /** Names that the library knows; null when they did not come. */
  found?: readonly string[] | null;
}

/** The name of a newspaper or a station, with those that are known while one types. */
export class MediaNameRow extends BaseComponent<MediaNameRowProps, State> {
  state: State = {};
  private isFocused = false;
  private pause?: ReturnType<typeof setTimeout>;

  componentWillUnmount() {
    clearTimeout(this.pause);
  }

  private focus = () => {
    this.isFocused = true;
    this.lookUp();
  };

  private blur = () => {
    this.isFocused = false;
    this.close();
  };

  private close = () => {
    clearTimeout(this.pause);
    this.life.forget('names');
    this.setState({ found: undefined });
  };

  private type = (name: string) => {
    this.props.onChange(name);
    clearTimeout(this.pause);
    this.pause = setTimeout(this.lookUp, PAUSE);
  };

  private lookUp = () => {
    const { name } = this.props;
    if (!name) return this.close();
    this.fetch<string[]>({
      url: namesUrl(name),
      kind: 'names',
      take: (found) => this.show(Array.isArray(found) && found.length ? found : undefined),
      failed: (text, { isTold }) => {
        if (!isTold) return;
        this.toast(text);
        if (this.state.found) this.show(null);
      },
    });
  };

  /** Nothing may open over the next row once the user is there. */
  private show = (found: State['found']) => this.isFocused && this.setState({ found });

  private choose = (name: string) => {
    this.props.onChange(name);
    this.close();
  };

  render() {
    const { found } = this.state;
    return (
      <View>
        <Line isRequired label="媒体名称" color={star}>
          <TextInput
            aria-label="媒体名称"
            value={this.props.name}
            placeholder="请输入媒体名称"
            placeholderTextColor={color.colorPlaceholder}
            maxLength={20}
            returnKeyType="done"
            style={styles.input}
            onChangeText={this.type}
            onFocus={this.focus}
            onBlur={this.blur}
          />
        </Line>
        {found !== undefined && (
          <MatchPopout found={found} shown={(name) => ({ key: name, name })} onChoose={this.choose} />
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  input: { flex: 1, minWidth: 0, fontSize: 14, lineHeight: 20, color: color.textPrimary },
});
