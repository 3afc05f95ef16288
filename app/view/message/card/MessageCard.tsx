import { EnterpriseCircleApi } from '@app/services/api/EnterpriseCircleApi';
import { ask } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import { type ReactNode, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { contentOf, isCapitalProject, type MessageRecord } from '../records';
import { ButtonRow, CardButton, UprightLine } from './ButtonRow';
import { type CardHost, openFromCard, reportRead } from './openFromCard';
import { PlatformContent } from './PlatformContent';

interface MessageCardProps extends CardHost {
  message: MessageRecord;
  /** Type of the list that shows the card. */
  moduleType?: string;
  /** Loads the list anew. */
  refreshList?: () => void;
}

function Panel({ message, children }: { message: MessageRecord; children: ReactNode }) {
  return (
    <View style={styles.panel}>
      <Text style={styles.time}>{message.createTimeStr}</Text>
      <View style={styles.titleRow}>
        {message.messageStatusCode === 0 && <View role="img" aria-label="未读" style={styles.dot} />}
        <Text style={styles.title}>{message.messageTitleName}</Text>
      </View>
      {children}
    </View>
  );
}

const Body = ({ text, onPress }: { text?: string; onPress?: () => void }) => (
  <Text style={styles.body} onPress={onPress}>
    {text}
  </Text>
);

/** A message of the circles; a request to join can be answered here. */
function CircleCard({ message, moduleType, refreshList, ...host }: MessageCardProps) {
  const isAnswered = useRef(false);
  const content = contentOf(message);
  if (!content) return null;
  const kind = String(content.mt);

  const answer = (Agree: boolean) => {
    if (isAnswered.current) return;
    isAnswered.current = true;
    const { creator: Creator, creatorName: CreatorName, meetingCode: ID, code: msgID } = message;
    reportRead(message);
    host.showloading?.();
    const body = { Creator, ID, Agree, CreatorName, msgID };
    ask({ url: EnterpriseCircleApi.msgJoinCircle, by: 'post', body })
      .finally(host.hideloading)
      .then(
        () => refreshList?.(),
        () => {
          isAnswered.current = false;
        },
      );
  };

  return (
    <Panel message={message}>
      <Body text={message.messageContent} />
      <ButtonRow>
        {kind === '2' && (
          <>
            <CardButton title="拒绝" color={color.addressBookText1} onPress={() => answer(false)} />
            <UprightLine />
            <CardButton title="同意" onPress={() => answer(true)} />
            <UprightLine />
          </>
        )}
        {kind === '3' && (
          <>
            <CardButton
              title={String(content.ag) === '0' ? '已拒绝' : '已同意'}
              color={color.textSecondary}
            />
            <UprightLine />
          </>
        )}
        {['1', '2', '3'].includes(String(content.mj)) && (
          <CardButton title="查看详情" onPress={() => openFromCard(message, host, moduleType)} />
        )}
      </ButtonRow>
    </Panel>
  );
}

/** One message of a module type's list. */
export function MessageCard(props: MessageCardProps) {
  const { message, moduleType, refreshList, ...host } = props;
  const isCircle = message.moduleType === 'DelvarineCircle';
  if (isCircle && message.msgView) return <CircleCard {...props} />;

  const buttons = (
    <ButtonRow>
      {isCapitalProject(message.moduleType) && (
        <>
          <CardButton
            title="查看项目"
            onPress={() => openFromCard(message, { ...host, showsProjects: true })}
          />
          {moduleType === 'CapitalMainLine' && <UprightLine />}
        </>
      )}
      <CardButton title="查看详情" onPress={() => openFromCard(message, host, moduleType)} />
    </ButtonRow>
  );
  const isNotice = isCircle || message.moduleType === 'ConferenceNotice';
  return (
    <Panel message={message}>
      {message.moduleType === 'SysMsgPush' ? (
        <PlatformContent message={message} host={host} buttons={buttons} />
      ) : (
        <>
          <Body text={message.messageContent} onPress={isNotice ? () => reportRead(message) : undefined} />
          {!isNotice && buttons}
        </>
      )}
    </Panel>
  );
}

const styles = StyleSheet.create({
  panel: { paddingHorizontal: 13, paddingTop: 12, backgroundColor: color.container },
  titleRow: { marginTop: 8 },
  /** In the margin, so that read and unread titles begin at the same place. */
  dot: {
    position: 'absolute',
    left: -9,
    top: 8,
    width: 6,
    height: 6,
    borderRadius: 3,
    backgroundColor: color.addressBookText1,
  },
  title: { fontSize: 16, lineHeight: 22, fontWeight: '500', color: color.textPrimary },
  body: { marginTop: 6, marginBottom: 12, fontSize: 14, lineHeight: 21, color: color.textFive },
  time: { fontSize: 12, color: color.timeText },
});
