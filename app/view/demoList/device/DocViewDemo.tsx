import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { setting } from '@app/services/config';
import { baseUrls } from '@app/services/config/baseUrls';
import { color } from '@app/services/theme';
import { dateText } from '@app/services/tools/days';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

interface Attachment {
  src: string;
  name: string;
  type: string;
}

interface ReportSample {
  attachments: Attachment[];
  images: { src: string; note: string }[];
  reportTitle: string;
  reportProject: string;
  uploadUser: string;
  uploadTime: string;
  reportDescribe: string;
}

const sample: ReportSample = {
  attachments: [
    {
      src: setting('samplePdf') || `${baseUrls.BrantelGroupWebApp}Files/rules.pdf`,
      name: '测试pdf.pdf',
      type: 'pdf',
    },
  ],
  images: [],
  reportTitle: 'reportTitle',
  reportProject: 'reportProject',
  uploadUser: 'uploadUser',
  uploadTime: dateText(new Date(), 'YYYY-MM-DD HH:mm:ss'),
  reportDescribe: 'reportDescribe',
};

/** A report whose attachment opens in the document viewer. */
export class DocViewDemo extends BasePage<'deliveryCheckRoom', { data?: ReportSample }> {
  private open = (file: Attachment) => {
    const isPicture = ({ type }: Attachment) => type.includes('image');
    if (isPicture(file)) {
      const data = (this.props.data ?? sample).attachments.filter(isPicture);
      const currentIndex = data.findIndex(({ name }) => name === file.name);
      const pictures = data.map((picture) => ({ ...picture, note: '' }));
      return this.router.jumpToPage('pkpImageDetail', {
        currentIndex,
        data: pictures,
        editableForNote: false,
      });
    }
    void this.utils.fileOperate(file.src, file.name, false, (isOpen) => {
      if (!isOpen) this.toast('查看文件出现问题');
    });
  };

  render() {
    const { attachments, images, ...report } = this.props.data ?? sample;
    const width = this.windowWidth - 32;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '测试DocView' })}
        <ScrollView style={{ flex: 1 }}>
          <View style={styles.panel}>
            <Text style={{ fontSize: 17 }}>{report.reportTitle}</Text>
            <Text style={{ fontSize: 12 }}>{report.reportProject}</Text>
            <Text style={{ fontSize: 12 }}>
              {`${report.uploadUser} ${dateText(report.uploadTime, 'YYYY-MM-DD ')}`}
            </Text>
            <Text>{report.reportDescribe}</Text>
            {attachments.map((file) => (
              <Text key={file.src} role="button" style={styles.file} onPress={() => this.open(file)}>
                {file.name}
              </Text>
            ))}
            {images.map(({ src, note }) => (
              <View key={src}>
                <Image
                  source={{ uri: src }}
                  style={{ width, height: (width * 9) / 16, resizeMode: 'contain' }}
                />
                <Text>{note}</Text>
              </View>
            ))}
          </View>
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  panel: { padding: 16, gap: 8, backgroundColor: color.container },
  file: { fontSize: 14, color: color.primary },
});
