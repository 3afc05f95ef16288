import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { elementOf } from '@app/components/kit/web';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ProjectFilterPopup } from './ProjectFilterPopup';
import { TimeFilterPopup } from './TimeFilterPopup';

interface State {
  open?: 'project' | 'time';
  /** Lower edge of the bar that was tapped. */
  top: number;
}

/** Tries a bar with two filters. What is chosen only goes to the console. */
export class FilterTrialPage extends BasePage<'tabAddressBook', {}, State> {
  state: State = { top: 0 };
  private bar = createRef<View>();

  private open = (open: State['open']) =>
    this.setState({ open, top: elementOf(this.bar.current)?.offsetTop ?? 0 });

  private close = () => this.setState({ open: undefined });

  private tell = (heading: string) => (chosen: unknown) => {
    for (const line of [heading, chosen, heading]) console.log(line);
    this.close();
  };
  private tellProject = this.tell('选择项目回调');
  private tellTime = this.tell('选择时间回调');

  render() {
    const { open, top } = this.state;
    const { ImageEngine_shang, ImageEngine_xia } = this.Images;
    const panel = { top: top + BAR, onClose: this.close };
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '形象进度' })}
        <View ref={this.bar} style={styles.bar}>
          <TouchableOpacity
            role="button"
            style={[styles.area, { width: 130 }]}
            onPress={() => this.open('project')}
          >
            <Text style={{ color: color.primary }}>项目</Text>
            <Image source={ImageEngine_shang.source} style={{ width: 20, height: 20 }} />
          </TouchableOpacity>
          <TouchableOpacity
            role="button"
            style={[styles.area, styles.rest]}
            onPress={() => this.open('time')}
          >
            <Text style={{ color: color.textPrimary }}>时间</Text>
            <Image source={ImageEngine_xia.source} style={{ width: 15, height: 15 }} />
          </TouchableOpacity>
        </View>
        <ProjectFilterPopup {...panel} isOpen={open === 'project'} callBack={this.tellProject} />
        <TimeFilterPopup {...panel} isOpen={open === 'time'} callBack={this.tellTime} />
      </View>
    );
  }
}

const BAR = 45;
const styles = StyleSheet.create({
  bar: {
    height: BAR,
    flexDirection: 'row',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: color.divider,
    backgroundColor: color.container,
  },
  area: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  rest: { flex: 1, marginLeft: 10, marginRight: 10 },
});
