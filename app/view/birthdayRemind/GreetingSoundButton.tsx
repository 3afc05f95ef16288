import { animateNumber, linear } from '@app/components/kit/animateNumber';
import { Image } from '@app/components/kit/Image';
import { elementOf } from '@app/components/kit/web';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import type { SoundHandle } from '@app/services/native/types';
import { Component, createRef } from 'react';
import { type StyleProp, TouchableOpacity, View, type ViewStyle } from 'react-native';
import happyBirthday from './otherFile/happy_birthday.mp3';

const TURN = 4000;

/** Plays the birthday music for as long as it is on the screen, and turns with it. A tap pauses both. */
export class GreetingSoundButton extends Component<{ style?: StyleProp<ViewStyle> }> {
  private disc = createRef<View>();
  private sound?: SoundHandle;
  private isPlaying = true;
  /** Part of the present turn that is done. */
  private turned = 0;
  private stopTurning?: () => void;

  componentDidMount() {
    this.spin();
    this.playMusic();
  }

  componentWillUnmount() {
    this.isPlaying = false;
    this.stopTurning?.();
    this.sound?.release();
    this.sound = undefined;
  }

  playMusic() {
    this.sound = host.Sound.load(happyBirthday, (error) => {
      if (error) globals.publicToast.log(`播放失败:${JSON.stringify(error)}`);
      else this.loopPlay();
    });
  }

  private loopPlay = () => {
    if (this.isPlaying) this.sound?.play(this.loopPlay);
  };

  /** Runs the rest of the turn, then whole ones. */
  private spin = () => {
    this.stopTurning = animateNumber({
      from: this.turned,
      to: 1,
      duration: TURN * (1 - this.turned),
      easing: linear,
      onUpdate: (part) => {
        this.turned = part;
        const element = elementOf(this.disc.current);
        if (element) element.style.transform = `rotate(${part * 360}deg)`;
      },
      onEnd: (finished) => {
        if (!finished) return;
        this.turned = 0;
        if (this.isPlaying) this.spin();
      },
    });
  };

  private click = () => {
    this.isPlaying = !this.isPlaying;
    if (this.isPlaying) {
      this.loopPlay();
      this.spin();
    } else {
      this.sound?.pause();
      this.stopTurning?.();
    }
  };

  render() {
    return (
      <TouchableOpacity
        role="button"
        accessibilityLabel="生日音乐"
        hitSlop={12}
        style={this.props.style}
        onPress={this.click}
      >
        <View ref={this.disc}>
          <Image
            source={{ uri: '/images/birthdayRemind/music_button.png' }}
            style={{ width: 26, height: 26 }}
          />
        </View>
      </TouchableOpacity>
    );
  }
}
