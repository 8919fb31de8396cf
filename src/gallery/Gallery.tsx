/*
 * Shows either one group of examples or a list of links to all groups, depending on the `gallery`
 * parameter of the URL. The parameter is read once, when the module loads, and no state holds the
 * page, so the links work by loading a new URL. They carry the edition along, which lets a group
 * be compared across products.
 */
import {View} from 'react-native';

import {ScrollView, Text} from '@/components';
import {productId, Products} from '@/constants/edition';
import type {ScreenProps} from '@/platform/navigation/types';

import {styles} from './gallery.styles';
import {pages} from './pages';

/**
 * Where there is no `location`, the parameters are empty, and the list of groups appears.
 */
const urlParams = new URLSearchParams(globalThis.location?.search);
const requestedPage = urlParams.get('gallery') ?? '';

const getPageUrl = (page: string, edition: string = productId) =>
  `?${new URLSearchParams({gallery: page, edition})}`;

const Links = ({links}: {links: {name: string; href: string}[]}) => (
  <View role="navigation" style={styles.links}>
    {links.map(({name, href}) => (
      <Text key={name} role="link" {...{href}} style={styles.link}>
        {name}
      </Text>
    ))}
  </View>
);

/** Shows all components, icons, and illustrations. Each group has its own page. */
export function Gallery({componentId}: ScreenProps) {
  // Undefined for a name without a page, which then shows the list as well.
  const Page = pages[requestedPage];
  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
      <Text role="heading" style={styles.title}>
        {Page ? requestedPage : 'Gallery'}
      </Text>
      <Links links={Object.values(Products).map(name => ({name, href: getPageUrl(requestedPage, name)}))} />
      {Page && <Links links={[{name: 'All groups', href: getPageUrl('')}]} />}
      <View role="main" style={styles.group}>
        {Page ? (
          <Page componentId={componentId} />
        ) : (
          <Links links={Object.keys(pages).map(name => ({name, href: getPageUrl(name)}))} />
        )}
      </View>
    </ScrollView>
  );
}
