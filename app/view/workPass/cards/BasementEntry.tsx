import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import type { CardOffer } from '@app/components/workbench/workCards';
import { launchMini } from '@app/services/miniProgram/launchMini';
import { Platform } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

/** Way to the basement at the lower end of the column, for those who have one. */
export function BasementEntry({ offer: { operationsDic, basementMenu } }: { offer: Partial<CardOffer> }) {
  if (operationsDic?.canUse !== true || !basementMenu?.name) return null;
  const launch = () =>
    launchMini(
      basementMenu.mpOptionsObject?.mpAppKey ?? '',
      { ...services.miniProgramAuth.getMiniprogramHeader(), basementName: basementMenu.name },
      trackEventNames.Track_Basement,
    );
  const lower = Platform.OS === 'ios' ? 5 : 0;
  return (
    <View style={styles.block}>
      <Image source={Images.basement.source} style={StyleSheet.absoluteFill} />
      <Image source={Images.basementIcon.source} style={[styles.icon, { top: 75 + lower }]} />
      <TouchableOpacity role="button" style={[styles.enter, { top: 95 + lower }]} onPress={launch}>
        <Text style={styles.text}>点击进入地下室</Text>
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  // Takes the free room under the button.
  block: { height: 200, marginTop: -150 },
  icon: { position: 'absolute', width: 32, height: 32, alignSelf: 'center' },
  enter: { position: 'absolute', left: 0, right: 0, padding: 10 },
  text: { fontSize: 13, textAlign: 'center', color: color.textPureWhite },
});
