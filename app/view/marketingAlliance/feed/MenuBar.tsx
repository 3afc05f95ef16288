import { Images } from '@app/components/images';
import { useBackKey } from '@app/components/kit/backKey';
import { Image } from '@app/components/kit/Image';
import { appStyles, color } from '@app/services/theme';
import { Fragment, useState } from 'react';
import { Dimensions, StyleSheet, Text, TouchableOpacity, TouchableWithoutFeedback, View } from 'react-native';
import type { AcademyMenu } from '../academy';
import { popupPlace } from './popupPlace';

interface MenuBarProps {
  menus: readonly AcademyMenu[];
  onChoose: (entry: { code: string; name: string }) => void;
}

const ARROW = 12;

/** What articles are about: each menu opens its entries over it. */
export function MenuBar({ menus, onChoose }: MenuBarProps) {
  const [open, setOpen] = useState<number>();
  const [width, setWidth] = useState(0);
  const close = () => setOpen(undefined);
  useBackKey(open !== undefined, close);

  const toggle = (index: number) => {
    setWidth(0);
    setOpen(open === index ? undefined : index);
  };
  const entries = open === undefined ? undefined : (menus[open].subMenu ?? []);
  const room = Dimensions.get('window').width;
  const { left, arrow } = popupPlace({ index: open ?? 0, count: menus.length, width, room });
  return (
    <View>
      {entries && (
        <>
          <TouchableWithoutFeedback onPress={close}>
            <View testID="menu-backdrop" style={styles.backdrop} />
          </TouchableWithoutFeedback>
          <View
            key={open}
            role="menu"
            style={[styles.popup, { left, opacity: width ? 1 : 0 }]}
            onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
          >
            {entries.map(({ code, name }, at) => (
              <Fragment key={code}>
                {at > 0 && <View style={styles.between} />}
                <TouchableOpacity
                  role="menuitem"
                  style={styles.entry}
                  onPress={() => {
                    close();
                    onChoose({ code, name });
                  }}
                >
                  <Text style={styles.entryText}>{name}</Text>
                </TouchableOpacity>
              </Fragment>
            ))}
            <View style={[styles.arrow, { left: arrow - ARROW / 2 }]} />
          </View>
        </>
      )}
      <View style={styles.bar}>
        {menus.map(({ name }, at) => (
          <TouchableOpacity
            key={at}
            role="button"
            aria-expanded={at === open}
            style={[styles.menu, at > 0 && styles.next]}
            onPress={() => toggle(at)}
          >
            <Image source={Images.moreForTitle.source} style={styles.icon} />
            <Text numberOfLines={1} style={styles.name}>
              {name}
            </Text>
          </TouchableOpacity>
        ))}
      </View>
    </View>
  );
}

const line = appStyles.cssSize.minSize;

const styles = StyleSheet.create({
  backdrop: { position: 'absolute', left: 0, right: 0, bottom: '100%', height: 2000 },
  popup: {
    position: 'absolute',
    bottom: '100%',
    marginBottom: 8,
    paddingHorizontal: 16,
    borderWidth: line,
    borderColor: color.divider,
    borderRadius: 6,
    backgroundColor: color.container,
  },
  entry: { minHeight: 44, minWidth: 72, alignItems: 'center', justifyContent: 'center' },
  entryText: { fontSize: 14, color: color.textPrimary },
  between: { height: line, backgroundColor: color.divider },
  arrow: {
    position: 'absolute',
    bottom: -ARROW / 2 - 1,
    width: ARROW,
    height: ARROW,
    borderRightWidth: line,
    borderBottomWidth: line,
    borderColor: color.divider,
    backgroundColor: color.container,
    transform: [{ rotate: '45deg' }],
  },
  bar: {
    flexDirection: 'row',
    borderTopWidth: line,
    borderTopColor: color.divider,
    backgroundColor: color.container,
  },
  menu: { flex: 1, minHeight: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  next: { borderLeftWidth: line, borderLeftColor: color.divider },
  icon: { width: 14, height: 14, marginRight: 6 },
  name: { flexShrink: 1, fontSize: 14, color: color.textPrimary },
});
