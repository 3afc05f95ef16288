import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import { BaseComponent } from '../../base';
import { SelectPhotoControl } from '../../photoPicker';
import type { PicturesField } from '../fields';
import { Label } from './Line';
import type { RowProps } from './props';

const EDGE = 16;
const GAP = 8;

/** Pictures from the phone's album or camera. */
export class PicturesRow extends BaseComponent<RowProps<PicturesField<any>>> {
  private get pictures(): readonly string[] {
    return this.props.value ?? [];
  }

  /** The same picture can be there twice. */
  private remove = (path: string | undefined) => {
    const gone = this.pictures.indexOf(path ?? '');
    this.props.set(this.pictures.filter((_, at) => at !== gone));
  };

  render() {
    const { field, set, isFixed, isRequired, color: star } = this.props;
    const side = (this.windowWidth - 2 * EDGE + GAP) / 4 - GAP;
    return (
      <View>
        {!field.hasNoLabel && (
          <View style={styles.title}>
            <Label label={field.label} isRequired={isRequired} color={star} isRight />
            <Text style={styles.count}>{`${this.pictures.length}/${field.most}`}</Text>
          </View>
        )}
        <SelectPhotoControl
          selectPhoto={this.pictures.map((url, at) => ({
            url,
            picCode: field.codes?.[url],
            mark: field.marks?.[at],
          }))}
          fromPage={field.codes && 'projectRecord'}
          maxCount={field.most}
          isReader={isFixed}
          selectTag={field.key}
          onPicked={(picked) =>
            set([...this.pictures, ...picked.map(({ filePath }) => filePath)].slice(0, field.most))
          }
          deleteSelectPhone={this.remove}
          selectBoxStyle={{ width: side, height: side }}
          scrollStyle={styles.grid}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  title: {
    minHeight: 44,
    paddingHorizontal: EDGE,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  count: { fontSize: 12, color: color.textSecondary },
  grid: { paddingHorizontal: EDGE, paddingBottom: 12, gap: GAP },
});
