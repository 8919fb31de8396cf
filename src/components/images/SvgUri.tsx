import {useEffect, useEffectEvent, useState} from 'react';
import {View} from 'react-native';

import {loadSvg} from './loadSvg';
import {ParsedSvgImage, type ParsedSvg, type SvgSize} from './ParsedSvgImage';

type Props = SvgSize & {
  uri: string;
  fill?: string;
  onLoad?: () => void;
  /** The picture can't be had or can't be drawn. */
  onError: () => void;
};

/** A vector picture of a server, drawn from the device once it has been downloaded. */
export function SvgUri({uri, fill, width, height, onLoad, onError}: Props) {
  const [loaded, setLoaded] = useState<{uri: string; fill?: string; drawing: ParsedSvg}>();

  const show = useEffectEvent((drawing: ParsedSvg) => {
    setLoaded({uri, fill, drawing});
    onLoad?.();
  });

  useEffect(() => {
    const loading = new AbortController();
    const {signal} = loading;
    loadSvg({uri, fill, signal}).then(
      drawing => !signal.aborted && show(drawing),
      () => !signal.aborted && onError(),
    );
    return () => loading.abort();
  }, [uri, fill, onError]);

  // Keeps the picture's place, so that nothing jumps when it comes.
  if (loaded?.uri !== uri || loaded.fill !== fill) return <View style={{width, height}} />;
  return <ParsedSvgImage svg={loaded.drawing} width={width} height={height} onError={onError} />;
}
