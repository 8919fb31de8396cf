import {memo, useCallback} from 'react';
import {View} from 'react-native';

import {ImageWrapper, LongList, PressableOpacity, Text, type LongListProps} from '@/components';
import {t} from '@/i18n';
import {useRerenderOnResize} from '@/platform/dimensions';
import type {LobbyContest} from '@/services/records';
import {selectGameLevel, useReduxSelector} from '@/store';

import {ContestLevelsInfo} from './ContestLevelsInfo';
import {styles} from './lobby.styles';
import type {GoToContest} from './useGoToContest';

type RowProps = {contest: LobbyContest; goToContest: GoToContest};

export const ContestRow = memo(({contest, goToContest}: RowProps) => {
  useRerenderOnResize();
  const {_id, type, title, renderType, lobby} = contest;
  const gameLevel = useReduxSelector(selectGameLevel({gameLevel: renderType}));
  const levelTexts = gameLevel && [t('loyalty.contestTile', gameLevel), gameLevel.previewText];
  return (
    <PressableOpacity
      accessibilityLabel={[title, ...(levelTexts ?? [])].filter(Boolean).join(', ')}
      onPress={() => goToContest({_id, type, title, renderType})}
      style={styles.row}
    >
      <ImageWrapper
        key={lobby?.image?.path}
        {...lobby?.image}
        {...styles.rowPicture}
        replacesFailedPhotos
        showsFallbackWhileLoading
        // Only the picture names the contest.
        fallbackComponent={
          <View style={[styles.rowPicture, styles.rowName]}>
            <Text numberOfLines={1} style={styles.rowTitle}>
              {title}
            </Text>
          </View>
        }
      />
      <View style={styles.levels}>
        <ContestLevelsInfo contest={contest} />
      </View>
    </PressableOpacity>
  );
});

/** What the list of any lobby takes beside its rows. */
export type LobbyListProps = Pick<LongListProps<object>, 'header' | 'onRefresh'>;

const idOf = ({_id, renderType}: LobbyContest) => `${_id}:${renderType}`;

type Props = LobbyListProps & {contests: LobbyContest[]; goToContest: GoToContest};

export function ContestGrid({contests, goToContest, ...list}: Props) {
  const drawRow = useCallback(
    (contest: LobbyContest) => <ContestRow contest={contest} goToContest={goToContest} />,
    [goToContest],
  );
  return <LongList {...list} rows={contests} getId={idOf} renderRow={drawRow} />;
}
