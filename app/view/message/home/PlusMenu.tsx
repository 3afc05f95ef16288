/*
 * Lays a small box of actions over the page, with a touch area below the header that closes it.
 * The component holds no state: the parent mounts it to open the menu and removes it when onClose
 * is called.
 */
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { imBridge } from '@app/services/native/imBridge';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, TouchableWithoutFeedback, View } from 'react-native';

/**
 * The text is also the React key, so it must differ from row to row.
 */
const rows = [
  { text: '创建群聊', icon: Images.im_group.source, run: () => imBridge.createGroupChat() },
  { text: '文件传输', icon: Images.im_file.source, run: () => imBridge.fileAssistant() },
];

export function PlusMenu({ onClose }: { onClose: () => void }) {
  // With a status bar of 20 the closing area starts at 64 and the box at 69.
  const top = 44 + globals.statusBarHeight;
  return (
    <View style={styles.layer}>
      <TouchableWithoutFeedback onPress={onClose}>
        {/* The page's title stays within reach: it closes the menu, too. */}
        <View style={[StyleSheet.absoluteFill, { top }]} />
      </TouchableWithoutFeedback>
      <View style={[styles.box, { top: top + 5 }]}>
        {rows.map(({ text, icon, run }) => (
          <TouchableOpacity
            key={text}
            role="button"
            style={styles.row}
            onPress={() => {
              // The action is started first and not awaited; the menu closes without waiting for
              // its result.
              run();
              onClose();
            }}
          >
            <Image source={icon} style={styles.icon} />
            <Text style={styles.lightText}>{text}</Text>
          </TouchableOpacity>
        ))}
      </View>
    </View>
  );
}

/**
 * The rows share the box's fixed height of 100 equally, 50 each for two. A further row would need
 * a taller box.
 */
const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFillObject, pointerEvents: 'box-none' },
  box: {
    position: 'absolute',
    right: 10,
    width: 150,
    height: 100,
    borderRadius: 8,
    backgroundColor: '#21272B',
  },
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', paddingLeft: 16 },
  icon: { width: 22, height: 18, marginRight: 10, resizeMode: 'contain' },
  lightText: { fontSize: 16, color: color.textPureWhite },
});
