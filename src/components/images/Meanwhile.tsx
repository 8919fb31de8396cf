import {useEffect, useState, type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

/** Pictures that are on the device come sooner: nothing should flash up before them. */
const NOTICED = 200;

/** Lies in a picture's place while that is on its way. */
export function Meanwhile({children}: {children: ReactNode}) {
  const [isDue, setIsDue] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsDue(true), NOTICED);
    return () => clearTimeout(timer);
  }, []);
  return isDue && <View style={StyleSheet.absoluteFill}>{children}</View>;
}
