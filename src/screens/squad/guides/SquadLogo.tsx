/*
 * Renders the horizontal logo image in a box whose width and height both go through scaledWidth.
 */
import {RasterImage} from '@/components';
import {createThemedStyles, scaledWidth} from '@/theme';

const {styles} = createThemedStyles({base: {logo: {width: scaledWidth(170), height: scaledWidth(32)}}});

export const SquadLogo = () => (
  <RasterImage source={require('@/assets/trekline_logo_horizontal.png')} alt="Trekline" style={styles.logo} />
);
