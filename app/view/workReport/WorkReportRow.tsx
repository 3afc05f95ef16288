import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { color } from '@app/services/theme';
import { dateText, MINUTES } from '@app/services/tools/days';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { unitOf } from './broadcast';
import { INVESTMENT, isCopy, sceneOf, type WorkReportRecord } from './reports';

const NBSP = '\u00A0';

function personOf(report: WorkReportRecord) {
  const { isSender, receiverDetails, forwardDetails, senderName } = report;
  const [role, name] = isSender
    ? isCopy(report)
      ? ['转发给', forwardDetails]
      : ['接收人', receiverDetails]
    : [isCopy(report) ? '转发人' : '发送人', senderName];
  return `${role}：${name ?? ''}`;
}

/** A work report in a list; a tap opens it. */
export function WorkReportRow({ data }: { data: WorkReportRecord }) {
  return (
    <TouchableOpacity style={styles.row} onPress={() => jumpToPage(...sceneOf(data))}>
      {data.title === INVESTMENT ? <InvestmentLines data={data} /> : <ReportLines data={data} />}
    </TouchableOpacity>
  );
}

function Line({ text }: { text: string }) {
  return (
    <Text numberOfLines={1} style={styles.line}>
      {text}
    </Text>
  );
}

function ReportLines({ data }: { data: WorkReportRecord }) {
  const { createTime, isSender, isRead, childList, mark, imageList } = data;
  const title = data.title ?? '';
  return (
    <>
      <View style={styles.first}>
        <Text numberOfLines={1} style={styles.person}>
          {personOf(data)}
        </Text>
        {isCopy(data) && (
          <Image source={Images.road.source} style={styles.mark} accessibilityLabel="已转发" />
        )}
        <View style={{ flex: 1 }} />
        {!isSender && (
          <Text style={[styles.read, { color: isRead ? color.workReportread : color.workReportreadNo }]}>
            {isRead ? '已阅' : '未阅读'}
          </Text>
        )}
      </View>
      <Text style={[styles.title, styles.plain]}>
        {`${title}（${dateText(createTime, 'YYYY-MM-DD  HH:mm')}）`}
      </Text>
      {childList?.map((field, at) => (
        <Line key={at} text={`${field.title ?? ''}：${field.content ?? ''}${NBSP}${unitOf(title, at)}`} />
      ))}
      {mark ? <Line text={`备注：${mark}`} /> : null}
      {imageList?.length ? (
        <View style={styles.first}>
          <Line text="图片" />
          <Image source={Images.mask.source} style={styles.mark} />
        </View>
      ) : null}
    </>
  );
}

function InvestmentLines({ data: { senderName, createTime, childList } }: { data: WorkReportRecord }) {
  const [project = '', point = '', judgement = '', plan = '', time] = (childList ?? []).map(
    ({ content }) => content,
  );
  return (
    <>
      <Text numberOfLines={1} style={styles.person}>
        {`发送人： ${senderName ?? ''}`}
      </Text>
      <Text style={[styles.title, styles.text]}>
        {`${INVESTMENT}（${dateText(time || createTime, MINUTES)}）`}
      </Text>
      <Line text={project} />
      <Line text={`当前节点： ${point}`} />
      <Line text={`现状判断： ${judgement}`} />
      <Line text={`核心问题与工作计划： ${plan}`} />
    </>
  );
}

const styles = StyleSheet.create({
  row: { marginTop: 10, paddingHorizontal: 16, paddingVertical: 12, backgroundColor: color.container },
  first: { flexDirection: 'row', alignItems: 'center' },
  person: { flexShrink: 1, fontSize: 14, lineHeight: 22, color: color.textPrimary },
  mark: { width: 16, height: 16, marginLeft: 6, resizeMode: 'contain' },
  read: { flexShrink: 0, marginLeft: 12, fontSize: 13, lineHeight: 22 },
  title: { fontSize: 16, lineHeight: 26, whiteSpace: 'pre-wrap' },
  line: { flexShrink: 1, fontSize: 14, lineHeight: 22, color: color.textLevel },
  plain: { color: color.textPrimary },
  text: { color: color.textPrimary, fontWeight: 'bold' },
});
