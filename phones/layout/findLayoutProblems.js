// What looks wrong on a screen, as lines for whoever looks at its picture.
const {isField, isText, getTextContent} = require('../system/nodes');
const {layoutText} = require('./textLayout');

const rounded = ({x, y, width, height}) => [x, y, width, height].map(Math.round).join(' ');
const shortened = text => (text.length > 50 ? `${text.slice(0, 50)}…` : text);

/** Nothing that can still be scrolled into the open is a fault, unless it ends there. */
function findLayoutProblems(phone) {
  const {screen, safeArea, isIOS, layout, getBounds} = phone;
  const free = {top: safeArea.top, bottom: screen.height - safeArea.bottom};
  const notes = [];
  const place = tag => getBounds(tag, {isWholeScreen: true});
  const contains = (node, is) => is(node) || node.children.some(child => contains(child, is));

  function noteText(node, at, {clip, isScrolled, isScrolledAcross}) {
    const words = getTextContent(node).trim();
    if (!words) return;
    const note = what => notes.push(`${what}: "${shortened(words)}" at ${rounded(at)}`);
    const {padding, border} = layout.getEdgeWidths(node.tag);
    const {width, height} = layout.getFrame(node.tag);
    const room = {
      width: width - padding[1] - padding[3] - border[1] - border[3],
      height: height - padding[0] - padding[2] - border[0] - border[2],
    };
    const text = layoutText(node, room.width + 0.4, {isAndroid: !isIOS, scale: screen.scale});
    if (text.isCut) note('shortened');
    if (text.height > room.height + 1) note('higher than its box');
    if (text.width > room.width + 1) note('wider than its box');
    const isInSight =
      at.x + 0.1 < clip.right &&
      at.x + at.width > clip.left + 0.1 &&
      at.y + 0.1 < clip.bottom &&
      at.y + at.height > clip.top + 0.1;
    if (!isInSight) return;
    if (!isScrolledAcross && (at.x < -1 || at.x + at.width > screen.width + 1)) note('beside the window');
    if (isScrolled) return;
    if (at.y < -1 || at.y + at.height > screen.height + 1) note('above or below the window');
    else if (at.y < free.top - 1) note('under the upper bar');
    else if (at.y + at.height > free.bottom + 1) note('under the lower bar');
    else if (
      at.x < clip.left - 1 ||
      at.x + at.width > clip.right + 1 ||
      at.y < clip.top - 1 ||
      at.y + at.height > clip.bottom + 1
    ) {
      note('cut off');
    }
  }

  /** Where the last thing to read or press stands when a page is scrolled to its end. */
  function noteEnd(node, at, content) {
    if (at.y + at.height <= free.bottom + 1) return;
    const ends = [];
    const seek = one => {
      if (isText(one) || one.props.onClick) ends.push(place(one.tag).y + place(one.tag).height);
      one.children.forEach(seek);
    };
    seek(content);
    const contentEnd = place(content.tag).y + place(content.tag).height;
    const covered = at.y + at.height - free.bottom - (contentEnd - Math.max(...ends));
    if (ends.length && covered > 1) notes.push(`a page ends ${Math.round(covered)} under the lower bar`);
  }

  function look(node, around) {
    const props = phone.getCurrentProps(node);
    const frame = layout.getFrame(node.tag);
    if (!frame || props.display === 'none' || props.activityState === 0 || props.opacity === 0) return;
    const at = place(node.tag);
    const {clip, isScrolled} = around;

    const given = ['width', 'height'].some(
      side => typeof props[side] === 'number' && Math.abs(props[side] - frame[side]) > 1,
    );
    if (props.aspectRatio && given && typeof props.width === typeof props.height) {
      notes.push(`aspectRatio overrules ${props.width}×${props.height}: ${node.name} at ${rounded(at)}`);
    }
    const isPicture = /Image|SvgView/.test(node.name);
    if ((isPicture || isField(node)) && (frame.width < 1 || frame.height < 1)) {
      notes.push(`without size: ${node.name} ${props.placeholder ?? ''} at ${rounded(at)}`);
    }
    const isPressed = props.onClick || isField(node);
    const end = at.y + at.height;
    if (
      isPressed &&
      !isScrolled &&
      at.height < 120 &&
      at.y < screen.height &&
      end > free.bottom + 1 &&
      contains(node, isText)
    ) {
      const share = Math.min(1, (end - free.bottom) / at.height);
      notes.push(
        `button ${Math.round(share * 100)}% under the lower bar: "${shortened(getTextContent(node))}"`,
      );
    }
    if (node.name === 'RCTText') return noteText(node, at, around);
    if (node.name.startsWith('RNSVG')) return;

    const isClipped = (props.overflow ?? 'visible') !== 'visible';
    const inner = isClipped
      ? {
          left: Math.max(clip.left, at.x),
          top: Math.max(clip.top, at.y),
          right: Math.min(clip.right, at.x + at.width),
          bottom: Math.min(clip.bottom, at.y + at.height),
        }
      : clip;
    const content = /Scroll(View)?$/.test(node.name) && node.children.at(-1);
    const size = content && layout.getFrame(content.tag);
    const scrollsDown = size && size.height > frame.height + 1;
    const scrollsAcross = size && size.width > frame.width + 1;
    if (scrollsDown && !isScrolled) noteEnd(node, at, content);
    const within = {
      clip: inner,
      isScrolled: isScrolled || scrollsDown || scrollsAcross,
      isScrolledAcross: around.isScrolledAcross || scrollsAcross,
    };
    for (const child of phone.getUncoveredChildren(node)) look(child, within);
  }

  const clip = {left: 0, top: 0, right: screen.width, bottom: screen.height};
  for (const root of phone.getRootNodes()) look(root, {clip});
  return [...new Set(notes)];
}

module.exports = {findLayoutProblems};
