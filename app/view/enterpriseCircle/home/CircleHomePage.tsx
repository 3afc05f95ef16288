import { tracked } from '@app/components/base';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text } from 'react-native';
import { DeleteModal } from '../widgets/DeleteModal';
import { CircleTabs } from './CircleTabs';

const DOUBLE_TAP = 500;

class CircleHome extends CircleTabs {
  private modal = createRef<DeleteModal>();
  private tappedAt = 0;

  protected ask(type: number, title: string, text: string) {
    this.modal.current?.ask(type, title, text);
  }

  private tapped = () => {
    const now = Date.now();
    if (now - this.tappedAt < DOUBLE_TAP) this.feed.current?.backToTop();
    this.tappedAt = now;
  };

  protected renderBar() {
    const view = (
      <Text role="heading" style={styles.title} onPress={this.tapped}>
        岚峰圈
      </Text>
    );
    return this.renderNavBar({ customtitle: { view } });
  }

  protected renderMore() {
    return <DeleteModal ref={this.modal} chooseClick={this.deleteClick} />;
  }
}

export const CircleHomePage = tracked(trackEventNames.Track_EnterpriseCircle1, CircleHome);

const styles = StyleSheet.create({
  title: {
    paddingHorizontal: 20,
    fontSize: 18,
    lineHeight: 40,
    fontWeight: 'bold',
    color: color.textPrimary,
  },
});
