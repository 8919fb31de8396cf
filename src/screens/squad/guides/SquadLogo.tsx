import {RasterImage} from '@/components';
import {scaledWidth} from '@/theme';

const size = {width: scaledWidth(170), height: scaledWidth(32)};

export const SquadLogo = () => (
  <RasterImage source={require('@/assets/trekline_logo_horizontal.png')} alt="Trekline" style={size} />
);
