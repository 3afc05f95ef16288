import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { NodeFilter } from './filters';

interface FilterSheetProps {
  filter: NodeFilter;
  ticked: NodeFilter['first'];
  onChange: (ticked: NodeFilter['first']) => void;
}

/** The choices of a filter: one of a few beside each other, or any of some below each other. */
export function FilterSheet({ filter: { title, options, isOne }, ticked, onChange }: FilterSheetProps) {
  const press = (value: NodeFilter['first'][number], isTicked: boolean) => {
    if (isOne) onChange([value]);
    else onChange(isTicked ? ticked.filter((each) => each !== value) : [...ticked, value]);
  };
  return (
    <View role={isOne ? 'radiogroup' : 'group'} aria-label={title} style={isOne && styles.beside}>
      {options.map(({ value, title: name, picture }) => {
        const isTicked = ticked.includes(value);
        return (
          <TouchableOpacity
            key={value}
            role={isOne ? 'radio' : 'checkbox'}
            aria-checked={isTicked}
            style={[styles.option, isOne ? styles.share : styles.row]}
            onPress={() => press(value, isTicked)}
          >
            {picture && <Image source={picture} style={styles.mark} />}
            <Text style={[styles.name, !isOne && styles.wide]}>{name}</Text>
            <Image
              source={(isTicked ? Images.PM_buttonSelected : Images.PM_buttonUnSelected).source}
              style={styles.tick}
            />
          </TouchableOpacity>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  beside: { flexDirection: 'row' },
  option: { minHeight: 43, flexDirection: 'row', alignItems: 'center' },
  share: { flex: 1, minHeight: 44, justifyContent: 'center' },
  row: { marginHorizontal: 16, borderBottomWidth: appStyles.cssSize.minSize, borderColor: color.divider },
  mark: { width: 18, height: 18, marginRight: 12 },
  name: { fontSize: 14, lineHeight: 20, color: color.textPrimary },
  wide: { flex: 1 },
  tick: { width: 16, height: 16, marginLeft: 6 },
});
