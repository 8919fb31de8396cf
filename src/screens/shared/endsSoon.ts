import dayjs from 'dayjs';

/** Less than that many whole hours away, or over: time to count down. Without a time that can be read, never. */
const COUNTDOWN_HOURS = 5;

export const endsSoon = (time: string) => dayjs(time).diff(dayjs(), 'hour') < COUNTDOWN_HOURS;
