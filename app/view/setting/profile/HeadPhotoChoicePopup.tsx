/*
 * Draws the sheet that shows one good photo beside four bad ones, with buttons to take a photo,
 * choose one or cancel. It keeps no state: the owner shows and hides it through the ref, and each
 * press goes straight to a callback of the owner.
 */
import { DividerLine } from '@app/components/formRow';
import { Images, type Picture } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { PopupPage } from '@app/components/kit/PopupPage';
import { config } from '@app/services/config';
import { color } from '@app/services/theme';
import type { Ref } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

/**
 * Cancel and the back key are told apart because the owner may do more on the back key than close
 * the sheet.
 */
interface HeadPhotoChoicePopupProps {
  popup: Ref<PopupPage>;
  onTake: () => void;
  onChoose: () => void;
  onCancel: () => void;
  /** The back key. */
  onBack: () => void;
}

/**
 * Read once when the module loads, and before the table below, which takes its captions from here.
 */
const { MyHome, alertCancel } = config;

/** What a photo must not look like. */
const mistakes: Array<[Picture, string]> = [
  [Images.ic_pre_noPortrait, MyHome.noPortrait],
  [Images.ic_pre_faceHide, MyHome.faceHide],
  [Images.ic_pre_blur, MyHome.blur],
  [Images.ic_pre_improperDress, MyHome.improperDress],
];

/** Shows what a good photo of oneself is, and asks where to take it from. */
export function HeadPhotoChoicePopup({ popup, ...on }: HeadPhotoChoicePopupProps) {
  // A plain function, not a component: a component defined in here would be a new type on each
  // render, and React would mount its buttons anew.
  const button = (title: string, onPress: () => void) => (
    <TouchableOpacity role="button" style={styles.button} onPress={onPress}>
      <Text style={styles.buttonText}>{title}</Text>
    </TouchableOpacity>
  );
  // The caption is also the React key of a mistake, so two mistakes must not share one text.
  return (
    <PopupPage ref={popup} animateType="bottomup" style={styles.sheet} onBack={on.onBack}>
      <View style={styles.card}>
        <View style={styles.examples}>
          <View style={styles.side}>
            <Image source={Images.ic_pre_rightHead.source} style={styles.good} />
            <Image source={Images.ic_pre_right.source} style={styles.mark} />
          </View>
          <View style={styles.side}>
            <View style={styles.bad}>
              {mistakes.map(([{ source }, name]) => (
                <View key={name} style={styles.mistake}>
                  <Image source={source} style={styles.small} />
                  <Text style={styles.caption}>{name}</Text>
                </View>
              ))}
            </View>
            <Image source={Images.ic_pre_error.source} style={styles.mark} />
          </View>
        </View>
        <DividerLine />
        {button(MyHome.takePhoto, on.onTake)}
        <DividerLine />
        {button(MyHome.selectPhoto, on.onChoose)}
      </View>
      <View style={[styles.card, styles.apart]}>{button(alertCancel, on.onCancel)}</View>
    </PopupPage>
  );
}

/**
 * Both sides take half of the row, and a mistake takes half of its side, so the four stand two by
 * two. The sheet itself is transparent, which lets the gap of 10 above the cancel card show as a
 * gap.
 */
const styles = StyleSheet.create({
  sheet: { paddingHorizontal: 16, paddingBottom: 16, backgroundColor: 'transparent' },
  card: { borderRadius: 4, overflow: 'hidden', backgroundColor: color.container },
  apart: { marginTop: 10 },
  examples: { flexDirection: 'row', paddingHorizontal: 16, paddingVertical: 24 },
  side: { flex: 1, alignItems: 'center', justifyContent: 'space-between', gap: 20 },
  good: { width: 80, height: 80, marginTop: 20 },
  bad: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 14 },
  mistake: { width: '50%', alignItems: 'center', gap: 6 },
  small: { width: 40, height: 40 },
  caption: { fontSize: 11, lineHeight: 16, color: color.textSecondary },
  mark: { width: 30, height: 30 },
  button: { height: 50, alignItems: 'center', justifyContent: 'center' },
  buttonText: { fontSize: 17, color: color.primary },
});
