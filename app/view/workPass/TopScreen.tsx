import { PullScrollView } from '@app/components/kit/PullScrollView';
import { web } from '@app/components/kit/web';
import type { AppMenuCategory } from '@app/services/appMenus';
import { color } from '@app/services/theme';
import { PullDownAppsCard } from '@app/view/commonWork';
import { hidesVoice } from '@app/view/voiceAssistant';
import { createRef, PureComponent, type RefObject } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { PullHint } from './PullHint';

interface TopScreenProps {
  appList: AppMenuCategory[];
  platform: string;
  isShown: boolean;
  /** Gets the hint along the lower edge, which is what a pull shows first; absent: there is none. */
  hint?: RefObject<PullHint | null>;
  onLeave: () => void;
}

/** All apps by category, above the work tab. */
export class TopScreen extends PureComponent<TopScreenProps> {
  private list = createRef<PullScrollView>();

  componentDidUpdate({ isShown }: TopScreenProps) {
    if (isShown && !this.props.isShown) this.list.current?.scrollTo({ y: 0, animated: false });
  }

  render() {
    const { appList, platform, isShown, hint, onLeave } = this.props;
    return (
      <View style={styles.page}>
        <PullScrollView ref={this.list} style={{ flex: 1 }} showsVerticalScrollIndicator={false}>
          <PullDownAppsCard data={appList} platform={platform} hideVoice={hidesVoice()} />
        </PullScrollView>
        {isShown ? (
          <TouchableOpacity role="button" style={[styles.back, styles.filled]} onPress={onLeave}>
            <Text style={styles.backText}>返回vav</Text>
          </TouchableOpacity>
        ) : (
          hint && (
            <PullHint
              ref={hint}
              style={[styles.hint, web({ boxShadow: `0 -16px 16px ${color.background}` })]}
            />
          )
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  hint: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  back: {
    position: 'absolute',
    bottom: 48,
    alignSelf: 'center',
    width: 151,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    ...web({ boxShadow: '0 4px 12px rgba(0,0,0,0.16)' }),
  },
  backText: { fontSize: 16, fontWeight: 'bold', color: color.textPureWhite },
  page: { flex: 1, backgroundColor: color.background },
  filled: { backgroundColor: color.primary },
});
