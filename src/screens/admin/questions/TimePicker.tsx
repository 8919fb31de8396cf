import dayjs from 'dayjs';
import {useContext, useEffect, useMemo, useRef, useState, type ComponentRef} from 'react';
import {View} from 'react-native';

import {PressableOpacity, ScrollView, Text} from '@/components';
import {PopupButtonDisableContext} from '@/components/popup/contexts';
import {getTimeZoneCorrection} from '@/platform/timeZone';
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';
import {toDeviceTime, convertHexToRGBA, formatDateTime, isPast} from '@/utils';

const VISIBLE_ROWS = 5;

const {styles} = createThemedStyles({
  base: {
    time: {...Typography.BODY_MEDIUM, textAlign: 'center'},
    pastTime: {color: COLORS.ERROR},
    columns: {
      flexDirection: 'row',
      gap: scaledWidth(8),
      height: scaledWidth(44) * VISIBLE_ROWS,
      marginVertical: scaledWidth(12),
    },
    column: {flex: 1},
    wideColumn: {flex: 2},
    row: {
      alignItems: 'center',
      justifyContent: 'center',
      height: scaledWidth(44),
      borderRadius: scaledWidth(3),
    },
    selectedRow: {backgroundColor: convertHexToRGBA(COLORS.BRAND_PRIMARY, 0.25)},
    label: {...Typography.BODY, color: COLORS.SECONDARY_TEXT},
    selectedLabel: {color: COLORS.PRIMARY_TEXT},
  },
});

/** Number of days to choose from. Games are announced at most 90 days ahead. */
const DAYS_AHEAD = 90;

/** A date and time on the device's clock. `day` has the format `dayFormat`. */
type Selection = {day: string; hour: number; minute: number};

const dayFormat = 'YYYY-MM-DD';

// `Date` keeps using the old time zone after the device's time zone changes (see `platform/timeZone`). `toSelection` and
// `toTime` compensate for that.

function toSelection(time: Date): Selection {
  const deviceTime = toDeviceTime(dayjs(time));
  return {day: deviceTime.format(dayFormat), hour: deviceTime.hour(), minute: deviceTime.minute()};
}

function toTime({day, hour, minute}: Selection) {
  const deviceTime = dayjs(day).hour(hour).minute(minute);
  return deviceTime.subtract(getTimeZoneCorrection(deviceTime.toDate()), 'minute').toDate();
}

/** Returns today and the following days. Includes the initial day even if it's in the past. */
function getSelectableDays(initialDay: string) {
  const today = dayjs(toSelection(new Date()).day);
  const upcomingDays = Array.from({length: DAYS_AHEAD}, (_, i) => today.add(i, 'day').format(dayFormat));
  return [...new Set([initialDay, ...upcomingDays])].sort();
}

const hourLabels = Array.from({length: 24}, (_, hour) => `${hour % 12 || 12} ${hour < 12 ? 'AM' : 'PM'}`);
const minuteLabels = Array.from({length: 60}, (_, minute) => String(minute).padStart(2, '0'));

type ColumnProps = {
  name: string;
  labels: string[];
  selectedIndex: number;
  onSelect: (index: number) => void;
  isWide?: boolean;
};

function Column({name, labels, selectedIndex, onSelect, isWide = false}: ColumnProps) {
  const scrollView = useRef<ComponentRef<typeof ScrollView>>(null);
  const initialIndex = useRef(selectedIndex);
  const scrollToInitialRow = () => {
    const rowsAbove = initialIndex.current - Math.floor(VISIBLE_ROWS / 2);
    scrollView.current?.scrollTo({y: styles.row.height * rowsAbove, animated: false});
  };
  return (
    <ScrollView
      ref={scrollView}
      role="group"
      aria-label={name}
      onLayout={scrollToInitialRow}
      style={isWide ? styles.wideColumn : styles.column}
    >
      {labels.map((label, index) => {
        const isSelected = index === selectedIndex;
        return (
          <PressableOpacity
            key={index}
            aria-selected={isSelected}
            onPress={() => onSelect(index)}
            style={[styles.row, isSelected && styles.selectedRow]}
          >
            <Text style={[styles.label, isSelected && styles.selectedLabel]}>{label}</Text>
          </PressableOpacity>
        );
      })}
    </ScrollView>
  );
}

type Props = {initialTime: Date; onChange: (time: Date) => void};

/** Date and time picker for popups. Disables the popup's confirm button while the selected time is in the past. */
export function TimePicker({initialTime, onChange}: Props) {
  const {setDisabled} = useContext(PopupButtonDisableContext);
  const [selection, setSelection] = useState(() => toSelection(initialTime));
  const [days] = useState(() => getSelectableDays(selection.day));
  // Memoized because `toTime` depends on the time zone. If it changes, the picker must still show the time that
  // `onChange` received.
  const time = useMemo(() => toTime(selection), [selection]);
  // Differs from `selection` if the clocks are set forward and skip the selected time.
  const highlighted = useMemo(() => toSelection(time), [time]);
  const isInPast = isPast(time);

  useEffect(() => setDisabled(isInPast), [setDisabled, isInPast]);

  const select = (change: Partial<Selection>) => {
    const newSelection = {...selection, ...change};
    setSelection(newSelection);
    onChange(toTime(newSelection));
  };

  return (
    <View>
      <Text style={[styles.time, isInPast && styles.pastTime]}>
        {formatDateTime(time, 'ddd, MMM D, h:mm A')}
        {isInPast && ' has passed'}
      </Text>
      <View style={styles.columns}>
        <Column
          name="Day"
          isWide
          labels={days.map(day => dayjs(day).format('ddd, MMM D'))}
          selectedIndex={days.indexOf(highlighted.day)}
          onSelect={index => select({day: days[index]})}
        />
        <Column
          name="Hour"
          labels={hourLabels}
          selectedIndex={highlighted.hour}
          onSelect={hour => select({hour})}
        />
        <Column
          name="Minute"
          labels={minuteLabels}
          selectedIndex={highlighted.minute}
          onSelect={minute => select({minute})}
        />
      </View>
    </View>
  );
}
