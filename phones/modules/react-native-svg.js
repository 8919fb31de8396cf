/** Only checks the paths of SVGs. */
module.exports = ({isIOS, crash}) => ({
  modules: {RNSVGRenderableModule: {}, RNSVGSvgViewModule: {}},
  views: {
    RNSVGPath: {
      /**
       * Android parses each path when it mounts, and crashes if it's invalid. Its parser is stricter than this check.
       */
      appears({props: {d = ''}}) {
        if (!isIOS && !/^\s*(m[^bdfgijknopruwxy]*)?$/i.test(d)) crash(`Unexpected character in ${d}`);
      },
    },
  },
});
