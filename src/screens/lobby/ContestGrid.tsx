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
  const levelLabels = gameLevel && [t('loyalty.contestTile', gameLevel), gameLevel.previewText];
  return (
    <PressableOpacity
      accessibilityLabel={[title, ...(levelLabels ?? [])].filter(Boolean).join(', ')}
      onPress={() => goToContest({_id, type, title, renderType})}
      style={styles.row}
    >
      <ImageWrapper
        key={lobby?.image?.path}
        {...lobby?.image}
        {...styles.rowImage}
        replacesFailedPhotos
        showsFallbackWhileLoading
        // The title is part of the image, so the fallback must show it as text.
        fallbackComponent={
          <View style={[styles.rowImage, styles.rowName]}>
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

export type LobbyListProps = Pick<LongListProps<object>, 'header' | 'onRefresh'>;

const getRowId = ({_id, renderType}: LobbyContest) => `${_id}:${renderType}`;

type Props = LobbyListProps & {contests: LobbyContest[]; goToContest: GoToContest};

export function ContestGrid({contests, goToContest, ...list}: Props) {
  const renderRow = useCallback(
    (contest: LobbyContest) => <ContestRow contest={contest} goToContest={goToContest} />,
    [goToContest],
  );
  return <LongList {...list} rows={contests} getId={getRowId} renderRow={renderRow} />;
}
