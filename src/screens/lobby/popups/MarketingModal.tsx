/*
 * Renders whichever parts of a marketing message are present and leaves out the rest. It logs the
 * view when it mounts, and once the image has loaded, the measured ratio replaces the one that was
 * passed in.
 */
import {useEffect, useState} from 'react';
import {View} from 'react-native';

import {
  messagePageStyles as styles,
  ModalHeader,
  PrimaryButton,
  RasterImage,
  ScrollView,
  Text,
} from '@/components';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {logMessageView, useNavigation} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import type {MarketingPopup} from '@/services/records';
import {createThemedStyles, scaledWidth, Typography} from '@/theme';

type Props = ScreenProps &
  Pick<MarketingPopup, 'title' | 'body' | 'buttonCopy' | 'analyticsTag'> & {
    /**
     * Without a source, no image is rendered and `aspectRatio` has no effect.
     */
    imageSrc?: string;
    /** Width divided by height. Prevents a layout shift when the image loads. */
    aspectRatio?: number;
  };

/** Shows a marketing message from the server. */
export function MarketingModal({
  componentId,
  title,
  body,
  buttonCopy,
  analyticsTag,
  imageSrc,
  aspectRatio: initialAspectRatio,
}: Props) {
  const {dismissModal} = useNavigation(componentId);
  // Starts with the given ratio, if there is one, to reserve the space. A loaded image of 600 by
  // 400 then sets it to 1.5.
  const [aspectRatio, setAspectRatio] = useState(initialAspectRatio);

  // Depends only on the tag and the title, so the state change after the image loads doesn't log a
  // second view.
  useEffect(() => {
    // An empty tag counts as missing: the title is logged instead, or an empty string if that is
    // missing too.
    logMessageView(NAVIGATION_SCREENS.GENERAL.MARKETING_MODAL, analyticsTag || title || '');
  }, [analyticsTag, title]);

  return (
    <View style={styles.page}>
      <ModalHeader componentId={componentId} showLogo />
      <ScrollView style={ownStyles.scroll} contentContainerStyle={ownStyles.message}>
        {imageSrc && (
          <RasterImage
            source={imageSrc}
            onLoad={({source: {width, height}}) => setAspectRatio(width / height)}
            style={[styles.marketingPicture, ownStyles.image, aspectRatio ? {aspectRatio} : undefined]}
          />
        )}
        {title && (
          <Text role="heading" style={ownStyles.title}>
            {title}
          </Text>
        )}
        {body && <Text style={Typography.BODY}>{body}</Text>}
        {buttonCopy && (
          <View style={ownStyles.bottom}>
            <PrimaryButton text={buttonCopy} onPress={() => void dismissModal()} />
          </View>
        )}
      </ScrollView>
    </View>
  );
}

/**
 * `message` grows to the full height of the scroll view, and `bottom` takes the space that is
 * left, which pushes the button to the lower edge. Long messages scroll instead.
 */
const {styles: ownStyles} = createThemedStyles({
  base: {
    scroll: {flex: 1, width: '100%'},
    message: {flexGrow: 1, rowGap: scaledWidth(16), padding: scaledWidth(16), paddingBottom: scaledWidth(32)},
    image: {width: '100%'},
    title: {...Typography.TITLE, textAlign: 'left'},
    bottom: {flexGrow: 1, justifyContent: 'flex-end'},
  },
});
