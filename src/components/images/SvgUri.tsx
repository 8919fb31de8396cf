import {useEffect, useEffectEvent, useState} from 'react';
import {View} from 'react-native';

import {forgetVector, loadVector} from './loadVector';
import {recolour} from './recolour';
import {VectorText, type VectorSize} from './VectorText';

type Props = VectorSize & {
  uri: string;
  fill?: string;
  onLoad?: () => void;
  /** The picture can't be had or can't be drawn. */
  onError: () => void;
};

/** A vector picture of a server, drawn from the device once it has been downloaded. */
export function SvgUri({uri, fill, width, height, onLoad, onError}: Props) {
  const [loaded, setLoaded] = useState<{uri: string; fill?: string; svg: string}>();

  const show = useEffectEvent((svg: string) => {
    setLoaded({uri, fill, svg: recolour(svg, fill)});
    onLoad?.();
  });

  useEffect(() => {
    const loading = new AbortController();
    const {signal} = loading;
    loadVector({uri, fill, signal}).then(
      svg => !signal.aborted && show(svg),
      () => !signal.aborted && onError(),
    );
    return () => loading.abort();
  }, [uri, fill, onError]);

  // Keeps the picture's place, so that nothing jumps when it comes.
  if (loaded?.uri !== uri || loaded.fill !== fill) return <View style={{width, height}} />;

  const giveUp = () => {
    void forgetVector(uri, fill);
    onError();
  };
  return <VectorText svg={loaded.svg} width={width} height={height} onError={giveUp} />;
}
