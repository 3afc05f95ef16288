import { openAccessoryFile } from '@app/components/attachments';
import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { dateText } from '@app/services/tools/days';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type ImageProgressReport, type PlaceFilter, type ReportAttachment, toLookAt } from './reports';

interface Params {
  data: ImageProgressReport;
  /** What the list was narrowed to. */
  otherData?: PlaceFilter;
}

const isImage = ({ type }: ReportAttachment) => !!type?.includes('image');

interface WholePictureProps {
  uri?: string;
  label: string;
  height: number;
}

/** Its place is in sight until it is there. */
function WholePicture({ uri, label, height }: WholePictureProps) {
  const [isLoaded, setLoaded] = useState(false);
  return (
    <Image
      source={{ uri }}
      resizeMode="contain"
      accessibilityLabel={label}
      style={[{ height }, !isLoaded && styles.awaited]}
      onLoad={() => setLoaded(true)}
    />
  );
}

/** One photo report. */
export class FsDetailPage extends BasePage<'figureSchedule', Params> {
  private edit = () => {
    const { data, otherData } = this.props;
    this.router.replace('fsEdit', { type: 1, data, otherData });
  };

  private open = (attachment: ReportAttachment) => {
    const { name = '', src: url = '' } = attachment;
    if (!isImage(attachment)) return openAccessoryFile({ name, url });
    const images = (this.props.data.attachments ?? []).filter(isImage);
    const at = images.map((image) => image.name).lastIndexOf(attachment.name);
    const shown = images.map((image) => ({ ...image, note: '' }));
    this.router.jumpToPage('pkpImageDetail', toLookAt(shown, at));
  };

  render() {
    const { data } = this.props;
    const {
      allowEdit,
      allowOperation,
      reportDescribe,
      uploadUser = '',
      images = [],
      attachments = [],
    } = data;
    const height = ((this.windowWidth - 2 * EDGE) * 9) / 16;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '进度详情',
          rightButton:
            allowEdit && allowOperation
              ? this.renderRightButton({ title: '编辑', onPress: this.edit })
              : undefined,
        })}
        <ScrollView style={styles.page} contentContainerStyle={styles.content}>
          <Text style={styles.title}>{data.reportTitle}</Text>
          <Text style={styles.place}>{data.reportProject}</Text>
          <Text style={styles.author}>{`${uploadUser} ${dateText(data.uploadTime)}`}</Text>
          {reportDescribe ? <Text style={styles.words}>{reportDescribe}</Text> : null}
          {attachments.map((attachment, at) => (
            <TouchableOpacity
              key={at}
              role="button"
              hitSlop={8}
              style={styles.attachment}
              onPress={() => this.open(attachment)}
            >
              <Text style={styles.link}>{attachment.name}</Text>
            </TouchableOpacity>
          ))}
          {images.map(({ src, note, code }, at) => (
            <View key={code ?? at} style={styles.image}>
              <WholePicture uri={src} label={note || `图片${at + 1}`} height={height} />
              <Text style={styles.note}>{note}</Text>
            </View>
          ))}
        </ScrollView>
      </View>
    );
  }
}

const EDGE = 16;
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.container },
  content: { padding: EDGE },
  title: { fontSize: 17, lineHeight: 24, fontWeight: '500', color: color.textPrimary },
  place: { marginTop: 8, fontSize: 12, lineHeight: 18, color: color.textSecondary },
  author: { marginTop: 12, fontSize: 12, lineHeight: 18, color: color.textSecondary },
  words: { marginTop: 16, fontSize: 14, lineHeight: 22, color: color.textPrimary },
  attachment: { marginTop: 16, alignSelf: 'flex-start' },
  link: { fontSize: 14, lineHeight: 20, color: color.primary },
  image: { marginTop: 24 },
  awaited: { backgroundColor: color.background },
  note: { marginTop: 5, marginBottom: 15, fontSize: 14, lineHeight: 20, color: color.textPrimary },
});
