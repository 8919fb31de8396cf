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
};

function replaceThresholds(state: ThresholdsState, newThresholds: SquadThreshold[] | null): ThresholdsState {
  const oldThresholds = state.thresholds ?? state.previousThresholds;
  const canCompare = newThresholds && oldThresholds;
  const thresholds = canCompare ? addMoveDirections(oldThresholds, newThresholds) : newThresholds;
  return {...state, thresholds, previousThresholds: null};
}

/** Stores the current squad's thresholds. Marks moved ones with `directionMoved` for a few seconds. */
export function useShownThresholds(squadKey: string) {
  const [state, setState] = useState<ThresholdsState>({squadKey, thresholds: null, previousThresholds: null});
  // Clear the thresholds during the render so that they never appear with another squad.
  if (state.squadKey !== squadKey) {
    setState({squadKey, thresholds: null, previousThresholds: state.thresholds});
  }

  const {thresholds} = state;
  useEffect(() => {
    if (!thresholds?.some(hasMoved)) return undefined;
    // Replacing the thresholds with themselves marks them as neutral.
    const clearDirections = () => setState(current => replaceThresholds(current, current.thresholds));
    const timer = setTimeout(clearDirections, directionDisplayTime);
    return () => clearTimeout(timer);
  }, [thresholds]);

  return {
    thresholds,
    showThresholds: (newThresholds: SquadThreshold[] | null) =>
      setState(current => replaceThresholds(current, newThresholds)),
    removeThresholds: () => setState(current => ({...current, thresholds: null, previousThresholds: null})),
  };
}
