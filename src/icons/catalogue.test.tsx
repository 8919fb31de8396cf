/*
 * Renders the icons and illustrations to their native nodes and checks the result as a whole. The
 * modules' exports are merged into one list, so a component newly exported from either index is
 * tested without changes here. The tests look for broken numbers, for repeated definition IDs and
 * for the size of AngleUp.
 */
import {render, screen} from '@testing-library/react-native';
import type {ComponentType, ReactElement} from 'react';
import * as illustrations from '@/illustrations';
import * as icons from '.';
import {History} from './arrows';
import {MinimalLogo} from './logos/MinimalLogo';
import {TesselLogo, TesselStacked} from './logos/TesselMarks';
import {ZarnDazuzarLogoSVG} from './logos/ZarnMarks';
import {NotificationAlert} from './NotificationAlert';
import {UpdateIcon} from './ReloadIcon';

type IconComponent = ComponentType<Record<string, unknown>>;
interface RenderedNode {
  type: string;
  props: Record<string, unknown>;
  children: (RenderedNode | string)[] | null;
}

/**
 * Later entries replace earlier ones with the same name. History gets a different key here so that
 * it doesn't replace the other icon called History.
 */
const allIcons = {
  ...icons,
  ...illustrations,
  History20: History,
  MinimalLogo,
  NotificationAlert,
  TesselLogo,
  TesselStacked,
  UpdateIcon,
  ZarnDazuzarLogoSVG,
};
/**
 * Constants are dropped, and JCBString is left out because it returns a string and not an element.
 * A component wrapped in memo or forwardRef is an object, so it would be skipped too.
 */
const components = Object.entries<unknown>(allIcons).filter(
  (entry): entry is [string, IconComponent] => typeof entry[1] === 'function' && entry[0] !== 'JCBString',
);

/** Returns all rendered elements in a flat list. */
function renderNodes(element: ReactElement): RenderedNode[] {
  // Lists a parent before its children and leaves out text.
  const flatten = (node: RenderedNode | string): RenderedNode[] =>
    typeof node === 'string' ? [] : [node, ...(node.children ?? []).flatMap(flatten)];
  // toJSON gives null, one node or, for a fragment, an array of nodes; wrapping and flattening
  // handles all three.
  return [render(element).toJSON() as RenderedNode | RenderedNode[] | null]
    .flat()
    .flatMap(root => (root ? flatten(root) : []));
}

const requiredProps = {width: 48, height: 48, title: 'A', answer: 'B', points: '1', label: '1'};
const allProps = {
  ...requiredProps,
  color: '#123456',
  fill: '#123456',
  iconFill: '#123456',
  jerseyNumber: '7',
};

test.each(components)('%s renders shapes without invalid numbers', (_, Icon) => {
  for (const props of [requiredProps, allProps]) {
    const nodes = renderNodes(<Icon {...props} />);
    expect(nodes.filter(({type}) => /^RNSVG(Path|Circle|Rect|Text|Line)/.test(type)).length).toBeGreaterThan(
      0,
    );
    // JSON would write NaN and Infinity as null and hide them, so numbers are turned into strings
    // first.
    const json = JSON.stringify(nodes, (_key, value) => (typeof value === 'number' ? String(value) : value));
    expect(json).not.toMatch(/NaN|undefined|Infinity/);
  }
});

test('gradients, masks, and clip paths have unique IDs in all icons and illustrations', () => {
  // Everything is rendered in one tree because useId only promises unique values within one root.
  // HelmetIcon is added twice to compare two copies of the same icon.
  const nodes = renderNodes(
    <>
      {components.map(([name, Icon]) => (
        <Icon key={name} {...requiredProps} />
      ))}
      <illustrations.BackgroundSvg fill="backgroundFillGrey" background="background1" />
      <icons.HelmetIcon width={20} />
      <icons.HelmetIcon width={20} />
    </>,
  );
  // The native nodes carry the id of a definition in their name prop.
  const ids = nodes.flatMap(({type, props}) => (/Gradient|Mask|ClipPath/.test(type) ? [props.name] : []));

  // Keeps the test from passing when no IDs were found.
  expect(ids.length).toBeGreaterThan(10);
  expect(new Set(ids).size).toBe(ids.length);
});

test('AngleUp sets its own size, so that parents do not stretch it', () => {
  render(<icons.AngleUp width={36} />);
  expect(screen.toJSON()).toHaveStyle({width: 36, height: 20});
});
