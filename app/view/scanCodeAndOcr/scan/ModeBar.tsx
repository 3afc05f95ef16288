/*
 * Draws a row of tabs with icon and label near the lower edge of its parent. It keeps no state: a
 * press hands the tab's menu to the caller, and the highlight moves once the caller passes that
 * menu back in. If no offered mode has the current menu, all tabs stay dimmed.
 */
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { Menu, Mode } from './modes';

interface ModeBarProps {
  modes: Mode[];
  menu: Menu;
  /**
   * Also called when the mode already chosen is pressed.
   */
  onChange: (menu: Menu) => void;
}

/** What the camera is for. The chosen mode may be one that is not offered. */
export const ModeBar = ({ modes, menu, onChange }: ModeBarProps) => (
  <View role="tablist" style={styles.modes}>
    {modes.map((mode) => (
      <TouchableOpacity
        key={mode.key}
        role="tab"
        aria-selected={mode.menu === menu}
        style={[styles.mode, { opacity: mode.menu === menu ? 1 : 0.5 }]}
        onPress={() => onChange(mode.menu)}
      >
        <Image source={Images.icon_ocr[mode.icon].source} style={styles.icon} />
        <Text style={styles.label}>{mode.label}</Text>
      </TouchableOpacity>
    ))}
  </View>
);

const styles = StyleSheet.create({
  modes: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 100,
    flexDirection: 'row',
    justifyContent: 'center',
  },
  mode: { width: 72, alignItems: 'center' },
  icon: { width: 26, height: 26 },
  label: { marginTop: 6, fontSize: 13, color: '#fff' },
});
