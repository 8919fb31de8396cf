import {Product} from '@/constants/edition';
import {RasterImage} from '@/components';
import {scaledWidth} from '@/theme';

const picture = Product.select({
  default: require('@/assets/whirloLogo.png'),
  sports_tessel: require('@/assets/tessel/whirloLogo.png'),
});

/** The game's name, as high as modals have room for. */
export const GameLogo = ({width = scaledWidth(113)}: {width?: number}) => (
  <RasterImage source={picture} alt="Whirlo" style={{width, aspectRatio: 113 / 35.59}} />
);

/** Stands in a top bar. */
export const WhirloLogo = () => <GameLogo width={scaledWidth(127)} />;
