import { basicUtils } from '@app/components/base/basicUtils';
import { fonts } from '@app/components/calendar/MonthWeeks';
import { Image } from '@app/components/kit/Image';
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { points } from '@app/components/kit/web';
import { color } from '@app/services/theme';
import { twoDigits } from '@app/services/tools/days';
import { type CSSProperties, type KeyboardEvent, memo, useLayoutEffect, useMemo, useRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, useWindowDimensions, View } from 'react-native';
import { mayOpen, type ScheduleItem } from '../schedules';
import {
  dayEventLayout,
  type EventBox,
  firstScroll,
  HOUR,
  MIN_HEIGHT,
  startingOn,
  titleLines,
} from './dayEventLayout';

interface DayTimelineProps {
  /** The day that is shown, and what the server has for it. */
  date: string;
  events: readonly ScheduleItem[];
  isToday: boolean;
  /** Begins at the first entry in place of the morning. */
  hasPosition: boolean;
  /** Hour that a new schedule is offered for. */
  markedHour?: number;
  onPressHour: (hour: number) => void;
  eventTapped: (event: ScheduleItem) => void;
}

/** Half a line of text: the line of an hour runs through the middle of its label. */
const OFFSET = 6;
const LINE_LEFT = 49;
const BOX_LEFT = 59;
const nowTop = (now = new Date()) => HOUR * (now.getHours() + now.getMinutes() / 60) + OFFSET;
const HOURS = Array.from({ length: 25 }, (_, hour) => hour);

/** The entries of a day on a scale of hours, and rows to press for a new one. */
export function DayTimelineView(props: DayTimelineProps) {
  const { date, events, isToday, hasPosition, markedHour, onPressHour, eventTapped } = props;
  const { width } = useWindowDimensions();
  const boxes = useMemo(
    () => dayEventLayout(startingOn(date, events), width - BOX_LEFT),
    [date, events, width],
  );
  const scroller = useRef<PullScrollView>(null);
  // Only once: afterwards the day stays where the user has moved it.
  // biome-ignore lint/correctness/useExhaustiveDependencies: new entries do not move the day
  useLayoutEffect(() => {
    // It has its size before it is painted; to scroll it now would lay out the page once more.
    const sized = new ResizeObserver(() => {
      sized.disconnect();
      scroller.current?.scrollTo({ y: firstScroll(boxes, hasPosition), animated: false });
    });
    sized.observe(scroller.current!.getScrollableNode());
    return () => sized.disconnect();
  }, []);
  const renderEvent = ({ event, top, left, width, height }: EventBox<ScheduleItem>, at: number) => {
    const { title, isOther, powerType, fromContent } = event;
    const lines = titleLines(height);
    const isLow = lines === 1;
    const tint = isOther ? color.purple : color.primary;
    return (
      <TouchableOpacity
        key={`${event.key} ${at}`}
        role="button"
        activeOpacity={mayOpen(event) ? 0.5 : 1}
        style={[dayTimelineStyles.place, { top: top + OFFSET, left: BOX_LEFT + left, width, height }]}
        onPress={() => eventTapped(event)}
      >
        <View
          style={[
            dayTimelineStyles.event,
            {
              borderLeftColor: tint,
              backgroundColor: isOther ? color.transparentPurple : color.transparentCyan,
            },
            // In a low box the colleague stands beside the title.
            isLow && dayTimelineStyles.lowEvent,
          ]}
        >
          <Text
            numberOfLines={isOther && !isLow ? lines - 1 : lines}
            style={[dayTimelineStyles.eventTitle, { color: tint }]}
          >
            {isOther && Number(powerType) === 0 ? '忙' : title || 'Event'}
          </Text>
          {isOther && (
            <Text numberOfLines={1} style={[dayTimelineStyles.colleague, { color: tint }]}>
              {fromContent}
            </Text>
          )}
        </View>
      </TouchableOpacity>
    );
  };
  return (
    <PullScrollView
      ref={scroller}
      style={dayTimelineStyles.page}
      contentContainerStyle={dayTimelineStyles.contentStyle}
    >
      <HourRows markedHour={markedHour} onPress={onPressHour} />
      {boxes.map(renderEvent)}
      {isToday && <View testID="now" style={[dayTimelineStyles.lineNow, { top: nowTop() }]} />}
    </PullScrollView>
  );
}

interface HourRowsProps {
  markedHour?: number;
  onPress: (hour: number) => void;
}

const pressByKey = ({ key, target }: KeyboardEvent) => key === 'Enter' && (target as HTMLElement).click();

/** Plain elements, as there are many of them. */
const HourRows = memo(function HourRows({ markedHour, onPress }: HourRowsProps) {
  const line: CSSProperties = { position: 'relative', borderTop: `0.5px solid ${color.divider}` };
  const marked: CSSProperties = {
    ...line,
    ...markedRow,
    backgroundColor: color.transparentCyan,
    boxShadow: `inset 1px 0 ${color.primary}`,
    color: color.primary,
  };
  return (
    <div style={hourRows} onKeyDown={pressByKey}>
      {HOURS.map((hour) => {
        const text = `${twoDigits(hour)}:00`;
        const label = <span style={{ ...timeLabel, color: color.textSecondary }}>{text}</span>;
        if (hour === 24)
          return (
            <div key={hour} style={line}>
              {label}
            </div>
          );
        return (
          <div
            key={hour}
            role="button"
            tabIndex={0}
            aria-label={`${text} 新建日程`}
            style={hour === markedHour ? marked : line}
            onClick={() => onPress(hour)}
          >
            {label}
            {hour === markedHour && (
              <>
                <Image source={basicUtils.Images.newCreate_icon.source} style={dayTimelineStyles.plus} />
                新建日程
              </>
            )}
          </div>
        );
      })}
    </div>
  );
});

const hourRows: CSSProperties = {
  display: 'grid',
  gridAutoRows: HOUR,
  margin: `${OFFSET}px 0 0 ${LINE_LEFT}px`,
  font: `${points(14)} ${fonts}`,
  userSelect: 'none',
};
const timeLabel: CSSProperties = {
  position: 'absolute',
  left: 16 - LINE_LEFT,
  top: -OFFSET,
  font: `500 ${points(11)}/${2 * OFFSET}px "Helvetica Neue", ${fonts}`,
  pointerEvents: 'none',
};
const markedRow: CSSProperties = { display: 'flex', alignItems: 'center' };

const dayTimelineStyles = StyleSheet.create({
  contentStyle: { height: 1210, marginTop: 10, overflow: 'hidden' },
  lineNow: {
    position: 'absolute',
    left: LINE_LEFT,
    right: 0,
    height: 1,
    zIndex: 30,
    pointerEvents: 'none',
    backgroundColor: color.colorRedMain,
  },
  plus: { width: 24, height: 24, marginHorizontal: 16 },
  // Hides the lines of the hours under an entry, and parts it from the next one.
  place: {
    position: 'absolute',
    zIndex: 20,
    minHeight: MIN_HEIGHT,
    paddingVertical: 1,
    backgroundColor: color.container,
  },
  event: {
    flex: 1,
    paddingTop: 2,
    paddingLeft: 4,
    borderLeftWidth: 2,
    borderRadius: 3,
    overflow: 'hidden',
  },
  lowEvent: { flexDirection: 'row', gap: 4 },
  eventTitle: { flexShrink: 0, minHeight: 15, fontSize: 14, lineHeight: 17, fontWeight: '600' },
  colleague: { flexShrink: 1, fontSize: 11, lineHeight: 17 },
  page: { flex: 1, backgroundColor: color.container },
});
