import { scaled } from '@app/components/addressBook/Avatar';
import { BaseComponent } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { toLookAt } from '@app/components/photoBrowser/photos';
import { EnterpriseCircleApi } from '@app/services/api/EnterpriseCircleApi';
import { StyleSheet, TouchableOpacity } from 'react-native';
import { pictureOf } from '../post/media';

/** The server has a picture for circles without one. */
export const avatarOf = (img?: string) => (img ? pictureOf(img) : EnterpriseCircleApi.getCircleDefaultImg);

/** Picture of a circle; a tap shows it whole. */
export class CircleAvatar extends BaseComponent<{ img?: string }> {
  private open = () =>
    this.router.jumpToPage('seePhotoBrowser', {
      ...toLookAt([avatarOf(this.props.img)]),
      controlsDisplayed: false,
    });

  render() {
    return (
      <TouchableOpacity role="button" aria-label="查看图片" onPress={this.open}>
        <Image
          source={{ uri: scaled(avatarOf(this.props.img)) }}
          defaultSource={this.config.iconDefaultForRow}
          style={styles.avatar}
        />
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  avatar: { width: 56, height: 56, borderRadius: 28, overflow: 'hidden' },
});
