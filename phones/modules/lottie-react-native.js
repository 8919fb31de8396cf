/** Ends each animation after 100 ms, unless it loops. */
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
