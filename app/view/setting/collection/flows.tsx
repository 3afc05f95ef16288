import { CommonApi } from '@app/services/api/CommonApi';
import { config } from '@app/services/config';
import { services } from '@app/services/registry';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { color } from '@app/services/theme';
import { type FlowRecord, timeBlock } from '@app/view/process';
import { StyleSheet, Text, View } from 'react-native';
import type { FavouriteKind } from './kinds';

/** Favourites name their kind by another number: 1 is still to do. */
const flowTypeOf = ({ type }: FlowRecord) =>
  (Number(type) === 1 ? 0 : type && Number(type)) as FlowRecord['type'];

function openFlow(flow: FlowRecord, index: number, collectData: readonly FlowRecord[]) {
  const { IsDeploy, DeloyTips, url, taskID } = flow;
  if (IsDeploy)
    return services.utils.showMessage(typeof DeloyTips === 'string' && DeloyTips ? DeloyTips : '正在部署...');
  const flowType = flowTypeOf(flow);
  jumpToPage('flowDetail', { title: '流程详情', data: flow, collectData, index, url, taskID, flowType });
}

function FlowCollectionItem({ favourite }: { favourite: FlowRecord }) {
  const { taskTitle, deliverTime = '', totalTime } = favourite;
  const block = timeBlock(deliverTime, flowTypeOf(favourite));
  const age = color[block.color];
  return (
    <View style={styles.row}>
      <Text numberOfLines={2} style={styles.title}>
        {taskTitle}
      </Text>
      {'stayed' in block ? (
        <View style={styles.stay}>
          <Text style={[styles.small, { color: age }]}>已停留</Text>
          <Text style={[styles.small, { color: age }]}>{totalTime}</Text>
        </View>
      ) : (
        <Text style={[styles.small, styles.quiet]}>{block.text}</Text>
      )}
      {'stayed' in block && block.color !== 'textSecondary' && (
        <View style={[styles.bar, { backgroundColor: age }]} />
      )}
    </View>
  );
}

export const flowFavourites: FavouriteKind<FlowRecord> = {
  name: '流程',
  url: CommonApi.urlForProcessCenter,
  firstPage: 0,
  wanted: { type: 'collection' },
  keyOf: ({ taskID }) => taskID,
  removal: (favourites) => ({
    url: CommonApi.urlForProcessCenterCollection,
    by: 'post',
    body: favourites.map(({ taskID, collection }) => ({ TaskCode: taskID, Status: collection })),
  }),
  failText: config.MyCollection.deleteError,
  noneText: '请选择您要删除的内容',
  lackText: '数据错误，请稍后重试',
  Row: FlowCollectionItem,
  open: openFlow,
  changedBy: 'backUpdata',
  isWalked: true,
};

const styles = StyleSheet.create({
  row: { minHeight: 64, paddingVertical: 10, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontSize: 15, lineHeight: 22, color: color.textPrimary },
  small: { marginLeft: 16, fontSize: 12, lineHeight: 18 },
  quiet: { color: color.textSecondary },
  stay: { alignItems: 'flex-end' },
  /** At the edge of the screen. */
  bar: { position: 'absolute', top: 0, bottom: 0, right: -16, width: 5 },
});
