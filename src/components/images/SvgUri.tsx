import {useEffect, useEffectEvent, useState} from 'react';
import {View} from 'react-native';

import {loadSvg} from './loadSvg';
import {ParsedSvgImage, type ParsedSvg, type SvgSize} from './ParsedSvgImage';

type Props = SvgSize & {
  uri: string;
  /** Replaces the `fill` colors of the SVG. */
  fill?: string;
  onLoad?: () => void;
  /** Called if the SVG can't be downloaded or is invalid. */
  onError: () => void;
};

/** Renders an SVG from a URL and caches it on the device. */
export function SvgUri({uri, fill, width, height, onLoad, onError}: Props) {
  const [loaded, setLoaded] = useState<{uri: string; fill?: string; svg: ParsedSvg}>();

  const handleLoad = useEffectEvent((svg: ParsedSvg) => {
    setLoaded({uri, fill, svg});
    onLoad?.();
  });

  useEffect(() => {
    const controller = new AbortController();
    const {signal} = controller;
    loadSvg({uri, fill, signal}).then(
      svg => !signal.aborted && handleLoad(svg),
      () => !signal.aborted && onError(),
    );
    return () => controller.abort();
  }, [uri, fill, onError]);

  const isLoaded = loaded?.uri === uri && loaded.fill === fill;
  // Reserve space so that the layout doesn't jump when the image appears.
  if (!isLoaded) return <View style={{width, height}} />;
  return <ParsedSvgImage svg={loaded.svg} width={width} height={height} onError={onError} />;
}
