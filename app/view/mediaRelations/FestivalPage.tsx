/*
 * Gives pages a shared way to choose a year and festivals of that year. Mounting loads the
 * choices, and their arrival sets the current year with no festival ticked. The picker and the
 * tick boxes then write to the same state through `choose`. A subclass adds its own state and
 * places `renderFestivals` where it wants it.
 */
import { BasePage } from '@app/components/base';
import { ValueLine } from '@app/components/form';
import { Label } from '@app/components/form/rows/Line';
import { PickerField } from '@app/components/formRow';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { star } from './look';
import { currentYearIn, festivalsOf, type MediaBasicData } from './records';
import { TickBoxes } from './TickBoxes';

export interface FestivalChoice {
  /** The year; absent when the library has none. */
  time?: string | number;
  /**
   * Names from the year in `time`, which is why each change of year empties the list.
   */
  holiday: string[];
}

/** A page that asks for a year and some of its festivals. */
export abstract class FestivalPage<S extends FestivalChoice> extends BasePage<'mediaRelations', {}, S> {
  /**
   * `choose` is assigned further down, which works because the arrow looks it up only when it
   * runs.
   */
  protected choices = this.loaded<MediaBasicData, { data?: MediaBasicData }>({
    url: () => this.apis.getMediaBasicData,
    read: (answer) => answer?.data,
    arrived: (choices) => this.choose({ time: currentYearIn(choices), holiday: [] }),
  });

  /**
   * A subclass with its own `componentDidMount` has to call this one, or the choices are never
   * loaded.
   */
  componentDidMount() {
    this.choices.load();
  }

  /**
   * `setState` merges, so fields left out keep their values. The cast is needed because a part of
   * the choice is not a full `S`.
   */
  protected choose = (chosen: Partial<FestivalChoice>) => this.setState(chosen as S);

  /** A label with a star, and what there is to choose below it. */
  protected renderBlock = (label: string, content: ReactNode) => (
    <View style={styles.block}>
      <Label isRequired label={label} isRight color={star} />
      {content}
    </View>
  );

  /** `unit` follows the year. */
  protected renderFestivals(choices: MediaBasicData, unit: string) {
    // Without a year the picker gets no value and the line shows the unit alone.
    const { time = '', holiday } = this.state;
    // The value keeps the type of the key, while the label is always text.
    const years = choices.holidayInfo?.map(({ key }) => ({ value: key, label: `${key}` })) ?? [];
    return (
      <>
        <View style={styles.ground}>
          <PickerField
            title="年份"
            cols={1}
            data={years}
            value={time === '' ? undefined : [time]}
            onOk={([year]) => this.choose({ time: year, holiday: [] })}
          >
            <ValueLine isRequired hasArrow isRight color={star} label="年份" text={`${time}${unit}`} />
          </PickerField>
        </View>
        {this.renderBlock(
          '节日',
          <TickBoxes
            label="节日"
            names={festivalsOf(choices, time)}
            chosen={holiday}
            inALine={3}
            onChange={(chosen) => this.choose({ holiday: chosen })}
          />,
        )}
      </>
    );
  }
}

const styles = StyleSheet.create({
  ground: { backgroundColor: color.container },
  block: { paddingHorizontal: 16, paddingTop: 12, paddingBottom: 4, backgroundColor: color.container },
});
