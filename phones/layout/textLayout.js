// The lines that texts break into, and their sizes, by the fonts that the phone builds embed.
const {readFileSync} = require('node:fs');
const {basename, join} = require('node:path');

const opentype = require('opentype.js');

const {fonts: families} = require('../../src/platform/fonts/embedded.json').android;
const {projectFolder} = require('../../tools/setUp');

const opened = new Map();
function open(path) {
  if (!opened.has(path)) {
    const file = join(projectFolder, path);
    const {buffer, byteOffset, length} = readFileSync(file);
    const font = opentype.parse(buffer.slice(byteOffset, byteOffset + length));
    const {head, hhea} = font.tables;
    opened.set(path, {
      name: basename(path, '.ttf'),
      path: file,
      font,
      kerning: font.position.getKerningTables('latn') ?? [],
      widths: new Map(),
      ascent: hhea.ascender / font.unitsPerEm,
      descent: -hhea.descender / font.unitsPerEm,
      highest: head.yMax / font.unitsPerEm,
      lowest: -head.yMin / font.unitsPerEm,
    });
  }
  return opened.get(path);
}

const namedWeights = {normal: 400, bold: 700};
/** The nearest weight of the family. Roboto stands in for the system's own fonts. */
function getFont({fontFamily, fontWeight}) {
  const family = families.find(one => one.fontFamily === fontFamily);
  const {fontDefinitions} = family ?? families.find(one => one.fontFamily === 'Roboto-Regular');
  const weight = Number(namedWeights[fontWeight] ?? fontWeight) || fontDefinitions[0].weight;
  const distance = one => Math.abs(one.weight - weight);
  return open(fontDefinitions.reduce((one, other) => (distance(other) < distance(one) ? other : one)).path);
}

const joiners = ['\u200d', '\ufe0f'];
/** In ems. Other fonts help out with what this one lacks, such as emojis. */
function emsOf(text, {font, kerning, widths}) {
  if (widths.has(text)) return widths.get(text);
  let ems = 0;
  let before;
  for (const letter of text) {
    const glyph = font.hasChar(letter) ? font.charToGlyph(letter) : undefined;
    if (glyph) ems += glyph.advanceWidth / font.unitsPerEm;
    else if (!joiners.includes(letter)) ems += letter.codePointAt(0) > 0x2600 ? 1.25 : 0.6;
    if (glyph && before)
      ems += font.position.getKerningValue(kerning, before.index, glyph.index) / font.unitsPerEm;
    before = glyph;
  }
  widths.set(text, ems);
  return ems;
}
const getTextWidth = (text, style) =>
  emsOf(text, getFont(style)) * style.fontSize + (style.letterSpacing ?? 0) * [...text].length;

/** Android's letters and lines are whole pixels high, counted with so few digits that some get one too many. */
const inWholePixels = (points, scale) => Math.ceil(Math.fround(Math.fround(points) * scale)) / scale;

/** Without a `lineHeight`, Android keeps room for the font's tallest letters in the first line and the last. */
function getLineHeight(style, {isAndroid, scale, isFirst, isLast}) {
  if (style.lineHeight) return isAndroid && scale ? inWholePixels(style.lineHeight, scale) : style.lineHeight;
  const {ascent, descent, highest, lowest} = getFont(style);
  const up = isAndroid && isFirst ? highest : ascent;
  const down = isAndroid && isLast ? lowest : descent;
  return (up + down) * style.fontSize;
}

const handedDown = [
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
/** A text's parts with the style that each ends up with. Views among the words are boxes. */
function partsOf({props, children}, outer = {fontSize: 14}) {
  const own = handedDown.filter(name => props[name] !== undefined && props[name] !== null);
  const style = {...outer, ...Object.fromEntries(own.map(name => [name, props[name]]))};
  return children.flatMap(child => {
    if (child.name === 'RCTVirtualText') return partsOf(child, style);
    if (child.name !== 'RCTRawText') return [{text: '', style, box: child, width: child.props.width ?? 20}];
    const text = String(child.props.text ?? '');
    return [{text: style.textTransform === 'uppercase' ? text.toUpperCase() : text, style}];
  });
}

const measured = part => ({...part, width: part.box ? part.width : getTextWidth(part.text, part.style)});
const widthOfAll = parts => parts.reduce((sum, {width}) => sum + width, 0);
const isSpace = ({box, text}) => !box && !text.trim();

/** Lines break after spaces and hyphens only; parts without one between them stay together. */
function wordsOf(parts) {
  const words = [];
  let isOpen = false;
  for (const part of parts) {
    const pieces = part.box ? [''] : (part.text.match(/\n|[^\S\n]+|[^\s-]*-|[^\s-]+/g) ?? []);
    for (const text of pieces) {
      const piece = measured({...part, text});
      if (isOpen && !isSpace(piece)) words.at(-1).push(piece);
      else words.push([piece]);
      isOpen = !isSpace(piece) && !text.endsWith('-');
    }
  }
  return words;
}

/** What is wider than a whole line breaks anywhere. */
const lettersOf = word =>
  word.flatMap(piece => (piece.box ? [[piece]] : [...piece.text].map(text => [measured({...piece, text})])));

function breakIntoLines(parts, room) {
  const lines = [{pieces: [], width: 0}];
  let used = 0;
  const fits = word => used + widthOfAll(word) <= room + 0.02;
  function startLine() {
    lines.push({pieces: [], width: 0});
    used = 0;
  }
  function add(word) {
    const line = lines.at(-1);
    line.pieces.push(...word);
    used += widthOfAll(word);
    // Spaces at a line's end take no room.
    if (!isSpace(word[0])) line.width = used;
  }
  for (const word of wordsOf(parts)) {
    if (word[0].text === '\n') startLine();
    else if (isSpace(word[0])) {
      if (used || lines.length === 1) add(word);
    } else {
      if (used && !fits(word)) startLine();
      for (const one of fits(word) ? [word] : lettersOf(word)) {
        if (used && !fits(one)) startLine();
        add(one);
      }
    }
  }
  return lines;
}

/** The last line that may be shown ends with an ellipsis where more would follow. */
function shorten(pieces, room) {
  const kept = [];
  let used = 0;
  for (const piece of pieces) {
    if (used + piece.width + getTextWidth('…', piece.style) <= room) {
      kept.push(piece);
      used += piece.width;
      continue;
    }
    let text = piece.text;
    while (text && used + getTextWidth(`${text}…`, piece.style) > room) text = text.slice(0, -1);
    return [...kept, measured({...piece, text: `${text.trimEnd()}…`})];
  }
  return kept;
}

const shrunk = (parts, scale) =>
  parts.map(part => {
    const {fontSize, lineHeight} = part.style;
    return {
      ...part,
      style: {...part.style, fontSize: fontSize * scale, lineHeight: lineHeight && lineHeight * scale},
    };
  });

const inWholeLetters = (part, scale) => ({
  ...part,
  style: {...part.style, fontSize: inWholePixels(part.style.fontSize, scale)},
});

/** The lines of a text in a room of this width, each with its pieces, width and height. */
function layoutText(node, room, {isAndroid, scale}) {
  const {numberOfLines, adjustsFontSizeToFit, minimumFontScale} = node.props;
  const limit = numberOfLines || Infinity;
  const parts = partsOf(node).map(part => (isAndroid ? inWholeLetters(part, scale) : part));
  let lines = breakIntoLines(parts, room);
  const smallest = minimumFontScale || 0.1;
  for (let scale = 0.95; adjustsFontSizeToFit && lines.length > limit && scale >= smallest; scale -= 0.05) {
    lines = breakIntoLines(shrunk(parts, scale), room);
  }
  const isCut = lines.length > limit;
  if (isCut) {
    const rest = lines.slice(limit - 1).flatMap(({pieces}) => pieces);
    lines = [...lines.slice(0, limit - 1), {pieces: shorten(rest, room), width: room}];
  }
  const empty = [{style: parts[0]?.style ?? {fontSize: 14, ...node.props}}];
  lines.forEach((line, index) => {
    const place = {isAndroid, scale, isFirst: index === 0, isLast: index === lines.length - 1};
    const heights = (line.pieces.length ? line.pieces : empty).map(({style, box}) =>
      box ? (box.props.height ?? 20) : getLineHeight(style, place),
    );
    line.height = Math.max(...heights);
  });
  return {
    lines,
    isCut,
    width: Math.max(...lines.map(({width}) => width)),
    height: lines.reduce((sum, {height}) => sum + height, 0),
  };
}

/** A field of several lines breaks what it shows like any other text. */
const createFieldTextNode = (props, text) => ({props, children: [{name: 'RCTRawText', props: {text}}]});

const getUsedFonts = () => [...opened.values()];

module.exports = {layoutText, createFieldTextNode, getTextWidth, getLineHeight, getFont, getUsedFonts};
