import type {AnimationItem} from 'lottie-web';
import {useEffect, useRef, useState} from 'react';
import {View} from 'react-native';
import {useAnimatedReaction} from 'react-native-reanimated';

import {useIsVisible} from '../visibility';
import type {AnimationProps, AnimationSource} from './types';

export type {AnimationProps, AnimationSource} from './types';

/** The player changes what it is given, so each gets its own. */
async function read(source: AnimationSource) {
  if (typeof source !== 'string') return structuredClone(source);
  const [{unzipSync, strFromU8}, reply] = await Promise.all([import('fflate'), fetch(source)]);
  const files = unzipSync(new Uint8Array(await reply.arrayBuffer()));
  const animation = Object.keys(files).find(name => /^a(nimations)?\/.*\.json$/.test(name))!;
  return JSON.parse(strFromU8(files[animation]!));
}

/**
 * A vector animation. It plays once as soon as it is drawn, unless it follows a value or loops, which it does while it is
 * in sight.
 */
export function Animation({source, loop = false, progress, resizeMode = 'contain', style}: AnimationProps) {
  const container = useRef<View>(null);
  const [animation, setAnimation] = useState<AnimationItem>();
  const isInSight = useIsVisible();
  const isPlaying = !progress && (!loop || isInSight);

  useEffect(() => {
    let isGone = false;
    let loaded: AnimationItem | undefined;
    async function load() {
      // The player comes with the first animation: start-up doesn't wait for it.
      const [{default: player}, animationData] = await Promise.all([
        import('lottie-web/build/player/lottie_light'),
        read(source),
      ]);
      if (isGone) return;
      loaded = player.loadAnimation({
        container: container.current as unknown as Element,
        animationData,
        loop,
        autoplay: false,
        rendererSettings: {preserveAspectRatio: `xMidYMid ${resizeMode === 'cover' ? 'slice' : 'meet'}`},
      });
      setAnimation(loaded);
    }
    // Without a network the place stays empty.
    load().catch(() => undefined);
    return () => {
      isGone = true;
      loaded?.destroy();
      setAnimation(undefined);
    };
  }, [source, loop, resizeMode]);

  useEffect(() => {
    if (isPlaying) animation?.play();
    else animation?.pause();
  }, [animation, isPlaying]);

  useAnimatedReaction(
    () => progress?.value,
    moment => {
      // At the very end, nothing is drawn.
      if (moment !== undefined) animation?.goToAndStop(moment * (animation.totalFrames - 0.01), true);
    },
    [animation],
  );

  return <View ref={container} style={style} />;
}
