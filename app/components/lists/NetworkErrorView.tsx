import { Image } from '@app/components/kit/Image';
import { services } from '@app/services/registry';
import { color } from '@app/services/theme';
import { Component } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { web } from '../kit/web';
import { errorPicture } from './pictures';
import { TextButton } from './TextButton';

export const OFFLINE = '哇！好像没网了呀';

interface NetworkErrorViewProps {
  errMessage?: string;
  /** Without it there is no button. */
  onRetry?: () => void;
  reloadText?: string;
  style?: StyleProp<ViewStyle>;
}

/** Takes the place of what could not be loaded, and offers another try. */
export class NetworkErrorView extends Component<NetworkErrorViewProps, { offline: boolean }> {
  state = { offline: false };

  componentDidMount() {
    this.check();
  }

  private check(whenOnline?: () => void) {
    services.utils.netIsConnected((connected) => {
      this.setState({ offline: !connected });
      if (connected) whenOnline?.();
    });
  }

  private retry = () => this.check(() => this.props.onRetry?.());

  render() {
    const { errMessage, onRetry, reloadText = '刷新', style } = this.props;
    return (
      <View style={[styles.box, style]}>
        <Image source={errorPicture} style={styles.picture} />
        <Text style={[styles.text, styles.quiet]}>
          {(this.state.offline && OFFLINE) || errMessage || '系统错误'}
        </Text>
        {onRetry ? (
          <TextButton
            title={reloadText}
            onPress={this.retry}
            buttonStyle={styles.button}
            textStyle={styles.link}
          />
        ) : null}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  box: { flexGrow: 1, flexShrink: 1, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 180, height: 126, resizeMode: 'contain' },
  text: {
    marginTop: 12,
    marginHorizontal: 100,
    fontSize: 14,
    lineHeight: 20,
    textAlign: 'center',
    // No last line of one sign.
    ...web({ textWrap: 'balance' }),
  },
  button: {
    marginTop: 25,
    width: 90,
    height: 30,
    padding: 0,
    borderWidth: 0.5,
    backgroundColor: 'transparent',
    borderColor: color.primary,
  },
  quiet: { color: color.textSecondary },
  link: { fontSize: 14, color: color.primary },
});
