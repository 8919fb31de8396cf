/** Drawings are only looked at. */
module.exports = () => ({modules: {RNSVGRenderableModule: {}, RNSVGSvgViewModule: {}}});
