import {useRef, useState, type ComponentRef, type ReactNode} from 'react';
import {KeyboardAvoidingView, type LayoutChangeEvent} from 'react-native';

import {ScrollView} from '@/components';
import {screenSize} from '@/platform/dimensions';
import {createThemedStyles, scaledWidth} from '@/theme';
import {isAndroid} from '@/utils';

type Props = {
  children: ReactNode;
  /** Stands at the screen's end and above the keyboard. Other buttons follow their fields. */
  footer?: ReactNode;
};

/**
 * What every form stands in: the keyboard hides neither the field that is typed into nor the form's button, and a tap
 * beside the fields closes it.
 */
export function FormPage({children, footer}: Props) {
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const fullHeight = useRef(0);
  const [page, setPage] = useState({screen: screenSize().height, height: 0});
  // iOS makes room inside the scroll view by itself, but lifts nothing that stands below it.
  const isLifted = isAndroid() || footer !== undefined;

  /** The keyboard makes the page lower, which doesn't count; on another screen it is another page. */
  const measure = ({nativeEvent: {layout}}: LayoutChangeEvent) => {
    const screen = screenSize().height;
    setPage(last => ({
      screen,
      height: last.screen === screen ? Math.max(last.height, layout.height) : layout.height,
    }));
  };

  /** The fields stand last, so they are what is left in sight above a footer that the keyboard has lifted. */
  const followFields = ({nativeEvent: {layout}}: LayoutChangeEvent) => {
    if (footer && layout.height < fullHeight.current) scroller.current?.scrollToEnd({animated: false});
    fullHeight.current = Math.max(fullHeight.current, layout.height);
  };

  return (
    <KeyboardAvoidingView
      behavior="padding"
      enabled={isLifted}
      // The page ends with the screen: whatever the screen has more stands above the page.
      keyboardVerticalOffset={page.screen - page.height}
      onLayout={measure}
      style={styles.page}
    >
      <ScrollView
        ref={scroller}
        automaticallyAdjustKeyboardInsets={!isLifted}
        contentContainerStyle={styles.content}
        onLayout={followFields}
      >
        {children}
      </ScrollView>
      {footer}
    </KeyboardAvoidingView>
  );
}

const {styles} = createThemedStyles({
  base: {
    page: {flex: 1},
    content: {flexGrow: 1, paddingBottom: scaledWidth(24)},
  },
});
