/*
 * Maps page names to components that need only a `componentId`.
 */
import type {ComponentType} from 'react';

import type {ScreenProps} from '@/platform/navigation/types';

import {Headers, Levels, Motion} from './chrome';
import {Buttons, Inputs, Tabs, Texts} from './controls';
import {Messages} from './messages';
import {Images, Players, Visitors} from './people';
import {Backgrounds, Icons, Illustrations} from './pictures';

type Page = ComponentType<Pick<ScreenProps, 'componentId'>>;

/**
 * The shorthand makes each component's name its lookup key. `undefined` in the type forces callers
 * to handle a name without a page.
 */
export const pages: {[name: string]: Page | undefined} = {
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
  Messages,
  Motion,
  Visitors,
};
