import {useEffect, useState} from 'react';

import type {SquadThreshold} from '@/services/records';

import {addMoveDirections, hasMoved} from './thresholdMoves';

/** How long thresholds are marked as moved, in milliseconds. */
const directionDisplayTime = 3000;

type ThresholdsState = {
  /** Identifies the squad that the thresholds belong to. */
  squadKey: string;
  /** Null until the squad's thresholds are loaded, and after an error. */
  thresholds: SquadThreshold[] | null;
  /** The previous squad's thresholds. Used to mark the thresholds that move when the squad changes. */
  previousThresholds: SquadThreshold[] | null;
  /** Incremented when a threshold moves, to restart the timer that clears `directionMoved`. */
  moveCount: number;
};

function replaceThresholds(state: ThresholdsState, newThresholds: SquadThreshold[] | null): ThresholdsState {
  const oldThresholds = state.thresholds ?? state.previousThresholds;
  if (!newThresholds || !oldThresholds) {
    return {...state, thresholds: newThresholds, previousThresholds: null};
  }
  const thresholds = addMoveDirections(oldThresholds, newThresholds);
  const moveCount = thresholds.some(hasMoved) ? state.moveCount + 1 : state.moveCount;
  return {...state, thresholds, previousThresholds: null, moveCount};
}

function clearMoveDirections(state: ThresholdsState): ThresholdsState {
  const {thresholds} = state;
  if (!thresholds) return state;
  return {...state, thresholds: addMoveDirections(thresholds, thresholds)};
}

/** Stores the current squad's thresholds. Marks moved ones with `directionMoved` for a few seconds. */
export function useShownThresholds(squadKey: string) {
  const [state, setState] = useState<ThresholdsState>({
    squadKey,
    thresholds: null,
    previousThresholds: null,
    moveCount: 0,
  });
  // Clear the thresholds during the render so that they never appear with another squad.
  if (state.squadKey !== squadKey) {
    setState({...state, squadKey, thresholds: null, previousThresholds: state.thresholds});
  }

  const {thresholds, moveCount} = state;
  useEffect(() => {
    if (!moveCount) return undefined;
    const timer = setTimeout(() => setState(clearMoveDirections), directionDisplayTime);
    return () => clearTimeout(timer);
  }, [moveCount]);

  return {
    thresholds,
    showThresholds: (newThresholds: SquadThreshold[] | null) =>
      setState(current => replaceThresholds(current, newThresholds)),
    removeThresholds: () => setState(current => ({...current, thresholds: null, previousThresholds: null})),
  };
}
