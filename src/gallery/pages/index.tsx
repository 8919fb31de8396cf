/*
 * Collects the gallery's pages under their names and adds one page that shows them all.
 */
import type {ComponentType} from 'react';

import type {ScreenProps} from '@/platform/navigation/types';

import {Headers, Levels, Motion} from './headers';
import {Contests} from './contests';
import {Buttons, Inputs, Tabs, Texts} from './controls';
import {Gates} from './gates';
import {Lists} from './lists';
import {Messages} from './messages';
import {Payments} from './payments';
import {Images, Players, Visitors} from './people';
import {Backgrounds, Icons, Illustrations} from './pictures';
import {Questions} from './questions';
import {Wheels} from './wheels';

type Props = Pick<ScreenProps, 'componentId'>;

/**
 * The order matters, because `Everything` renders the groups in the order in which they are listed
 * here.
 */
const groups = {
  Icons,
  Illustrations,
  Backgrounds,
  Texts,
  Buttons,
  Inputs,
  Tabs,
  Images,
  Players,
  Headers,
  Levels,
  Contests,
  Lists,
  Questions,
  Wheels,
  Messages,
  Gates,
  Payments,
  Motion,
  Visitors,
};

/**
 * Passes the same `componentId` to each group, so they all navigate from one screen.
 */
const Everything = (props: Props) =>
  Object.entries(groups).map(([name, Group]) => <Group key={name} {...props} />);

/**
 * `Everything` is added here and not to `groups`, since it would otherwise render itself without
 * end.
 */
export const pages: {[name: string]: ComponentType<Props> | undefined} = {...groups, Everything};
