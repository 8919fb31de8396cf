import type {SquadPicks} from '../picks/squadRules';
import type {SquadSlot} from '../picks/SquadPlayerTile';

const texts = 'squad.pickSelection.bottomBar';

/** Returns a slot for each pick, followed by the highlighted next slot and the disabled remaining slots. */
export function getSquadSlots(picks: SquadPicks, maxLegs: number): SquadSlot[] {
  const athletes = Object.values(picks);
  return Array.from({length: maxLegs}, (_, index): SquadSlot => {
    const athlete = athletes[index];
    if (athlete) {
      return {questionId: athlete._id, playerImage: athlete.playerImage, bottomText: athlete.summaryTitle};
    }
    if (index === athletes.length) return {bottomText: {i18nKey: `${texts}.nextSelection`}, highlight: true};
    const additionalOptions = {currentLeg: index + 1, maxLegs};
    return {bottomText: {i18nKey: `${texts}.moreSelections`, additionalOptions}, disabled: true};
  });
}
