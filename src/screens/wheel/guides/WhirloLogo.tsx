import {Product} from '@/constants/edition';
import {RasterImage} from '@/components';
import {scaledWidth} from '@/theme';

const logo = Product.select({
  default: require('@/assets/whirloLogo.png'),
  sports_tessel: require('@/assets/tessel/whirloLogo.png'),
});

/** Logo of the wheel game. The default size fits the header of a modal. */
export const GameLogo = ({width = scaledWidth(113)}: {width?: number}) => (
  <RasterImage source={logo} alt="Whirlo" style={{width, aspectRatio: 113 / 35.59}} />
);

/** The logo for top bars. */
export const WhirloLogo = () => <GameLogo width={scaledWidth(127)} />;
