import {View} from 'react-native';

import {ScrollView, Text} from '@/components';
import {productId, Products} from '@/constants/edition';
import type {ScreenProps} from '@/platform/navigation/types';

import {styles} from './gallery.styles';
import {pages} from './pages';

const address = new URLSearchParams(globalThis.location?.search);
const requested = address.get('gallery') ?? '';

const linkTo = (page: string, edition: string = productId) =>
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

/** Everything that the client is drawn with, to be looked at: one page for each group, in any edition. */
export function Gallery({componentId}: ScreenProps) {
  const Page = pages[requested];
  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
      <Text role="heading" style={styles.title}>
        {Page ? requested : 'Gallery'}
      </Text>
      <Links links={Object.values(Products).map(name => ({name, href: linkTo(requested, name)}))} />
      {Page && <Links links={[{name: 'All groups', href: linkTo('')}]} />}
      <View role="main" style={styles.group}>
        {Page ? (
          <Page componentId={componentId} />
        ) : (
          <Links links={Object.keys(pages).map(name => ({name, href: linkTo(name)}))} />
        )}
      </View>
    </ScrollView>
  );
}
