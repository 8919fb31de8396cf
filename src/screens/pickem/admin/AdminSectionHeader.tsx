/*
 * Puts a row of group-wide admin buttons beneath the usual section header. The section supplies
 * both parts: the header receives it whole, while the buttons get the group identifier, question
 * count, title and lock time out of it. Sections without a group identifier show the header alone.
 */
import type {ComponentProps} from 'react';
import {View} from 'react-native';

import type {QuestionStatus} from '@/constants/schema';
import {tSSR} from '@/i18n';
import {createThemedStyles, scaledWidth} from '@/theme';
import {convertMinimalToI18NType} from '@/utils';

import {OverUnderSectionHeader} from '../lines/OverUnderSectionHeader';
import {MultiLineAdminFilter} from './MultiLineAdminFilter';

const {styles} = createThemedStyles({base: {group: {width: scaledWidth(343)}}});

type Props = ComponentProps<typeof OverUnderSectionHeader> & {contestId: string; status: QuestionStatus};

/** Header of a question group, with buttons that let operators change the whole group. */
export function AdminSectionHeader({contestId, status, ...header}: Props) {
  // `qGI` also serves as the key of the buttons, so they remount when the section changes to
  // another group.
  const {qGI, title, lockTime, q} = header.section;
  return (
    <View style={styles.group}>
      <OverUnderSectionHeader {...header} />
      {qGI && (
        <MultiLineAdminFilter
          key={qGI}
          contestId={contestId}
          qgI={qGI}
          numQuestions={q.length}
          subject={tSSR(convertMinimalToI18NType(title))}
          lockTime={lockTime}
          status={status}
        />
      )}
    </View>
  );
}
