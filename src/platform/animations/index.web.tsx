import type {AnimationItem} from 'lottie-web';
import {useEffect, useRef, useState} from 'react';
import {View} from 'react-native';
import {useAnimatedReaction} from 'react-native-reanimated';

import {useIsVisible} from '../visibility';
import type {AnimationProps, AnimationSource} from './types';

export type {AnimationProps, AnimationSource} from './types';

/** Returns the JSON data of an animation. If `source` is a URL, downloads and unzips the ".lottie" file. */
async function loadAnimationData(source: AnimationSource) {
  // lottie-web modifies the data, so each animation needs a copy.
  if (typeof source !== 'string') return structuredClone(source);
  const [{unzipSync, strFromU8}, response] = await Promise.all([import('fflate'), fetch(source)]);
  const files = unzipSync(new Uint8Array(await response.arrayBuffer()));
  const animationPath = Object.keys(files).find(path => /^a(nimations)?\/.*\.json$/.test(path))!;
  return JSON.parse(strFromU8(files[animationPath]!));
}

/** Plays a Lottie animation when it mounts. Looping animations pause while they aren't visible. */
export function Animation({source, loop = false, progress, resizeMode = 'contain', style}: AnimationProps) {
  const container = useRef<View>(null);
  const [animation, setAnimation] = useState<AnimationItem>();
  const isVisible = useIsVisible();
  const isPlaying = !progress && (!loop || isVisible);

  useEffect(() => {
    let isCanceled = false;
    let loadedAnimation: AnimationItem | undefined;
    async function load() {
      // Load lottie-web on demand to keep startup fast.
      const [{default: player}, animationData] = await Promise.all([
        import('lottie-web/build/player/lottie_light'),
        loadAnimationData(source),
      ]);
      if (isCanceled) return;
      loadedAnimation = player.loadAnimation({
        container: container.current as unknown as Element,
        animationData,
        loop,
        autoplay: false,
        rendererSettings: {preserveAspectRatio: `xMidYMid ${resizeMode === 'cover' ? 'slice' : 'meet'}`},
      });
      setAnimation(loadedAnimation);
    }
    // If loading fails, the view stays empty.
    load().catch(() => undefined);
    return () => {
      isCanceled = true;
      loadedAnimation?.destroy();
      setAnimation(undefined);
    };
  }, [source, loop, resizeMode]);

  useEffect(() => {
    if (isPlaying) animation?.play();
    else animation?.pause();
  }, [animation, isPlaying]);

  useAnimatedReaction(
    () => progress?.value,
    value => {
      // Stop just before `totalFrames`, where lottie-web renders nothing.
      if (value !== undefined) animation?.goToAndStop(value * (animation.totalFrames - 0.01), true);
    },
    [animation],
  );

  return <View ref={container} style={style} />;
}
