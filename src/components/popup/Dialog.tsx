import {useLayoutEffect, useRef, type ReactNode} from 'react';
import {View} from 'react-native';

import {withoutMarkup} from '@/components/text/markup';
import {useAnnouncement} from '@/components/useAnnouncement';

import {styles} from './Popup.styles';

type Props = {title?: string; message?: string; children: ReactNode};

/** The box of a popup. Screen readers hear its message at once and stay inside it. */
export function Dialog({title = '', message = '', children}: Props) {
  const box = useRef<View>(null);
  useLayoutEffect(() => box.current?.focus(), []);
  useAnnouncement(withoutMarkup(`${title}\n${message}`), 'high');

  return (
    <View
      ref={box}
      role="alertdialog"
      aria-modal
      aria-label={withoutMarkup(title || message)}
      tabIndex={-1}
      style={styles.box}
    >
      {children}
    </View>
  );
}
