import { appStyles, color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableHighlight, View } from 'react-native';
import { CORNER, mountOverlay, Overlay } from './overlay';

interface ActionSheetOptions {
  options: readonly string[];
  title?: string;
  /** Drawn apart from the others; a tap outside and the back key count as this option. */
  cancelButtonIndex?: number;
  /** Drawn in red. */
  destructiveButtonIndex?: number;
}

/** Lets the user choose one of some texts in a sheet from the lower edge. */
export function actionSheet(config: ActionSheetOptions, choose: (index: number) => void) {
  const { options, title, cancelButtonIndex, destructiveButtonIndex } = config;
  const finish = (index?: number) => {
    overlay.update(draw(false));
    if (index !== undefined) choose(index);
  };
  const colorOf = (index: number) => {
    if (index === cancelButtonIndex) return color.textFive;
    return index === destructiveButtonIndex ? color.colorAlertButton : color.textPrimary;
  };
  const draw = (open: boolean) => {
    const row = (index: number, first: boolean) => (
      <TouchableHighlight
        key={index}
        role="button"
        underlayColor={color.background}
        onPress={() => open && finish(index)}
        style={[styles.row, !first && styles.line]}
      >
        <Text numberOfLines={1} style={[styles.label, { color: colorOf(index) }]}>
          {options[index]}
        </Text>
      </TouchableHighlight>
    );
    const choices = options.map((_, index) => index).filter((index) => index !== cancelButtonIndex);
    return (
      <Overlay
        open={open}
        animation="bottomup"
        backdropColor="rgba(0,0,0,0.5)"
        onBackdropPress={() => finish(cancelButtonIndex)}
        onBack={() => finish(cancelButtonIndex)}
        onClosed={() => overlay.remove()}
        label={title}
      >
        <View style={styles.sheet}>
          <ScrollView style={styles.ground}>
            {title ? <Text style={styles.title}>{title}</Text> : null}
            {choices.map((index, at) => row(index, at === 0 && !title))}
          </ScrollView>
          {cancelButtonIndex !== undefined && options[cancelButtonIndex] ? (
            <View style={styles.cancel}>{row(cancelButtonIndex, true)}</View>
          ) : null}
        </View>
      </Overlay>
    );
  };
  const overlay = mountOverlay(draw(true));
}

const styles = StyleSheet.create({
  sheet: {
    width: '100%',
    flexShrink: 1,
    marginTop: 40,
    overflow: 'hidden',
    borderTopLeftRadius: CORNER,
    borderTopRightRadius: CORNER,
    backgroundColor: color.background,
  },
  title: {
    paddingVertical: 14,
    paddingHorizontal: 24,
    fontSize: 14,
    lineHeight: 20,
    textAlign: 'center',
    color: color.textLevel,
  },
  row: { height: 52, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 16 },
  label: { fontSize: 17 },
  line: { borderColor: color.divider, borderTopWidth: appStyles.cssSize.minSize },
  ground: { backgroundColor: color.container },
  cancel: { marginTop: 8, backgroundColor: color.container },
});
