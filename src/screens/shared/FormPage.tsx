import {useImperativeHandle, useRef, type ComponentRef, type ReactNode, type Ref} from 'react';
import {View, type LayoutChangeEvent} from 'react-native';

import {ScrollView} from '@/components';
import {createThemedStyles, scaledWidth} from '@/theme';

type Props = {
  children: ReactNode;
  /** Buttons at the bottom of the screen, or above the keyboard while it's open. */
  footer?: ReactNode;
  ref?: Ref<ComponentRef<typeof ScrollView>>;
};

/**
 * Scrollable container for forms. Keeps the focused field and the `footer` visible above the keyboard. Tapping outside
 * the fields closes the keyboard.
 */
export function FormPage({children, footer, ref}: Props) {
  const scrollView = useRef<ComponentRef<typeof ScrollView>>(null);
  useImperativeHandle(ref, () => scrollView.current!);
  const fullHeight = useRef(0);

  /** Keeps the last fields visible when the keyboard moves the footer up. */
  const handleLayout = ({nativeEvent: {layout}}: LayoutChangeEvent) => {
    const hasShrunk = layout.height < fullHeight.current;
    if (footer && hasShrunk) scrollView.current?.scrollToEnd({animated: false});
    fullHeight.current = Math.max(fullHeight.current, layout.height);
  };

  return (
    <View style={styles.page}>
      <ScrollView
        ref={scrollView}
        reachesScreenBottom={!footer}
        contentContainerStyle={styles.content}
        onLayout={handleLayout}
      >
        {children}
      </ScrollView>
      {footer}
    </View>
  );
}

const {styles} = createThemedStyles({
  base: {
    page: {flex: 1},
    content: {flexGrow: 1, paddingBottom: scaledWidth(24)},
  },
});
