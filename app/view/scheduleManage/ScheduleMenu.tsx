/*
 * Draws floating buttons and, while `isOpen` is true, a menu of three actions over a pale overlay.
 * The open state lives here alone; the page is told of presses through callbacks. Creating a
 * schedule is left to the caller, while creating a task and sharing are started from here. An
 * entry, the overlay and the back key all close the menu through `hide`, whereas the round button
 * toggles it.
 */
import { basicUtils } from '@app/components/base/basicUtils';
import { useBackKey } from '@app/components/kit/backKey';
import { Image } from '@app/components/kit/Image';
import { tapOnly } from '@app/components/kit/overlay';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { shareMySchedule } from './opening';

/** Lies over the page and under its menu; a tap beside the menu closes it. */
const MenuOverlay = ({ hide }: { hide: () => void }) => (
  <Pressable {...tapOnly} testID="menuOverlay" style={styles.overlay} onPress={hide} />
);

interface ScheduleMenuProps {
  /** Without it there is no way to today. */
  onToday?: () => void;
  /** The menu opens or closes. */
  onToggle?: () => void;
  /** Opens the form of a new schedule. */
  onNewSchedule: () => void;
}

/** The round buttons over a calendar: back to today, and a menu of what can be made here. */
export function ScheduleMenu({ onToday, onToggle, onNewSchedule }: ScheduleMenuProps) {
  const [isOpen, setIsOpen] = useState(false);
  const hide = () => setIsOpen(false);
  // Tied to `isOpen`, so that the back key is claimed only while there is a menu to close.
  useBackKey(isOpen, hide);
  const { Images } = basicUtils;
  // Labels double as React keys and must stay distinct. The order here is the order from top to
  // bottom.
  const entries = [
    { label: '新建日程', picture: Images.create_schedule, open: onNewSchedule },
    {
      label: '新建任务',
      picture: Images.create_task,
      open: () => jumpToPage('tMEditPage', { fromScenes: 'scheduleManage' }),
    },
    { label: '分享日程', picture: Images.share_schedule, open: shareMySchedule },
  ];
  return (
    <>
      {isOpen && (
        <>
          <MenuOverlay hide={hide} />
          <View style={styles.menu}>
            {entries.map(({ label, picture, open }) => (
              <TouchableOpacity
                key={label}
                role="button"
                style={styles.entry}
                onPress={() => {
                  // Closes before leading elsewhere, so that the menu does not still cover this
                  // page when the user comes back to it.
                  hide();
                  open();
                }}
              >
                <Text style={styles.label}>{label}</Text>
                <Image source={picture.source} style={styles.picture} />
              </TouchableOpacity>
            ))}
          </View>
        </>
      )}
      {onToday && (
        <TouchableOpacity
          role="button"
          aria-label="回到今天"
          style={[styles.round, { bottom: 128 }]}
          onPress={onToday}
        >
          <Image source={Images.solid_today.source} style={styles.roundPicture} />
        </TouchableOpacity>
      )}
      <TouchableOpacity
        role="button"
        aria-label="新建"
        aria-expanded={isOpen}
        style={[styles.round, { bottom: 60 }]}
        onPress={() => {
          setIsOpen(!isOpen);
          // Reported for this button only: closing through `hide` does not call `onToggle`. The
          // calendar page uses it to drop its marked hour.
          onToggle?.();
        }}
      >
        <Image source={Images.solid_add2.source} style={styles.roundPicture} />
      </TouchableOpacity>
    </>
  );
}

/**
 * The layers build on each other: overlay 10, menu 100, round buttons 200. The round buttons
 * therefore stay above the overlay, and the one that opened the menu can also close it.
 */
const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFillObject, zIndex: 10, backgroundColor: 'rgba(255, 255, 255, 0.9)' },
  menu: { position: 'absolute', bottom: 60, alignSelf: 'center', zIndex: 100, gap: 20 },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  label: { fontSize: 16, color: '#333333' },
  picture: { width: 48, height: 48 },
  round: { position: 'absolute', right: 8, zIndex: 200 },
  roundPicture: { width: 56, height: 56 },
});
