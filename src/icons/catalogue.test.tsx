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

type Picture = ComponentType<Record<string, unknown>>;
interface Drawn {
  type: string;
  props: Record<string, unknown>;
  children: (Drawn | string)[] | null;
}

const catalogue = {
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
const pictures = Object.entries<unknown>(catalogue).filter(
  (entry): entry is [string, Picture] => typeof entry[1] === 'function' && entry[0] !== 'JCBString',
);

function drawn(element: ReactElement): Drawn[] {
  const collect = (node: Drawn | string): Drawn[] =>
    typeof node === 'string' ? [] : [node, ...(node.children ?? []).flatMap(collect)];
  return [render(element).toJSON() as Drawn | Drawn[] | null]
    .flat()
    .flatMap(root => (root ? collect(root) : []));
}

const sized = {width: 48, height: 48, title: 'A', answer: 'B', points: '1', label: '1'};
const coloured = {...sized, color: '#123456', fill: '#123456', iconFill: '#123456', jerseyNumber: '7'};

test.each(pictures)('%s draws shapes without a fault in their numbers', (_, Picture) => {
  for (const props of [sized, coloured]) {
    const nodes = drawn(<Picture {...props} />);
    expect(nodes.filter(({type}) => /^RNSVG(Path|Circle|Rect|Text|Line)/.test(type)).length).toBeGreaterThan(
      0,
    );
    const written = JSON.stringify(nodes, (_key, value) =>
      typeof value === 'number' ? String(value) : value,
    );
    expect(written).not.toMatch(/NaN|undefined|Infinity/);
  }
});

test('no two drawings share the names of their gradients, masks and clips', () => {
  const nodes = drawn(
    <>
      {pictures.map(([name, Picture]) => (
        <Picture key={name} {...sized} />
      ))}
      <illustrations.BackgroundSvg fill="backgroundFillGrey" background="background1" />
      <icons.HelmetIcon width={20} />
      <icons.HelmetIcon width={20} />
    </>,
  );
  const names = nodes.flatMap(({type, props}) => (/Gradient|Mask|ClipPath/.test(type) ? [props.name] : []));

  expect(names.length).toBeGreaterThan(10);
  expect(new Set(names).size).toBe(names.length);
});

test('an upward angle takes the same room as a downward one, however its parent lays it out', () => {
  render(<icons.AngleUp width={36} />);
  expect(screen.toJSON()).toHaveStyle({width: 36, height: 20});
});
