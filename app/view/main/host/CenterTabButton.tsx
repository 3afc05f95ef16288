import { BaseComponent } from '@app/components/base';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { appStyles, color } from '@app/services/theme';
import { openVoiceAssistant } from '@app/view/voiceAssistant';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

interface CenterTabButtonProps {
  /** Absent: a tap shows the work tab. */
  onPress?: () => void;
  active?: boolean;
}

/** Raised round button for the middle of a bar; a long press calls the voice assistant. */
export class CenterTabButton extends BaseComponent<CenterTabButtonProps> {
  private press = () => {
    if (this.props.onPress) this.props.onPress();
    else globals.myActions.jump('workPass');
  };

  private longPress = () => {
    this.utils.sendEventFun(globals.strings.Track_VoiceAssistant);
    openVoiceAssistant();
  };

  private picture() {
    if (this.props.active) return Images.kvzMainLog.source;
    return (globals.styleModel === 1 ? Images.kvzMainLog1 : Images.kvzMainLog2).source;
  }

  render() {
    const inset = appStyles.kDefine.IsIphoneX ? 34 : 0;
    const size = (length: number) => this.utils.switchScaleSize(length);
    const button = size(110);
    return (
      <View style={{ width: size(128), height: size(136) + inset }}>
        <View
          style={[
            styles.ground,
            { bottom: size(8) + inset, width: size(128), height: size(128), borderRadius: size(64) },
          ]}
        />
        <View style={[styles.ground, { bottom: 0, left: -1, right: 0, height: size(101) + inset }]} />
        <TouchableOpacity
          role="button"
          onPress={this.press}
          onLongPress={this.longPress}
          style={{ position: 'absolute', alignSelf: 'center', bottom: size(20) + inset }}
        >
          <Image source={this.picture()} style={{ width: button, height: button }} />
        </TouchableOpacity>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  ground: { position: 'absolute', backgroundColor: color.navigator },
});
