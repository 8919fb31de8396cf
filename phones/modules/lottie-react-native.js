/** Animations are only awaited: each lasts a tenth of a second, unless it never ends. */
module.exports = ({later}) => ({
  views: {
    LottieAnimationView: {
      appears: (node, emit) => emit('topAnimationLoaded'),
      play({props}, emit) {
        if (!props.loop) later(() => emit('topAnimationFinish', {isCancelled: false}), 100);
      },
    },
  },
});
