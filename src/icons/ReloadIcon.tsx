import Svg, {Circle, G, Path} from 'react-native-svg';
import {COLORS} from '@/theme/colors';
import {FadingWord} from './drawing/FadingWord';
import {frame, type PictureProps} from './drawing/frame';

const ARROWS =
  'M83.7 91.8v-22.2c0-3.9-4.9-5.5-7.2-2.4-.5.7-.8 1.5-.8 2.4v34c0 2.1 1.8 4 4 4h34c3.8 0 5.5-5 2.4-7.3-.7-.5-1.5-.7-2.4-.7h-26c30.7-37.9 86.5-43.5 124.2-12.6 8.6 7.1 15.8 15.8 21.2 25.5 6.7 12.3 10.5 26 10.9 40 0 1.1-.2 2.7.2 3.8 1.3 3.7 6.6 3.5 7.6-.2.3-.9.2-2 .2-2.9 0-1.5-.1-3.1-.2-4.6-1-14.6-5.3-28.9-12.7-41.6-5.9-10.3-13.7-19.4-22.9-26.8-40-32.2-98.6-27.1-132.5 11.6zM228.3 218.2v22.2c0 .9.3 1.7.8 2.4 2.2 3.1 7.2 1.5 7.2-2.4v-34c0-2.1-1.8-4-4-4h-34c-3.8 0-5.5 5-2.4 7.3.7.5 1.5.7 2.4.7h26c-30.7 37.9-86.5 43.5-124.2 12.6-8.6-7.1-15.8-15.8-21.2-25.5-6.7-12.3-10.5-26-10.9-40 0-1.1.2-2.7-.2-3.8-1.3-3.7-6.6-3.5-7.6.2-.3.9-.2 2-.2 2.9 0 1.5.1 3.1.2 4.6 1 14.6 5.3 28.9 12.7 41.6 5.9 10.3 13.7 19.4 22.9 26.8 40 32.2 98.6 27.1 132.5-11.6z';

/** Offers to load again what failed to load. */
export function ReloadIcon({width}: PictureProps) {
  return (
    <Svg {...frame(width, 311)} fill="none">
      <FadingWord
        word="RELOAD"
        x={1.68}
        y={16.577}
        width={303.64}
        height={49.423}
        offsets={[
          [2, 56],
          [2, 112],
        ]}
        fill={COLORS.ICON_BACKGROUND}
      />
      <Circle cx={153.5} cy={143.5} r={91.5} fill={COLORS.ICON_FILL_PRIMARY} />
      <Path d={ARROWS} fill={COLORS.ICON_STROKE} fillRule="evenodd" clipRule="evenodd" />
    </Svg>
  );
}

/** Asks for a newer version of the app. */
export function UpdateIcon({width}: PictureProps) {
  return (
    <Svg {...frame(width, 311)} fill="none">
      <FadingWord
        word="UPDATE"
        x={3}
        y={16.577}
        width={303}
        height={49.423}
        offsets={[
          [2, 56],
          [2, 112],
        ]}
        fill={COLORS.ICON_BACKGROUND}
      />
      <Circle cx={153.5} cy={168} r={91.5} fill={COLORS.ICON_FILL_PRIMARY} />
      <G transform="translate(0 24.5)">
        <Path d={ARROWS} fill={COLORS.ICON_STROKE} fillRule="evenodd" clipRule="evenodd" />
      </G>
    </Svg>
  );
}
