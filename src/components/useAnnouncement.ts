import {useEffect, useRef} from 'react';
import {AccessibilityInfo} from 'react-native';

/** Reads out what has just appeared. In a browser the role of what appeared does that. */
export function useAnnouncement(text: string) {
  const announced = useRef(text);
  useEffect(() => AccessibilityInfo.announceForAccessibility(announced.current), []);
}
