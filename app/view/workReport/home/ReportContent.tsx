import { DividerLine } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { toLookAt } from '@app/components/photoBrowser/photos';
import { CommonApi } from '@app/services/api/CommonApi';
import { host } from '@app/services/native/host';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { Dimensions, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { unitOf } from '../broadcast';
import type { WorkReportRecord } from '../reports';

interface ReportContentProps {
  report: WorkReportRecord;
  showsUnits?: boolean;
  /** Stands in place of an empty remark. */
  emptyMark?: string;
}

const PER_ROW = 4;

const seePhoto = (photo: string) =>
  jumpToPage('seePhotoBrowser', { ...toLookAt([photo]), controlsDisplayed: false });

function Block({ title, text }: { title?: string; text?: string }) {
  return (
    <View style={styles.block}>
      <Text style={styles.title}>{title}</Text>
      <Text selectable style={[styles.text, styles.plain]}>
        {text}
      </Text>
    </View>
  );
}

/** A part of a report, with a line below. */
export const ReportPart = ({ children }: { children: ReactNode }) => (
  <>
    <View style={styles.part}>{children}</View>
    <DividerLine />
  </>
);

/** What a report says, to whom, and its pictures. */
export function ReportContent({ report, showsUnits, emptyMark = '' }: ReportContentProps) {
  const { title, childList, mark, receiverDetails, copyDetails, imageList } = report;
  const { AutoRotateImageView } = host.views;
  const width = (Dimensions.get('window').width - 52) / PER_ROW;
  return (
    <>
      <ReportPart>
        {childList?.map((field, at) => (
          <Block
            key={at}
            title={field.title}
            text={`${field.content ?? ''}${showsUnits ? `\u00A0${unitOf(title ?? '', at)}` : ''}`}
          />
        ))}
        <Block title="备注" text={mark || emptyMark} />
      </ReportPart>
      <ReportPart>
        <Block title="接收人" text={receiverDetails} />
        <Block title="抄送人" text={copyDetails || '无'} />
      </ReportPart>
      <View style={styles.pictures}>
        {imageList?.map((reference, at) => {
          const photo = CommonApi.fileDownloadURL + reference;
          return (
            <TouchableOpacity
              key={at}
              role="button"
              aria-label={`图片${at + 1}`}
              onPress={() => seePhoto(photo)}
            >
              <AutoRotateImageView
                enableAutoRotate
                source={{ uri: photo }}
                defaultSource={Images.iconDefaultForPortrait.source}
                style={{ width, height: 80 }}
              />
            </TouchableOpacity>
          );
        })}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  part: { paddingHorizontal: 16, paddingVertical: 6 },
  block: { paddingVertical: 6 },
  title: { fontSize: 13, lineHeight: 20, color: color.textSecondary },
  text: { fontSize: 15, lineHeight: 24, overflowWrap: 'anywhere', whiteSpace: 'pre-wrap' },
  pictures: { paddingHorizontal: 16, paddingVertical: 12, flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  plain: { color: color.textPrimary },
});
