import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { host } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text } from 'react-native';

const filePath = '/storage/emulated/0/DCIM/Camera/IMG_20190711_085201.jpg';

/** What the phone makes of a picture. */
export class ImageUtil extends BasePage<
  'deliveryCheckRoom',
  {},
  { compressed?: string; sharpened?: string }
> {
  state: { compressed?: string; sharpened?: string } = {};

  private compress = () =>
    void host.ReadImageManager.compression({ filePath, threshold: 200 })
      .then((made) => this.setState({ compressed: made.filePath }))
      .catch(this.log);

  private sharpen = () =>
    void host.ReadImageManager.sharpen({ filePath })
      .then((made) => this.setState({ sharpened: made.filePath }))
      .catch(this.log);

  private renderPicture = (path?: string) => (
    <Image source={{ uri: path && `file://${path}` }} style={styles.picture} />
  );

  render() {
    return (
      <ScrollView contentContainerStyle={styles.page}>
        {this.renderPicture(filePath)}
        <Text role="button" style={styles.button} onPress={this.compress}>
          压缩
        </Text>
        {this.renderPicture(this.state.compressed)}
        <Text role="button" style={styles.button} onPress={this.sharpen}>
          锐化
        </Text>
        {this.renderPicture(this.state.sharpened)}
      </ScrollView>
    );
  }
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', paddingVertical: 32 },
  picture: { width: 200, height: 200 },
  button: { padding: 12, fontSize: 16, color: color.primary },
});
