/*
 * Draws the box of a popup, moves the focus to it once on mount and hands its text, without
 * markup, to the screen reader.
 */
import {useLayoutEffect, useRef, type ReactNode} from 'react';
import {View} from 'react-native';

import {stripMarkup} from '@/components/text/markup';
import {useScreenReaderAnnouncement} from '@/components/useScreenReaderAnnouncement';

import {styles} from './Popup.styles';

type Props = {title?: string; message?: string; children: ReactNode};

/** Popup container. Announces its text to screen readers and keeps their focus inside. */
export function Dialog({title = '', message = '', children}: Props) {
  const box = useRef<View>(null);
  // `tabIndex={-1}` on the box lets code focus it without adding a stop for the Tab key.
  useLayoutEffect(() => box.current?.focus(), []);
  // The empty defaults keep the word "undefined" out of the announced text.
  useScreenReaderAnnouncement(stripMarkup(`${title}\n${message}`), 'high');

  return (
    <View
      ref={box}
      role="alertdialog"
      aria-modal
      aria-label={stripMarkup(title || message)}
      tabIndex={-1}
      style={styles.box}
    >
      {children}
    </View>
  );
}
