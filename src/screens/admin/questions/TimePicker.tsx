import dayjs from 'dayjs';
import {useContext, useEffect, useRef, useState, type ComponentRef} from 'react';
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

// `Date` keeps using the old time zone after the device's time zone changes (see `platform/timeZone`). "Device dates"
// are shifted to compensate so that `getHours()` matches the device's clock.

const toDeviceDate = (date: Date) => toDeviceTime(dayjs(date)).toDate();

/** Converts a device date back to a regular date, optionally with another time of day. Drops the seconds. */
function fromDeviceDate(day: Date, hours = day.getHours(), minutes = day.getMinutes()) {
  const deviceDate = new Date(day.getFullYear(), day.getMonth(), day.getDate(), hours, minutes);
  return dayjs(deviceDate).subtract(getTimeZoneCorrection(deviceDate), 'minute').toDate();
}

const getStartOfDay = (date: Date, daysLater = 0) =>
  new Date(date.getFullYear(), date.getMonth(), date.getDate() + daysLater);

/** Returns today and the following days, each at midnight. Includes the initial day even if it's in the past. */
function getSelectableDays(initialDay: Date) {
  const today = toDeviceDate(new Date());
  const upcomingDays = Array.from({length: DAYS_AHEAD}, (_, i) => getStartOfDay(today, i).getTime());
  const timestamps = new Set([getStartOfDay(initialDay).getTime(), ...upcomingDays]);
  return [...timestamps].sort((a, b) => a - b).map(timestamp => new Date(timestamp));
}

const hourOptions = Array.from({length: 24}, (_, hour) => hour);
const minuteOptions = Array.from({length: 60}, (_, minute) => minute);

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
  const [days] = useState(() => getSelectableDays(toDeviceDate(initialTime)));
  const [time, setTime] = useState(() => fromDeviceDate(toDeviceDate(initialTime)));
  const deviceDate = toDeviceDate(time);
  const hours = deviceDate.getHours();
  const minutes = deviceDate.getMinutes();
  const isInPast = isPast(time);

  useEffect(() => setDisabled(isInPast), [setDisabled, isInPast]);

  const selectTime = (newTime: Date) => {
    setTime(newTime);
    onChange(newTime);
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
          labels={days.map(day => formatDateTime(fromDeviceDate(day, hours, minutes), 'ddd, MMM D'))}
          selectedIndex={days.findIndex(day => day.getTime() === getStartOfDay(deviceDate).getTime())}
          onSelect={index => selectTime(fromDeviceDate(days[index]!, hours, minutes))}
        />
        <Column
          name="Hour"
          labels={hourOptions.map(hour => formatDateTime(fromDeviceDate(deviceDate, hour, 0), 'h A'))}
          selectedIndex={hours}
          onSelect={hour => selectTime(fromDeviceDate(deviceDate, hour, minutes))}
        />
        <Column
          name="Minute"
          labels={minuteOptions.map(minute => String(minute).padStart(2, '0'))}
          selectedIndex={minutes}
          onSelect={minute => selectTime(fromDeviceDate(deviceDate, hours, minute))}
        />
      </View>
    </View>
  );
}
