/**
 * Walks through the tree of views from each root and compares their measured frames with the
 * screen, the system bars and the text that they hold. `checkView` does the walking and passes
 * down what the ancestors clip or scroll, while the other checks add sentences to the shared
 * `problems` list. Tolerances of about a point keep rounding to pixels from being reported. The
 * result is a list of distinct descriptions, empty if nothing was found.
 */
const {isField, isText, getTextContent} = require('../system/nodes');
const {layoutText} = require('./textLayout');

/** Height in points. Taller pressable views don't count as buttons. */
const maxButtonHeight = 120;

/**
 * Rounds to whole points, so a view at 12.4, 47 with the size 100.6 × 20 reads "12 47 101 20".
 */
const formatBounds = ({x, y, width, height}) => [x, y, width, height].map(Math.round).join(' ');
const abbreviate = text => (text.length > 50 ? `${text.slice(0, 50)}…` : text);

/**
 * Returns a description of each likely layout problem on the screen, such as truncated text or a button under a system
 * bar. Views that can be scrolled into the free area don't count as problems. Positions are "x y width height" in
 * points.
 */
function findLayoutProblems(phone) {
  const {screen, safeArea, isIOS, layout, getScreenBounds} = phone;
  // The area between the system bars. On `android-small` it reaches from 24 to 640 - 48 = 592.
  const freeArea = {top: safeArea.top, bottom: screen.height - safeArea.bottom};
  const problems = [];
  const getBottom = ({y, height}) => y + height;

  /**
   * Checks a view and its descendants. `container` describes the ancestors: `visibleArea` is the area that they don't
   * clip, `isScrollable` says whether any of them scrolls, and `isScrollableSideways` whether one scrolls horizontally.
   */
  function checkView(node, container) {
    const props = phone.getCurrentProps(node);
    const frame = layout.getFrame(node.tag);
    // Leaves out a hidden view together with all its descendants. Only an opacity of exactly 0
    // counts, so a half-transparent view is still checked.
    if (!frame || props.display === 'none' || props.activityState === 0 || props.opacity === 0) return;
    const bounds = getScreenBounds(node.tag);

    checkSize(node, props, frame, bounds);
    // Inside a scroll view a button can be moved away from the bar. `checkScrollEnd` covers the
    // case where scrolling doesn't help.
    if (!container.isScrollable) checkButton(node, props, bounds);
    // A text is checked as one piece with the texts nested in it, so the walk ends here.
    if (node.name === 'RCTText') {
      checkText(node, bounds, container);
      return;
    }
    // Comes after `checkSize`, so a drawing without a size is still reported, but the shapes
    // inside it aren't examined.
    if (node.name.startsWith('RNSVG')) return;

    // The pattern fits names that end in "Scroll" or "ScrollView". Their last child is taken as
    // the content, and the view counts as scrolling only if that child is more than a point
    // larger.
    const scrollContent = /Scroll(View)?$/.test(node.name) ? node.children.at(-1) : undefined;
    const contentFrame = scrollContent && layout.getFrame(scrollContent.tag);
    const scrollsVertically = Boolean(contentFrame) && contentFrame.height > frame.height + 1;
    const scrollsSideways = Boolean(contentFrame) && contentFrame.width > frame.width + 1;
    // Only for the outermost scroll view, as an inner one can be moved by the one around it.
    if (scrollsVertically && !container.isScrollable) checkScrollEnd(bounds, scrollContent);

    // Only a view that clips narrows the area for its descendants. Otherwise they may reach beyond
    // its bounds and still be seen.
    const isClipped = (props.overflow ?? 'visible') !== 'visible';
    const childContainer = {
      visibleArea: isClipped ? intersectAreas(container.visibleArea, bounds) : container.visibleArea,
      isScrollable: container.isScrollable || scrollsVertically || scrollsSideways,
      isScrollableSideways: container.isScrollableSideways || scrollsSideways,
    };
    for (const child of phone.getUncoveredChildren(node)) checkView(child, childContainer);
  }

  const intersectAreas = (area, {x, y, width, height}) => ({
    left: Math.max(area.left, x),
    top: Math.max(area.top, y),
    right: Math.min(area.right, x + width),
    bottom: Math.min(area.bottom, y + height),
  });

  function checkSize(node, props, frame, bounds) {
    // Compares numbers only, so percentages and missing sides are ignored. With a width of 100, a
    // height of 50 and an aspect ratio of 1, a frame of 100 × 100 differs by 50 in height and is
    // reported. If only one side is a number, the ratio may rightly decide the other.
    const isOverridden = ['width', 'height'].some(
      side => typeof props[side] === 'number' && Math.abs(props[side] - frame[side]) > 1,
    );
    if (props.aspectRatio && isOverridden && typeof props.width === typeof props.height) {
      const size = `${props.width}×${props.height}`;
      problems.push(`aspectRatio overrides the size ${size}: ${node.name} at ${formatBounds(bounds)}`);
    }
    const needsSize = /Image|SvgView/.test(node.name) || isField(node);
    if (needsSize && (frame.width < 1 || frame.height < 1)) {
      problems.push(`without size: ${node.name} ${props.placeholder ?? ''} at ${formatBounds(bounds)}`);
    }
  }

  function checkButton(node, props, bounds) {
    const isPressable = props.onClick || isField(node);
    if (!isPressable || bounds.height >= maxButtonHeight || !containsText(node)) return;
    // With a free area down to 592, a button at 560 that is 64 high ends at 624. So 32 of its 64
    // points are covered, which is reported as 50%.
    const coveredHeight = getBottom(bounds) - freeArea.bottom;
    // A button that starts below the screen isn't under the bar but out of sight, so it is left
    // out.
    if (coveredHeight <= 1 || bounds.y >= screen.height) return;
    // The cap is for buttons that lie wholly within the bar, where the covered height can exceed
    // their own.
    const coveredShare = Math.min(1, coveredHeight / bounds.height);
    const text = abbreviate(getTextContent(node));
    problems.push(`button ${Math.round(coveredShare * 100)}% under the lower bar: "${text}"`);
  }
  const containsText = node => isText(node) || node.children.some(containsText);

  /**
   * Reports a scroll view whose last text or button is under the lower bar even when the view is scrolled to its end.
   */
  function checkScrollEnd(bounds, content) {
    if (getBottom(bounds) <= freeArea.bottom + 1) return;
    const bottoms = [];
    function addBottoms(node) {
      if (isText(node) || node.props.onClick) bottoms.push(getBottom(getScreenBounds(node.tag)));
      node.children.forEach(addBottoms);
    }
    addBottoms(content);
    if (!bottoms.length) return;
    // The space between the last text or button and the content's end. Both move together, so the
    // current scroll offset makes no difference.
    const spaceBelow = getBottom(getScreenBounds(content.tag)) - Math.max(...bottoms);
    // The space at the end can lift the last item above the bar. For a view that ends at 640 with
    // a free area to 592, a space of 20 leaves 48 - 20 = 28 points covered, and a space of 48
    // leaves none.
    const coveredHeight = getBottom(bounds) - freeArea.bottom - spaceBelow;
    if (coveredHeight > 1) {
      problems.push(`a scroll view ends ${Math.round(coveredHeight)} points under the lower bar`);
    }
  }

  function checkText(node, bounds, {visibleArea, isScrollable, isScrollableSideways}) {
    const content = getTextContent(node).trim();
    if (!content) return;
    const addProblem = problem =>
      problems.push(`${problem}: "${abbreviate(content)}" at ${formatBounds(bounds)}`);

    const {padding, border} = layout.getEdgeWidths(node.tag);
    const frame = layout.getFrame(node.tag);
    // The edge widths are in the order top, right, bottom, left, so 1 and 3 reduce the width, and
    // 0 and 2 the height.
    const width = frame.width - padding[1] - padding[3] - border[1] - border[3];
    const height = frame.height - padding[0] - padding[2] - border[0] - border[2];
    // Lays the text out again in the room that it really has. The extra 0.4 points exceed a pixel
    // at a scale of 2.8125, about 0.36, so a width that was rounded down doesn't wrap a text that
    // fits.
    const text = layoutText(node, width + 0.4, {isAndroid: !isIOS, scale: screen.scale});
    if (text.isTruncated) addProblem('truncated');
    if (text.height > height + 1) addProblem('taller than its view');
    if (text.width > width + 1) addProblem('wider than its view');

    const [left, top, right, bottom] = [bounds.x, bounds.y, bounds.x + bounds.width, getBottom(bounds)];
    // The text must overlap the visible area by more than 0.1 points in both directions. If it
    // doesn't, its position is ignored, but a truncation has already been reported above.
    const isVisible =
      left + 0.1 < visibleArea.right &&
      right > visibleArea.left + 0.1 &&
      top + 0.1 < visibleArea.bottom &&
      bottom > visibleArea.top + 0.1;
    if (!isVisible) return;
    if (!isScrollableSideways && (left < -1 || right > screen.width + 1)) addProblem('beside the screen');
    // Vertical positions say nothing about a text that can be scrolled, so the remaining checks
    // are for fixed ones.
    if (isScrollable) return;
    const isClipped =
      left < visibleArea.left - 1 ||
      right > visibleArea.right + 1 ||
      top < visibleArea.top - 1 ||
      bottom > visibleArea.bottom + 1;
    // Reports only the first case that fits. A text that leaves the screen would often be under a
    // bar and clipped too, and needs no three entries.
    if (top < -1 || bottom > screen.height + 1) addProblem('above or below the screen');
    else if (top < freeArea.top - 1) addProblem('under the status bar');
    else if (bottom > freeArea.bottom + 1) addProblem('under the lower bar');
    else if (isClipped) addProblem('clipped');
  }

  const screenArea = {left: 0, top: 0, right: screen.width, bottom: screen.height};
  // Has to stay below the helpers that are constants, such as `intersectAreas` and `containsText`,
  // which can't be used before their own lines have run.
  for (const node of phone.getRootNodes()) {
    checkView(node, {visibleArea: screenArea, isScrollable: false, isScrollableSideways: false});
  }
  // Drops repeated descriptions. Most contain a position, so the same text at two places is still
  // listed twice.
  return [...new Set(problems)];
}

module.exports = {findLayoutProblems};
