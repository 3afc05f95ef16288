import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ButtonRow, CardButton, UprightLine } from '../card/ButtonRow';
import { isUnread, type MessageRecord } from '../records';
import { isOpenInvitation } from './invitations';

interface RowProps {
  index: number;
  createTime?: string;
  title?: string;
  content?: string;
  callback?: () => void;
  callbackDelete: () => void;
}

interface CardProps extends RowProps {
  titleColor: string;
  contentColor: string;
  onLongPress?: () => void;
  children?: ReactNode;
}

const textColor = (reminder?: MessageRecord) =>
  reminder && isUnread(reminder) ? color.textPrimary : color.textSecondary;

/** Time above, then title, trash icon and text on a card. */
function ReminderCard(props: CardProps) {
  const { index, createTime, title, titleColor, content, contentColor, children } = props;
  return (
    <View style={[styles.row, index === 0 && styles.firstRow]}>
      <Text style={styles.time}>{createTime}</Text>
      <View>
        <TouchableOpacity
          disabled={!props.callback}
          style={styles.card}
          onPress={props.callback}
          onLongPress={props.onLongPress}
        >
          <Text style={[styles.title, { color: titleColor }]}>{title}</Text>
          <Text style={[styles.content, { color: contentColor }]}>{content}</Text>
          {children}
        </TouchableOpacity>
        <TouchableOpacity
          role="button"
          accessibilityLabel="删除"
          style={styles.remove}
          onPress={props.callbackDelete}
        >
          <Image source={Images.ic_delete.del_trash_line} style={styles.trash} />
        </TouchableOpacity>
      </View>
    </View>
  );
}

interface DetailRowProps extends RowProps {
  itemData: MessageRecord;
  clickHint?: string;
}

const fixedTitles: Record<string, string> = { ScheduleManage: '日程提醒', SalesDaily: '销售日报' };

/** A reminder that leads to a screen. */
export function ReminderDetailRow({ itemData, clickHint = '查看详情', ...row }: DetailRowProps) {
  const color = textColor(itemData);
  const title = fixedTitles[itemData.moduleType ?? ''] ?? row.title;
  return (
    <ReminderCard {...row} title={title} titleColor={color} contentColor={color}>
      <View style={styles.hint}>
        <Text style={{ fontSize: 14, color }}>{clickHint}</Text>
        <Image source={Images.ic_arrow.arr_right_line} style={styles.arrow} />
      </View>
    </ReminderCard>
  );
}

interface PlainRowProps extends RowProps {
  itemData?: MessageRecord;
  disable?: boolean;
}

/** A reminder that says all there is to know. */
export function ReminderPlainRow({ itemData, disable, callback, ...row }: PlainRowProps) {
  // The servers send this word when they refuse a portrait.
  const content = row.content === 'undefined' ? '您的头像不符合规范，请您重新上传' : row.content;
  return (
    <ReminderCard
      {...row}
      content={content}
      callback={disable ? undefined : callback}
      titleColor={color.textPrimary}
      contentColor={textColor(itemData)}
    />
  );
}

interface InvitationRowProps {
  index: number;
  rowData: MessageRecord;
  /** An answer is on its way. */
  disabled: boolean;
  refuse: (reminder: MessageRecord) => void;
  agree: (reminder: MessageRecord) => void;
  onLongPress: (reminder: MessageRecord) => void;
  goToDetails: (reminder: MessageRecord) => void;
}

/** A meeting's reminder; an invitation is answered here as long as it is open. */
export function MeetingInvitationRow({ index, rowData, disabled, ...actions }: InvitationRowProps) {
  const remove = () => actions.onLongPress(rowData);
  const row = {
    index,
    createTime: rowData.createTimeStr,
    title: rowData.messageTitleName,
    content: rowData.messageContent,
    callback: () => actions.goToDetails(rowData),
    callbackDelete: remove,
  };
  if (!isOpenInvitation(rowData)) return <ReminderDetailRow {...row} itemData={rowData} />;
  return (
    <ReminderCard
      {...row}
      titleColor={color.textPrimary}
      contentColor={textColor(rowData)}
      onLongPress={remove}
    >
      <ButtonRow>
        <CardButton
          title="残忍拒绝"
          color={color.addressBookText1}
          isOff={disabled}
          onPress={() => actions.refuse(rowData)}
        />
        <UprightLine />
        <CardButton title="接受" isOff={disabled} onPress={() => actions.agree(rowData)} />
      </ButtonRow>
    </ReminderCard>
  );
}

const styles = StyleSheet.create({
  row: { paddingTop: 16, paddingHorizontal: 16 },
  firstRow: { paddingTop: 20 },
  time: {
    alignSelf: 'center',
    marginBottom: 10,
    paddingHorizontal: 8,
    borderRadius: 9,
    overflow: 'hidden',
    fontSize: 12,
    lineHeight: 18,
    color: color.textFive,
    backgroundColor: color.divider,
  },
  card: { paddingHorizontal: 13, paddingTop: 12, borderRadius: 8, backgroundColor: color.container },
  title: { marginRight: 32, fontSize: 16, lineHeight: 22, fontWeight: '500' },
  content: { marginTop: 6, marginBottom: 12, fontSize: 14, lineHeight: 21 },
  /** Beside the card, not in it: a press on it is none on the card. */
  remove: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  trash: { width: 14, height: 14 },
  hint: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 44,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: color.circleItemLine,
  },
  arrow: { width: 8, height: 14, resizeMode: 'cover' },
});
