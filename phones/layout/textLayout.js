// Measures text with the app's embedded fonts, and breaks it into lines like Android and iOS.
const {readFileSync} = require('node:fs');
const {basename, join} = require('node:path');

const opentype = require('opentype.js');

const {fonts: fontFamilies} = require('../../src/platform/fonts/embedded.json').android;
const {projectFolder} = require('../../tools/setUp');

// ── Fonts ──────────────────────────────────────────────────────────────────────────────────────────────────────
const loadedFonts = new Map();
function loadFont(path) {
  if (!loadedFonts.has(path)) {
    const file = join(projectFolder, path);
    const {buffer, byteOffset, length} = readFileSync(file);
    const font = opentype.parse(buffer.slice(byteOffset, byteOffset + length));
    const {head, hhea} = font.tables;
    loadedFonts.set(path, {
      name: basename(path, '.ttf'),
      path: file,
      font,
      kerning: font.position.getKerningTables('latn') ?? [],
      /** Caches text widths, in ems. */
      widths: new Map(),
      ascent: hhea.ascender / font.unitsPerEm,
      descent: -hhea.descender / font.unitsPerEm,
      maxAscent: head.yMax / font.unitsPerEm,
      maxDescent: -head.yMin / font.unitsPerEm,
    });
  }
  return loadedFonts.get(path);
}
const getUsedFonts = () => [...loadedFonts.values()];

const namedWeights = {normal: 400, bold: 700};
/** Returns the font of a text style with the nearest available weight. Roboto replaces the system fonts. */
function getFont({fontFamily, fontWeight}) {
  const family = fontFamilies.find(candidate => candidate.fontFamily === fontFamily);
  const {fontDefinitions} =
    family ?? fontFamilies.find(candidate => candidate.fontFamily === 'Roboto-Regular');
  const weight = Number(namedWeights[fontWeight] ?? fontWeight) || fontDefinitions[0].weight;
  const getDifference = definition => Math.abs(definition.weight - weight);
  const nearest = fontDefinitions.reduce((best, definition) =>
    getDifference(definition) < getDifference(best) ? definition : best,
  );
  return loadFont(nearest.path);
}

// ── Measuring ──────────────────────────────────────────────────────────────────────────────────────────────────
/** The zero-width joiner and the variation selector, which are part of some emojis. */
const invisibleCharacters = ['\u200d', '\ufe0f'];
/** Returns the width of a string in ems. Characters that the font lacks, such as emojis, get an estimated width. */
function getWidthInEms(text, {font, kerning, widths}) {
  if (widths.has(text)) return widths.get(text);
  let width = 0;
  let previousGlyph;
  for (const character of text) {
    const glyph = font.hasChar(character) ? font.charToGlyph(character) : undefined;
    if (glyph) width += glyph.advanceWidth / font.unitsPerEm;
    else if (!invisibleCharacters.includes(character))
      width += character.codePointAt(0) > 0x2600 ? 1.25 : 0.6;
    if (glyph && previousGlyph) {
      width += font.position.getKerningValue(kerning, previousGlyph.index, glyph.index) / font.unitsPerEm;
    }
    previousGlyph = glyph;
  }
  widths.set(text, width);
  return width;
}
const getTextWidth = (text, style) =>
  getWidthInEms(text, getFont(style)) * style.fontSize + (style.letterSpacing ?? 0) * [...text].length;

/**
 * Rounds a font size or line height up to whole pixels, as Android does. Android calculates with 32-bit floats, so
 * rounding errors can add a pixel.
 */
const roundUpToPixels = (points, scale) => Math.ceil(Math.fround(Math.fround(points) * scale)) / scale;

/**
 * Returns the height of a line in points. Without a `lineHeight`, Android leaves enough space for the font's tallest
 * glyph in the first line, and for its lowest one in the last line.
 */
function getLineHeight(style, {isAndroid, scale, isFirst, isLast}) {
  if (style.lineHeight) {
    return isAndroid && scale ? roundUpToPixels(style.lineHeight, scale) : style.lineHeight;
  }
  const {ascent, descent, maxAscent, maxDescent} = getFont(style);
  const lineAscent = isAndroid && isFirst ? maxAscent : ascent;
  const lineDescent = isAndroid && isLast ? maxDescent : descent;
  return (lineAscent + lineDescent) * style.fontSize;
}

// ── Spans ──────────────────────────────────────────────────────────────────────────────────────────────────────
const inheritedStyles = [
  'fontFamily',
  'fontWeight',
  'fontStyle',
  'fontSize',
  'lineHeight',
  'color',
  'letterSpacing',
  'textDecorationLine',
  'textTransform',
];
/**
 * Returns the text inside a node as a list of {text, style}, with inherited styles. Inline views are {text: '', style,
 * view, width}.
 */
function getSpans({props, children}, parentStyle = {fontSize: 14}) {
  const ownStyles = inheritedStyles
    .filter(name => props[name] !== undefined && props[name] !== null)
    .map(name => [name, props[name]]);
  const style = {...parentStyle, ...Object.fromEntries(ownStyles)};
  return children.flatMap(child => {
    if (child.name === 'RCTVirtualText') return getSpans(child, style);
    if (child.name !== 'RCTRawText') return [{text: '', style, view: child, width: child.props.width ?? 20}];
    const text = String(child.props.text ?? '');
    return [{text: style.textTransform === 'uppercase' ? text.toUpperCase() : text, style}];
  });
}

const measureSpan = span => ({...span, width: span.view ? span.width : getTextWidth(span.text, span.style)});
const getTotalWidth = spans => spans.reduce((sum, {width}) => sum + width, 0);
const isSpace = ({view, text}) => !view && !text.trim();

const scaleFont = (span, factor) => {
  const {fontSize, lineHeight} = span.style;
  const style = {...span.style, fontSize: fontSize * factor, lineHeight: lineHeight && lineHeight * factor};
  return {...span, style};
};

const roundFontSize = (span, scale) => ({
  ...span,
  style: {...span.style, fontSize: roundUpToPixels(span.style.fontSize, scale)},
});

// ── Lines ──────────────────────────────────────────────────────────────────────────────────────────────────────
/** Breaks text into lines that fit `maxWidth`. Returns the spans, width, and height of each line. */
function layoutText(node, maxWidth, {isAndroid, scale}) {
  const {numberOfLines, adjustsFontSizeToFit, minimumFontScale} = node.props;
  const maxLines = numberOfLines || Infinity;
  const spans = getSpans(node).map(span => (isAndroid ? roundFontSize(span, scale) : span));
  let lines = breakIntoLines(spans, maxWidth);
  if (adjustsFontSizeToFit) {
    const minFactor = minimumFontScale || 0.1;
    for (let factor = 0.95; lines.length > maxLines && factor >= minFactor; factor -= 0.05) {
      const scaledSpans = spans.map(span => scaleFont(span, factor));
      lines = breakIntoLines(scaledSpans, maxWidth);
    }
  }

  const isTruncated = lines.length > maxLines;
  if (isTruncated) {
    const remainingSpans = lines.slice(maxLines - 1).flatMap(line => line.spans);
    const lastLine = {spans: truncate(remainingSpans, maxWidth), width: maxWidth};
    lines = [...lines.slice(0, maxLines - 1), lastLine];
  }

  const emptySpan = {style: spans[0]?.style ?? {fontSize: 14, ...node.props}};
  lines.forEach((line, index) => {
    const options = {isAndroid, scale, isFirst: index === 0, isLast: index === lines.length - 1};
    const heights = (line.spans.length ? line.spans : [emptySpan]).map(({style, view}) =>
      view ? (view.props.height ?? 20) : getLineHeight(style, options),
    );
    line.height = Math.max(...heights);
  });
  return {
    lines,
    isTruncated,
    width: Math.max(...lines.map(({width}) => width)),
    height: lines.reduce((sum, {height}) => sum + height, 0),
  };
}

function breakIntoLines(spans, maxWidth) {
  const lines = [{spans: [], width: 0}];
  /** Width of the current line, including trailing spaces. */
  let usedWidth = 0;
  const fits = word => usedWidth + getTotalWidth(word) <= maxWidth + 0.02;
  function startLine() {
    lines.push({spans: [], width: 0});
    usedWidth = 0;
  }
  function appendWord(word) {
    const line = lines.at(-1);
    line.spans.push(...word);
    usedWidth += getTotalWidth(word);
    if (!isSpace(word[0])) line.width = usedWidth;
  }
  for (const word of splitIntoWords(spans)) {
    if (word[0].text === '\n') {
      startLine();
      continue;
    }
    if (isSpace(word[0])) {
      // Only the first line can start with a space.
      if (usedWidth || lines.length === 1) appendWord(word);
      continue;
    }
    if (usedWidth && !fits(word)) startLine();
    // A word that is wider than a line can break after any character.
    for (const part of fits(word) ? [word] : splitIntoCharacters(word)) {
      if (usedWidth && !fits(part)) startLine();
      appendWord(part);
    }
  }
  return lines;
}

/** Splits text after spaces and hyphens, where a line can break. A word can consist of several spans. */
function splitIntoWords(spans) {
  const words = [];
  let isWordOpen = false;
  for (const span of spans) {
    const texts = span.view ? [''] : (span.text.match(/\n|[^\S\n]+|[^\s-]*-|[^\s-]+/g) ?? []);
    for (const text of texts) {
      const part = measureSpan({...span, text});
      if (isWordOpen && !isSpace(part)) words.at(-1).push(part);
      else words.push([part]);
      isWordOpen = !isSpace(part) && !text.endsWith('-');
    }
  }
  return words;
}

const splitIntoCharacters = word =>
  word.flatMap(span => (span.view ? [[span]] : [...span.text].map(text => [measureSpan({...span, text})])));

/** Returns the spans that fit on the last visible line, with an ellipsis at the end. */
function truncate(spans, maxWidth) {
  const fittingSpans = [];
  let usedWidth = 0;
  for (const span of spans) {
    if (usedWidth + span.width + getTextWidth('…', span.style) <= maxWidth) {
      fittingSpans.push(span);
      usedWidth += span.width;
      continue;
    }
    let {text} = span;
    while (text && usedWidth + getTextWidth(`${text}…`, span.style) > maxWidth) text = text.slice(0, -1);
    return [...fittingSpans, measureSpan({...span, text: `${text.trimEnd()}…`})];
  }
  return fittingSpans;
}

/** Creates a text node with the content of a multiline text field, for `layoutText`. */
const createFieldTextNode = (props, text) => ({props, children: [{name: 'RCTRawText', props: {text}}]});

module.exports = {layoutText, createFieldTextNode, getTextWidth, getLineHeight, getFont, getUsedFonts};
