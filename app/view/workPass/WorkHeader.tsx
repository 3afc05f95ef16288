import { Images } from '@app/components/images';
import { WorkbenchHeader } from '@app/components/workbench';
import { appStyles } from '@app/services/theme';
import { openVoiceAssistant } from '@app/view/voiceAssistant';
import type { RefObject } from 'react';
import { StyleSheet, View } from 'react-native';
import { openScene } from './launcher/opening';
import { hidesVoice } from './voice';

/** The header's ground comes up as the banner under it goes. */
export const groundOpacity = (distance: number) => Math.max(0, Math.min(1, distance / 100));

interface Props {
  header: RefObject<WorkbenchHeader | null>;
  greeting: string;
  hasBanner: boolean;
  /** The ground is still clear: title and icons lie light on the banner. */
  isClear: boolean;
  /** From the place where the page rests. */
  distance: number;
}

/** Greeting, voice assistant and scanner over the work tab. */
export function WorkHeader({ header, greeting, hasBanner, isClear, distance }: Props) {
  const light = hasBanner && isClear;
  const { ic_vodOror_voice, ic_vodOror_scan, ic_vodOror_voice2, ic_vodOror_scan2 } = Images;
  const voice = {
    source: (light ? ic_vodOror_voice : ic_vodOror_voice2).source,
    onPress: openVoiceAssistant,
    accessibilityLabel: '语音助手',
  };
  const scan = {
    source: (light ? ic_vodOror_scan : ic_vodOror_scan2).source,
    onPress: () => openScene('ScanCodeOCRPage'),
    accessibilityLabel: '扫一扫',
  };
  return (
    <View style={styles.place}>
      <WorkbenchHeader
        key="workPassTitle"
        ref={header}
        title={greeting}
        centralizedTitle={false}
        isShowWorkPlatform
        titleStyle={light && { color: appStyles.color.textPureWhite }}
        icons={[!hidesVoice() && voice, scan]}
        backgroundOpacity={hasBanner ? groundOpacity(distance) : 1}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', top: 0, left: 0, right: 0 },
});
