/*
 * Renders the edition's logo and, if given, a translated subtitle below it. The `tessel` product
 * has its own entry in `overrides`, and the child is the default. The fragment adds no container,
 * so the parent has to center both.
 */
import {ProductSelect} from '@/components/ProductSelect';
import {Text} from '@/components/Text';
import {Products} from '@/constants/edition';
import {tSSR} from '@/i18n';
import {TesselLogo} from '@/icons/logos/TesselMarks';
import {ZarnDazuzarLogoSVG} from '@/icons/logos/ZarnMarks';
import {COLORS, scaledWidth} from '@/theme';
import type {I18NType} from '@/utils/texts';

import {styles} from './ModalHeader.styles';

export function HeaderLogo({subtitle}: {subtitle?: I18NType}) {
  return (
    <>
      <ProductSelect
        overrides={{[Products.tessel]: <TesselLogo width={scaledWidth(200)} color={COLORS.BLACK} />}}
      >
        <ZarnDazuzarLogoSVG width={scaledWidth(180)} />
      </ProductSelect>
      {subtitle && <Text style={styles.subtitle}>{tSSR(subtitle)}</Text>}
    </>
  );
}
