import {createConfiguration, type Configuration} from './configuration';
import {seededPlayers, type Player} from './players';

type Change = {[key: string]: unknown};

/** Lays a change over a record, member by member; `null` takes a member away. */
function patch(target: Change, change: Change) {
  for (const [key, value] of Object.entries(change)) {
    const held = target[key];
    if (value === null) delete target[key];
    else if (
      typeof value === 'object' &&
      !Array.isArray(value) &&
      typeof held === 'object' &&
      held !== null
    ) {
      patch(held as Change, value as Change);
    } else target[key] = value;
  }
}

/** What all hosts share: players and what belongs to them. It starts the same each time. */
export class World {
  players!: Player[];
  private configurationChanges!: Change[];

  constructor() {
    this.reset();
  }

  reset() {
    this.players = seededPlayers();
    this.configurationChanges = [];
  }

  configuration(where: {origin: string; environment?: string; productId: string}): Configuration {
    const configuration = createConfiguration(where);
    this.configurationChanges.forEach(change => patch(configuration, change));
    return configuration;
  }

  /** Changes what the next fetches of the configuration get, as an operator would. */
  changeConfiguration(change: Change) {
    this.configurationChanges.push(change);
  }
}
