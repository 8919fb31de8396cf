/** Simulates react-native-svg, but only checks the paths. */
module.exports = ({isIOS, crash}) => ({
  modules: {RNSVGRenderableModule: {}, RNSVGSvgViewModule: {}},
  views: {
    RNSVGPath: {
      /** Android crashes if a path is invalid when it mounts. Its parser is stricter than this check. */
      appears({props: {d = ''}}) {
        if (!isIOS && !/^\s*(m[^bdfgijknopruwxy]*)?$/i.test(d)) crash(`Unexpected character in ${d}`);
      },
    },
  },
});
