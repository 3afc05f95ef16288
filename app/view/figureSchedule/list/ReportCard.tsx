import { openAccessoryFile } from '@app/components/attachments';
import { LoadingImage } from '@app/components/photoPicker/LoadingImage';
import { appStyles, color } from '@app/services/theme';
import { dateText, MINUTES } from '@app/services/tools/days';
import { StyleSheet, Text, TouchableOpacity, useWindowDimensions, View } from 'react-native';
import { type ImageProgressReport, sideOf } from '../reports';

interface ReportCardProps {
  report: ImageProgressReport;
  onOpen: () => void;
  onImage: (at: number) => void;
  onRemove: () => void;
}

const EDGE = 16;
const GAP = 6;
const IN_LINE = 3;

/** A report in the list. */
export function ReportCard({ report, onOpen, onImage, onRemove }: ReportCardProps) {
  const { images = [], attachments = [], reportDescribe, uploadUser = '', uploadTime } = report;
  const { width } = useWindowDimensions();
  const side = sideOf(width - 2 * EDGE - (IN_LINE - 1) * GAP, IN_LINE);
  return (
    <TouchableOpacity style={styles.card} onPress={onOpen}>
      <Text style={styles.title}>{report.reportTitle}</Text>
      <Text style={styles.place}>{report.reportProject}</Text>
      {images.length > 0 && (
        <View style={styles.grid}>
          {images.map(({ src, code }, at) => (
            <LoadingImage
              key={code ?? at}
              imageUri={src}
              label={`图片${at + 1}`}
              imageStyle={[styles.image, { width: side, height: side }]}
              onPress={() => onImage(at)}
            />
          ))}
        </View>
      )}
      {reportDescribe ? (
        <Text numberOfLines={1} style={styles.words}>
          {reportDescribe}
        </Text>
      ) : null}
      {attachments.map(({ name = '', src = '' }, at) => (
        <TouchableOpacity
          key={at}
          role="button"
          hitSlop={6}
          style={styles.attachment}
          onPress={() => openAccessoryFile({ name, url: src })}
        >
          <Text numberOfLines={1} style={styles.link}>
            {name}
          </Text>
        </TouchableOpacity>
      ))}
      <View style={styles.footer}>
        <Text numberOfLines={1} style={styles.author}>
          {`${uploadUser}  ${dateText(uploadTime, MINUTES)}`}
        </Text>
        {report.allowOperation && (
          <TouchableOpacity role="button" hitSlop={12} onPress={onRemove}>
            <Text style={styles.link}>删除</Text>
          </TouchableOpacity>
        )}
      </View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: 10, padding: EDGE, backgroundColor: color.container },
  title: { fontSize: 16, lineHeight: 22, fontWeight: '500', color: color.textPrimary },
  place: { marginTop: 4, fontSize: 12, lineHeight: 18, color: color.textSecondary },
  grid: { marginTop: 12, flexDirection: 'row', flexWrap: 'wrap', gap: GAP },
  image: {
    borderRadius: 3,
    borderWidth: appStyles.cssSize.minSize,
    borderColor: color.divider,
    backgroundColor: color.background,
  },
  words: { marginTop: 12, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  attachment: { marginTop: 12, alignSelf: 'flex-start', maxWidth: '100%' },
  link: { fontSize: 14, lineHeight: 20, color: color.primary },
  footer: { marginTop: 12, flexDirection: 'row', alignItems: 'center' },
  author: {
    flex: 1,
    marginRight: 16,
    fontSize: 12,
    lineHeight: 18,
    color: color.textSecondary,
    whiteSpace: 'pre',
  },
});
