import { basicUtils } from '@app/components/base';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { contentOf, type MessageRecord } from '../records';
import { type CardHost, openTarget, reportRead } from './openFromCard';

interface PlatformContentProps {
  message: MessageRecord;
  host: CardHost;
  buttons: ReactNode;
}

const withPicture = ['1', '2'];
const withText = ['1', '3'];

/** Picture, text or both of a message to everybody. */
export function PlatformContent({ message, host, buttons }: PlatformContentProps) {
  const content = contentOf(message);
  const kind = String(content?.mt);
  const isKnown = ['1', '2', '3'].includes(kind);
  const hasTarget = isKnown && String(content?.pt) !== '1';
  const press = () => (hasTarget ? openTarget(message, host, content) : reportRead(message));
  const text = content ? content.d : message.messageContent;
  return (
    <>
      <TouchableOpacity style={styles.block} onPress={press}>
        {withPicture.includes(kind) && (
          <Image
            source={{ uri: `${basicUtils.comApis.fileDownloadURL}${content?.img}` }}
            defaultSource={Images.icon_banner.source}
            style={[styles.picture, { width: basicUtils.windowWidth - 50 }]}
          />
        )}
        {(!isKnown || withText.includes(kind)) && <Text style={styles.text}>{text}</Text>}
      </TouchableOpacity>
      {hasTarget ? buttons : <View style={{ height: 4 }} />}
    </>
  );
}

const styles = StyleSheet.create({
  block: { marginTop: 8, marginBottom: 12, gap: 8 },
  picture: { height: 150, borderRadius: 5, resizeMode: 'cover' },
  text: { fontSize: 14, lineHeight: 21, color: color.textFive },
});
