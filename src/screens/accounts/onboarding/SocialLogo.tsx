import type {ComponentType} from 'react';
import Svg, {Path} from 'react-native-svg';

import {AuthenticationMethods} from '@/constants/accounts';
import {getSvgDimensions, type SvgImageProps} from '@/icons/svg/getSvgDimensions';
import {createSvgIcon} from '@/icons/svg/createSvgIcon';

const AppleGlyph = createSvgIcon(
  21,
  23,
  'M14.4 0c.3 2.7-2 5-4.4 5.1C9.7 2.5 11.9.3 14.4 0zM10.6 6.7c1.1 0 2.5-1.3 4.6-1.3 1.8 0 3.5.9 4.6 2.5-2.5 1.5-3.1 4-2.6 6 .4 1.7 1.6 3.1 3.3 3.7-1 3-3.2 5.4-5 5.4-1.8 0-2.4-1.1-4.5-1.1s-2.8 1.1-4.5 1.1C4 23 .5 17.6.5 12.4.5 7.9 3.2 5.5 6 5.5c1.9 0 3.4 1.2 4.6 1.2z',
);
const FacebookGlyph = createSvgIcon(
  24,
  23,
  'M23.5 11.5a11.5 11.5 0 1 0-13.3 11.36v-8.03H7.28V11.5h2.92V8.97c0-2.88 1.71-4.47 4.34-4.47 1.26 0 2.57.22 2.57.22v2.83h-1.45c-1.43 0-1.87.89-1.87 1.79V11.5h3.19l-.51 3.33h-2.68v8.03A11.5 11.5 0 0 0 23.5 11.5z',
);

export const AppleLogo = ({width}: SvgImageProps) => <AppleGlyph width={width} color="#FFFFFF" />;
export const FacebookLogo = ({width}: SvgImageProps) => <FacebookGlyph width={width} color="#FFFFFF" />;

export const GoogleLogo = ({width}: SvgImageProps) => (
  <Svg {...getSvgDimensions(width, 24, 23)} fill="none" strokeWidth={4.4}>
    <Path d="M4.47 7.15A8.7 8.7 0 0 1 18.15 5.35" stroke="#EA4335" />
    <Path d="M4.47 15.85A8.7 8.7 0 0 1 4.47 7.15" stroke="#FBBC05" />
    <Path d="M18.15 17.65A8.7 8.7 0 0 1 4.47 15.85" stroke="#34A853" />
    <Path d="M12 11.5H20.7A8.7 8.7 0 0 1 18.15 17.65" stroke="#4285F4" />
  </Svg>
);

const logos: {[method in AuthenticationMethods]?: ComponentType<SvgImageProps>} = {
  [AuthenticationMethods.APPLE]: AppleLogo,
  [AuthenticationMethods.FACEBOOK]: FacebookLogo,
  [AuthenticationMethods.GOOGLE]: GoogleLogo,
};

export function SocialLogo({method, width}: SvgImageProps & {method: AuthenticationMethods}) {
  const Logo = logos[method];
  return Logo ? <Logo width={width} /> : null;
}
