import type {SquadPicks} from '../picks/squadRules';
import type {SquadSlot} from '../picks/SquadPlayerTile';

const texts = 'squad.pickSelection.bottomBar';

/** Returns a slot for each pick, followed by the highlighted next slot and the disabled remaining slots. */
export function getSquadSlots(picks: SquadPicks, maxLegs: number): SquadSlot[] {
  const players = Object.values(picks);
  return Array.from({length: maxLegs}, (_, index): SquadSlot => {
    const player = players[index];
    if (player) {
      return {questionId: player._id, playerImage: player.playerImage, bottomText: player.summaryTitle};
    }
    if (index === players.length) return {bottomText: {i18nKey: `${texts}.nextSelection`}, highlight: true};
    const additionalOptions = {currentLeg: index + 1, maxLegs};
    return {bottomText: {i18nKey: `${texts}.moreSelections`, additionalOptions}, disabled: true};
  });
}
