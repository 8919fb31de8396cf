import dayjs from 'dayjs';
import {useContext, useEffect, useRef, useState, type ComponentRef} from 'react';
import {View} from 'react-native';

import {PressableOpacity, ScrollView, Text} from '@/components';
import {PopupButtonDisableContext} from '@/components/popup/contexts';
import {getTimeZoneCorrection} from '@/platform/timeZone';
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';
import {toDeviceTime, convertHexToRGBA, formatDateTime, isPast} from '@/utils';

const ROWS_IN_SIGHT = 5;

const {styles} = createThemedStyles({
  base: {
    time: {...Typography.BODY_MEDIUM, textAlign: 'center'},
    past: {color: COLORS.ERROR},
    columns: {
      flexDirection: 'row',
      gap: scaledWidth(8),
      height: scaledWidth(44) * ROWS_IN_SIGHT,
      marginVertical: scaledWidth(12),
    },
    column: {flex: 1},
    days: {flex: 2},
    choice: {
      alignItems: 'center',
      justifyContent: 'center',
      height: scaledWidth(44),
      borderRadius: scaledWidth(3),
    },
    chosen: {backgroundColor: convertHexToRGBA(COLORS.BRAND_PRIMARY, 0.25)},
    label: {...Typography.BODY, color: COLORS.SECONDARY_TEXT},
    chosenLabel: {color: COLORS.PRIMARY_TEXT},
  },
});

/** Games are announced that far ahead. */
const DAYS_AHEAD = 90;

/** What the phone's own clock shows at a moment, to be read from a date's members. */
const shownAt = (moment: Date) => toDeviceTime(dayjs(moment)).toDate();

/** The moment at which that clock shows this. */
function at(day: Date, hours = day.getHours(), minutes = day.getMinutes()) {
  const shown = new Date(day.getFullYear(), day.getMonth(), day.getDate(), hours, minutes);
  return dayjs(shown).subtract(getTimeZoneCorrection(shown), 'minute').toDate();
}

const startOf = (day: Date, daysLater = 0) =>
  new Date(day.getFullYear(), day.getMonth(), day.getDate() + daysLater);

/** From today on, and the day that is set now wherever it lies. */
function daysAround(initial: Date) {
  const times = Array.from({length: DAYS_AHEAD}, (_, i) => startOf(shownAt(new Date()), i).getTime());
  return [...new Set([startOf(initial).getTime(), ...times])]
    .sort((a, b) => a - b)
    .map(time => new Date(time));
}

const numbersBelow = (end: number) => Array.from({length: end}, (_, i) => i);

type ColumnProps = {
  name: string;
  labels: string[];
  chosen: number;
  onChoose: (position: number) => void;
  isWide?: boolean;
};

function Column({name, labels, chosen, onChoose, isWide = false}: ColumnProps) {
  const list = useRef<ComponentRef<typeof ScrollView>>(null);
  const first = useRef(chosen);
  const showFirst = () => {
    const rowsAbove = first.current - Math.floor(ROWS_IN_SIGHT / 2);
    list.current?.scrollTo({y: styles.choice.height * rowsAbove, animated: false});
  };
  return (
    <ScrollView
      ref={list}
      role="group"
      aria-label={name}
      onLayout={showFirst}
      style={isWide ? styles.days : styles.column}
    >
      {labels.map((label, position) => {
        const isChosen = position === chosen;
        return (
          <PressableOpacity
            key={position}
            aria-selected={isChosen}
            onPress={() => onChoose(position)}
            style={[styles.choice, isChosen && styles.chosen]}
          >
            <Text style={[styles.label, isChosen && styles.chosenLabel]}>{label}</Text>
          </PressableOpacity>
        );
      })}
    </ScrollView>
  );
}

/** A day, an hour and a minute to tap. What has passed can't be confirmed. */
export function TimePicker({initial, onChange}: {initial: Date; onChange: (time: Date) => void}) {
  const {setDisabled} = useContext(PopupButtonDisableContext);
  const [days] = useState(() => daysAround(shownAt(initial)));
  const [time, setTime] = useState(() => at(shownAt(initial)));
  const shown = shownAt(time);
  const [hours, minutes] = [shown.getHours(), shown.getMinutes()];
  const isOver = isPast(time);

  useEffect(() => setDisabled(isOver), [setDisabled, isOver]);
  const choose = (next: Date) => {
    setTime(next);
    onChange(next);
  };

  return (
    <View>
      <Text style={[styles.time, isOver && styles.past]}>
        {formatDateTime(time, 'ddd, MMM D, h:mm A')}
        {isOver && ' has passed'}
      </Text>
      <View style={styles.columns}>
        <Column
          name="Day"
          isWide
          labels={days.map(day => formatDateTime(at(day, hours, minutes), 'ddd, MMM D'))}
          chosen={days.findIndex(day => day.getTime() === startOf(shown).getTime())}
          onChoose={position => choose(at(days[position]!, hours, minutes))}
        />
        <Column
          name="Hour"
          labels={numbersBelow(24).map(hour => formatDateTime(at(shown, hour, 0), 'h A'))}
          chosen={hours}
          onChoose={hour => choose(at(shown, hour, minutes))}
        />
        <Column
          name="Minute"
          labels={numbersBelow(60).map(minute => String(minute).padStart(2, '0'))}
          chosen={minutes}
          onChoose={minute => choose(at(shown, hours, minute))}
        />
      </View>
    </View>
  );
}
