/** Simulates lottie-react-native. Animations end after 100 ms, unless they loop. */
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
