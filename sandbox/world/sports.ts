import {firstNames, lastNames, womensFirstNames} from '../data/names';
import {leagues, type LeagueSeed, type StatisticSeed, type TeamSeed} from '../data/leagues';
import {hour, minute, type Clock} from './clock';
import {probabilityAbove, Random} from './random';

export type Team = TeamSeed & {id: string; league: LeagueSeed};

export type Athlete = {
  id: string;
  firstName: string;
  lastName: string;
  jerseyNumber: string;
  team: Team;
  statistics: StatisticSeed[];
};

export type Game = {
  id: string;
  league: LeagueSeed;
  home: Team;
  away: Team;
  start: number;
  end: number;
  status: 'scheduled' | 'live' | 'closed';
};

export type Period = 'fullGame' | 'firstHalf';

/** One statistic of an athlete in a game. `Sports` has its expected, current, and final values. */
export type Performance = {athlete: Athlete; game: Game; statistic: StatisticSeed; period: Period};

/** Games start and end at multiples of five minutes. */
export const gameTimeStep = 5 * minute;

/**
 * Start times of a league's games, relative to when the sandbox starts. At that time, each league has one live game,
 * two games later that day, and one the next day.
 */
const gameStartOffsets = [2.1, 26, -1.2, 6.5].map(hours => hours * hour);
const timeBetweenGames = 28 * hour;

/** Shared by all instances of `Sports`, because the athletes' averages never change. */
const meansCache = new Map<string, number>();

/** Teams, athletes, games, and statistics for all leagues. */
export class Sports {
  readonly teams: Team[] = [];
  readonly athletes: Athlete[] = [];
  readonly games: Game[] = [];
  private forcedValues = new Map<string, number>();
  private usedNames = new Set<string>();

  constructor(
    private clock: Clock,
    private onGameChange: (game: Game) => void,
  ) {
    leagues.forEach(league => this.addTeams(league));
  }

  private addTeams(league: LeagueSeed) {
    const teamSeeds = league.individuals ? this.createIndividualTeams(league.individuals) : league.teams;
    for (const seed of teamSeeds) {
      const team = {...seed, id: `t${this.teams.length + 1}`, league};
      this.teams.push(team);
      league.roles.forEach(statistics => this.athletes.push(this.createAthlete(team, statistics)));
    }
  }

  /** Creates a team for each athlete in an individual sport. `createAthlete` names the team after the athlete. */
  private createIndividualTeams({count, colors}: NonNullable<LeagueSeed['individuals']>): TeamSeed[] {
    return Array.from({length: count}, (_, i) => ({
      city: '',
      name: '',
      abbreviation: '',
      color: colors[i % colors.length]!,
      secondaryColor: '#FFFFFF',
      accentColor: '#E5E7EB',
    }));
  }

  private createAthlete(team: Team, statistics: StatisticSeed[]): Athlete {
    const id = `a${this.athletes.length + 1}`;
    const random = new Random(id);
    const availableFirstNames = team.league.individuals?.women ? womensFirstNames : firstNames;
    let firstName: string;
    let lastName: string;
    // Don't reuse a last name until all of them are taken.
    do {
      firstName = random.pick(availableFirstNames);
      lastName = random.pick(lastNames);
    } while (this.usedNames.has(lastName) && this.usedNames.size < lastNames.length);
    this.usedNames.add(lastName);
    if (team.league.individuals) {
      team.name = `${firstName} ${lastName}`;
      team.abbreviation = lastName.slice(0, 3).toUpperCase();
    }
    return {id, firstName, lastName, jerseyNumber: String(random.integer(1, 54)), team, statistics};
  }

  /**
   * Pairs up the teams in each league. Each pair plays repeatedly, and its third game starts around `pastEnd`, when the
   * sandbox's generated history ends.
   */
  scheduleSeason(pastEnd: number) {
    const activeLeagues = leagues.filter(({isInactive}) => !isInactive);
    for (const [i, league] of activeLeagues.entries()) {
      const teams = this.teams.filter(team => team.league === league);
      const timeBetweenStarts = league.minutes * minute + timeBetweenGames;
      // Stagger the start times of different leagues.
      const leagueOffset = ((i * 35) % 60) * minute;
      for (let home = 0; home + 1 < teams.length; home += 2) {
        const gameOffset = gameStartOffsets[(home / 2) % gameStartOffsets.length]!;
        const thirdStart = pastEnd + leagueOffset + gameOffset;
        const firstStart = thirdStart - 2 * timeBetweenStarts;
        const roundedStart = Math.ceil(firstStart / gameTimeStep) * gameTimeStep;
        this.addGame(teams[home]!, teams[home + 1]!, roundedStart);
      }
    }
  }

  private addGame(home: Team, away: Team, start: number) {
    const {league} = home;
    const end = start + league.minutes * minute;
    const game: Game = {id: `g${this.games.length + 1}`, league, home, away, start, end, status: 'scheduled'};
    this.games.push(game);
    this.clock.scheduleAt(start, () => this.setStatus(game, 'live'));
    for (const progress of [0.25, 0.5, 0.75]) {
      this.clock.scheduleAt(start + progress * (end - start), () => this.onGameChange(game));
    }
    this.clock.scheduleAt(end, () => {
      this.setStatus(game, 'closed');
      this.addGame(away, home, end + timeBetweenGames);
    });
    this.onGameChange(game);
  }

  private setStatus(game: Game, status: Game['status']) {
    game.status = status;
    this.onGameChange(game);
  }

  getAthletes(game: Game) {
    return this.athletes.filter(({team}) => team === game.home || team === game.away);
  }

  /** Returns how much of the game has been played, from 0 to 1. */
  getProgress({start, end}: Game) {
    return Math.min(1, Math.max(0, (this.clock.now - start) / (end - start)));
  }

  /** For binary statistics, the mean is the probability of a 1. */
  getExpectedValue({athlete, statistic, period}: Performance) {
    const {id, low, high, spread} = statistic;
    const seed = `${athlete.id} ${id}`;
    const fullGameMean = meansCache.get(seed) ?? new Random(seed).between(low, high);
    meansCache.set(seed, fullGameMean);
    const mean = period === 'firstHalf' ? fullGameMean * 0.5 : fullGameMean;
    return {mean, deviation: mean * spread};
  }

  probabilityAbove(line: number, performance: Performance) {
    const {mean, deviation} = this.getExpectedValue(performance);
    return performance.statistic.isBinary ? mean : probabilityAbove(line, mean, deviation);
  }

  /** Returns the value at the end of the game, even if the game hasn't started yet. */
  getFinalValue(performance: Performance) {
    const key = this.getKey(performance);
    const forcedValue = this.forcedValues.get(key);
    if (forcedValue !== undefined) return forcedValue;
    const {mean, deviation} = this.getExpectedValue(performance);
    const random = new Random(key);
    if (performance.statistic.isBinary) return Number(random.next() < mean);
    return Math.max(0, Math.round(random.normal(mean, deviation)));
  }

  forceFinalValue(performance: Performance, value: number) {
    this.forcedValues.set(this.getKey(performance), value);
  }

  getCurrentValue(performance: Performance) {
    const periodLength = performance.period === 'firstHalf' ? 0.5 : 1;
    const periodProgress = Math.min(1, this.getProgress(performance.game) / periodLength);
    return Math.floor(this.getFinalValue(performance) * periodProgress);
  }

  private getKey({athlete, game, statistic, period}: Performance) {
    return [game.id, athlete.id, statistic.id, period].join(' ');
  }

  /** Returns a team's current score, or its score at the given `progress`. */
  getScore(game: Game, team: Team, progress = this.getProgress(game)) {
    const finalScore = new Random(`${game.id} ${team.id}`).pick([0, 1, 1, 2, 2, 3, 4]);
    return Math.floor(finalScore * progress);
  }
}
