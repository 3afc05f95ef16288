import { Images } from '@app/components/images';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { Image } from '@app/components/kit/Image';
import { lessMotion } from '@app/components/kit/lessMotion';
import { Pager, type PagerHandle } from '@app/components/kit/Pager';
import { usePan } from '@app/components/kit/usePan';
import { color } from '@app/services/theme';
import { type KeyboardEvent, startTransition, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { DayGrid, type MonthData, ROW_HEIGHT } from './DayGrid';
import { drawnDays, monthOf, type Position, type Step, turn, weekInMonth } from './moves';

interface FoldingCalendarProps {
  position: Position;
  /** YYYY-MM-DD */
  today: string;
  months: Readonly<Record<string, MonthData>>;
  onChoose: (date: string) => void;
  onTurn: (step: Step) => void;
  /** From the month to the week, or back. */
  onFold: () => void;
}

const WEEKDAYS_HEIGHT = 24;
/** Under the last row; under a single week there is more. */
const REST = 11;
const WEEK_HEIGHT = 90 - WEEKDAYS_HEIGHT;
const MOVE = { duration: 280, easing: 'cubic-bezier(0.2, 0.8, 0.3, 1)' };

const heightOf = (position: Position) =>
  position.isWeek ? WEEK_HEIGHT : (weekInMonth(drawnDays(position)[1]) + 1) * ROW_HEIGHT + REST;

/** Three pages stand in a ring: from the first one back leads to the last. */
const stepBetween = (before: number, page: number): Step =>
  before - page === 1 || before - page === -2 ? -1 : 1;

/** A month, or one week of it, between its neighbours. */
export function FoldingCalendar({ position, today, months, onChoose, onTurn, onFold }: FoldingCalendarProps) {
  const [page, setPage] = useState(0);
  const turnedTo = useRef(0);
  const [hasNeighbours, setHasNeighbours] = useState(false);
  useEffect(() => {
    // The page opens sooner with one month than with three.
    const later = afterInteractions(() => startTransition(() => setHasNeighbours(true)));
    return () => later.cancel();
  }, []);
  const pager = useRef<PagerHandle>(null);
  const frame = useRef<HTMLDivElement>(null);
  const content = useRef<HTMLDivElement>(null);
  const places = [0, 1, 2].map((at) => {
    if (at === page) return position;
    return turn(position, stepBetween(page, at));
  });

  const setHeight = (height: number, animated: boolean) => {
    // The pager finds its place before the frame is there.
    if (!frame.current) return;
    const { style } = frame.current;
    style.transition = animated && !lessMotion() ? `height ${MOVE.duration}ms ${MOVE.easing}` : 'none';
    style.height = `${height}px`;
  };

  /** The calendar is as high as what of its pages is in sight. */
  const follow = (at: number, animated: boolean) => {
    const heightAt = (place: number) => heightOf(places[((place % 3) + 3) % 3]);
    const [before, part] = [Math.floor(at), at - Math.floor(at)];
    setHeight(heightAt(before) * (1 - part) + heightAt(before + 1) * part, animated);
  };

  const { isWeek, selected } = position;
  usePan(frame, {
    axis: 'y',
    end: ({ dy }) => {
      if (dy < 0 !== isWeek) onFold();
    },
  });
  const height = heightOf(position);
  const wasWeek = useRef(isWeek);
  // biome-ignore lint/correctness/useExhaustiveDependencies: other days of the same height move nothing
  useLayoutEffect(() => {
    const isFolding = wasWeek.current !== isWeek;
    wasWeek.current = isWeek;
    setHeight(height, frame.current!.style.height !== '');
    if (!isFolding || lessMotion()) return;
    // The week of the selected day moves between its place in the month and the top.
    const way = weekInMonth(selected) * ROW_HEIGHT * (isWeek ? 1 : -1);
    content.current!.animate([{ transform: `translateY(${way}px)` }, { transform: 'none' }], MOVE);
  }, [isWeek, height]);

  const isTurnedByKey = useRef(false);
  const pressKey = ({ key }: KeyboardEvent) => {
    if (key !== 'PageUp' && key !== 'PageDown') return;
    isTurnedByKey.current = true;
    pager.current?.turn(key === 'PageUp' ? -1 : 1);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: the keys go on with the page that came
  useLayoutEffect(() => {
    if (!isTurnedByKey.current) return;
    isTurnedByKey.current = false;
    const days = frame.current!.querySelectorAll<HTMLElement>('[aria-pressed="true"]');
    [...days].find((day) => !day.closest('[inert]'))?.focus({ preventScroll: true });
  }, [page]);

  return (
    <View style={styles.ground}>
      <View style={styles.weekdays}>
        {[...'日一二三四五六'].map((name, at) => (
          <Text key={name} style={[styles.weekday, at % 6 ? styles.text : styles.note]}>
            {name}
          </Text>
        ))}
      </View>
      <div ref={frame} style={{ overflow: 'clip' }} onKeyDown={pressKey}>
        <div ref={content}>
          <Pager
            ref={pager}
            loop
            siblings={1}
            onProgress={follow}
            onPageChange={(next) => {
              const step = stepBetween(turnedTo.current, next);
              turnedTo.current = next;
              // What slides in is drawn already: the rest must not hold it up.
              startTransition(() => {
                setPage(next);
                onTurn(step);
              });
            }}
          >
            {places.map((place, at) => {
              const [first, last] = drawnDays(place);
              if (at !== page && !hasNeighbours) return <div key={at} />;
              return (
                <div key={at} inert={at !== page}>
                  <DayGrid
                    first={first}
                    last={last}
                    selected={place.selected}
                    today={today}
                    early={months[monthOf(first)]}
                    late={months[monthOf(last)]}
                    onChoose={onChoose}
                  />
                </div>
              );
            })}
          </Pager>
        </div>
      </div>
      <TouchableOpacity
        role="button"
        aria-label={isWeek ? '展开' : '收起'}
        aria-expanded={!isWeek}
        hitSlop={{ top: 8, bottom: 8 }}
        style={styles.fold}
        onPress={onFold}
      >
        <Image source={(isWeek ? Images.arrowDownGray : Images.arrowUpGray).source} style={styles.arrow} />
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  weekdays: { height: WEEKDAYS_HEIGHT, flexDirection: 'row', alignItems: 'center' },
  weekday: { flex: 1, textAlign: 'center' },
  fold: { width: 100, height: 24, alignSelf: 'center', alignItems: 'center', justifyContent: 'center' },
  arrow: { width: 24, height: 24 },
  ground: { backgroundColor: color.container },
  text: { fontSize: 14, color: color.colorNavBar },
  note: { fontSize: 12, color: color.textSecondary },
});
