import {View} from 'react-native';
import {createSvgIcon} from '@/icons/svg/createSvgIcon';
import type {SvgImageProps} from '@/icons/svg/getSvgDimensions';
import {styles} from '@/icons/logos/styles';
import {AlternateZarnLogo, ZarnName} from '@/icons/logos/ZarnMarks';

export const InvertedZarnLogo = createSvgIcon(81, 94, 'M81 0v94h-81l45-44h-18z', {svgFill: 'none'});

/** Has no container so that the parent lays out the logo and the name. */
export function AlternateZarnLogoAndName({width}: SvgImageProps) {
  return (
    <>
      <View style={styles.alternateZarnLogoContainer}>
        <AlternateZarnLogo width={width} />
      </View>
      <ZarnName width={1.5 * width} />
    </>
  );
}
