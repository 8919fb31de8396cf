import {useImperativeHandle, useRef, type ComponentRef, type ReactNode, type Ref} from 'react';
import {View, type LayoutChangeEvent} from 'react-native';

import {ScrollView} from '@/components';
import {createThemedStyles, scaledWidth} from '@/theme';

type Props = {
  children: ReactNode;
  /** Stands at the screen's end and above the keyboard. Other buttons follow their fields. */
  footer?: ReactNode;
  ref?: Ref<ComponentRef<typeof ScrollView>>;
};

/**
 * What every form stands in: the keyboard hides neither the field that is typed into nor the form's button, and a tap
 * beside the fields closes it.
 */
export function FormPage({children, footer, ref}: Props) {
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  useImperativeHandle(ref, () => scroller.current!);
  const fullHeight = useRef(0);

  /** The fields stand last, so they are what is left in sight above a footer that the keyboard has lifted. */
  const followFields = ({nativeEvent: {layout}}: LayoutChangeEvent) => {
    if (footer && layout.height < fullHeight.current) scroller.current?.scrollToEnd({animated: false});
    fullHeight.current = Math.max(fullHeight.current, layout.height);
  };

  return (
    <View style={styles.page}>
      <ScrollView
        ref={scroller}
        reachesScreenBottom={!footer}
        contentContainerStyle={styles.content}
        onLayout={followFields}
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
