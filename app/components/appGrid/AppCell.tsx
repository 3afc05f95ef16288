import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { Dimensions, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { AppIcon, type AppItem, NAME_SIZE, nameScale } from './AppIcon';
import { badgeOf } from './badges';

interface AppCellProps<T extends AppItem> {
  data: T;
  appKey?: string;
  /** "list" has the corner that adds, any other value the one that removes. */
  type?: string;
  /** The screen is being edited: the corner answers, the cell itself does not. */
  disabled?: boolean;
  /** Of the corner. */
  opacity?: number;
  onPressBtn?: (item: T) => void;
  /** With the cell's `index`, or else its `component`. */
  onPressIcon?: (item: T, place: any) => void;
  index?: number;
  component?: unknown;
  isLongPress?: boolean;
  onLongPress?: () => void;
  /** Width of a row of five. */
  cardWidth?: number;
  backgroundColor?: string;
  borderColor?: string;
}

const PER_ROW = 5;
const CELL_MARGIN = 6;

/** An app of a menu: icon, name, and the mark that adds or removes it. */
export function AppCell<T extends AppItem>(props: AppCellProps<T>) {
  const { data, appKey, type, disabled = false, opacity = 0, index, component } = props;
  const { cardWidth = Dimensions.get('window').width, backgroundColor = color.container } = props;
  const { borderColor = disabled ? color.colorTabLine : color.colorBorderWhite } = props;
  const width = cardWidth / PER_ROW - 2 * CELL_MARGIN;
  const room = disabled ? width : width + CELL_MARGIN;
  const adds = type === 'list';
  const mark = adds ? Images.icon_plus_solid : Images.icon_remove;
  return (
    <View style={styles.box}>
      <TouchableOpacity
        role="button"
        disabled={disabled}
        onPress={() => props.onPressBtn?.(data)}
        onLongPress={props.isLongPress ? props.onLongPress : undefined}
        style={[styles.card, { width, backgroundColor, borderColor }]}
      >
        <AppIcon
          item={disabled ? { ...data, recommendIco: '' } : data}
          badge={disabled ? 0 : badgeOf(appKey)}
        />
        <Text
          numberOfLines={1}
          maxFontSizeMultiplier={nameScale(room, data.name)}
          style={[styles.name, { maxWidth: room }]}
        >
          {data.name}
        </Text>
      </TouchableOpacity>
      {opacity ? (
        <TouchableOpacity
          role="button"
          accessibilityLabel={words`${adds ? '添加' : '移除'}${data.name}`}
          disabled={!disabled}
          onPress={() => props.onPressIcon?.(data, index ?? component)}
          style={[styles.corner, !disabled && { pointerEvents: 'none' }]}
        >
          <Image source={mark.source} style={[styles.mark, { opacity }]} />
        </TouchableOpacity>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { height: 70, paddingHorizontal: CELL_MARGIN, paddingVertical: 3 },
  card: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'space-evenly',
    borderRadius: 6,
    borderWidth: StyleSheet.hairlineWidth,
  },
  name: { fontSize: NAME_SIZE, lineHeight: 15, color: color.textPrimary },
  /** Larger than its mark, for a thumb. */
  corner: { position: 'absolute', top: -3, right: 0, width: 30, height: 30, alignItems: 'flex-end' },
  mark: { width: 15, height: 15 },
});
