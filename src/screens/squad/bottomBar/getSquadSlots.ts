import type {SquadPicks} from '../picks/squadRules';
import type {SquadSlot} from '../picks/SquadPlayerTile';

const texts = 'squad.pickSelection.bottomBar';

/** The squad as it stands: who is in it, the next place to fill, and those that come after. */
export function getSquadSlots(picks: SquadPicks, maxLegs: number): SquadSlot[] {
  const players = Object.values(picks);
  return Array.from({length: maxLegs}, (_, place): SquadSlot => {
    const player = players[place];
    if (player) {
      const {_id: questionId, playerImage, summaryTitle: bottomText} = player;
      return {questionId, playerImage, bottomText};
    }
    if (place === players.length) return {bottomText: {i18nKey: `${texts}.nextSelection`}, highlight: true};
    const additionalOptions = {currentLeg: place + 1, maxLegs};
    return {bottomText: {i18nKey: `${texts}.moreSelections`, additionalOptions}, disabled: true};
  });
}
