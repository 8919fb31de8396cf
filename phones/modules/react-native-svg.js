/** Drawings are only looked at. */
module.exports = ({isIOS, crash}) => ({
  modules: {RNSVGRenderableModule: {}, RNSVGSvgViewModule: {}},
  views: {
    RNSVGPath: {
      /** Android reads each path at once, and is stricter than this. */
      appears({props: {d = ''}}) {
        if (!isIOS && !/^\s*(m[^bdfgijknopruwxy]*)?$/i.test(d)) crash(`Unexpected character in ${d}`);
      },
    },
  },
});
