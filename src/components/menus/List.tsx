/*
 * Renders menu sections as groups of rows, with both exported lists sharing one renderer and
 * differing just in the row component they pass. Hidden rows are filtered out first, so a section
 * with nothing but hidden rows still renders an empty container with the section's bottom margin.
 */
import type {ComponentType} from 'react';
import {View} from 'react-native';

import {BadgeListButton, ListButton, type ListRow} from './ListButton';
import {styles} from './menus.styles';

export type ListSection = {key: string; data: ListRow[]};

type Props = {data: ListSection[]};
type Row = ComponentType<Omit<ListRow, 'key' | 'hidden'>>;

const Sections = ({data, Row}: Props & {Row: Row}) =>
  data.map(section => (
    <View key={section.key} style={styles.section}>
      {section.data
        .filter(row => !row.hidden)
        .map(({key, ...row}) => (
          <Row key={key} {...row} />
        ))}
    </View>
  ));

export const List = ({data}: Props) => <Sections data={data} Row={ListButton} />;

export const BadgeList = ({data}: Props) => <Sections data={data} Row={BadgeListButton} />;
