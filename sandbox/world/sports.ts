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

/** What an athlete does in a game: expected before it, counted while it runs. */
export type Performance = {athlete: Athlete; game: Game; statistic: StatisticSeed; period: Period};

/** Games begin, and end, at full five minutes. */
export const fullMinutes = 5 * minute;

/** Beside each other in a league: a game under way, two later today and one tomorrow. */
const startsFromNow = [2.1, 26, -1.2, 6.5].map(hours => hours * hour);
const restBetweenGames = 28 * hour;

/** What athletes do on average, by their names: the same in every world, and asked for all the time. */
const means = new Map<string, number>();

/** Leagues with their teams, athletes and games, and what the athletes do in them. */
export class Sports {
  readonly teams: Team[] = [];
  readonly athletes: Athlete[] = [];
  readonly games: Game[] = [];
  private decided = new Map<string, number>();
  private usedNames = new Set<string>();

  constructor(
    private clock: Clock,
    private onGameChange: (game: Game) => void,
  ) {
    leagues.forEach(league => this.foundLeague(league));
  }

  private foundLeague(league: LeagueSeed) {
    const {individuals} = league;
    const seeds = individuals
      ? Array.from({length: individuals.count}, (_, i) => this.soloTeam(league, i))
      : league.teams;
    for (const seed of seeds) {
      const team = {...seed, id: `t${this.teams.length + 1}`, league};
      this.teams.push(team);
      league.roles.forEach(statistics => this.athletes.push(this.recruit(team, statistics)));
    }
  }

  private soloTeam({individuals}: LeagueSeed, index: number): TeamSeed {
    const color = individuals!.colors[index % individuals!.colors.length]!;
    return {city: '', name: '', abbreviation: '', color, secondaryColor: '#FFFFFF', accentColor: '#E5E7EB'};
  }

  private recruit(team: Team, statistics: StatisticSeed[]): Athlete {
    const id = `a${this.athletes.length + 1}`;
    const random = new Random(id);
    const given = team.league.individuals?.women ? womensFirstNames : firstNames;
    let firstName: string;
    let lastName: string;
    do {
      firstName = random.pick(given);
      lastName = random.pick(lastNames);
    } while (this.usedNames.has(lastName) && this.usedNames.size < lastNames.length);
    this.usedNames.add(lastName);
    if (team.league.individuals) {
      team.name = `${firstName} ${lastName}`;
      team.abbreviation = lastName.slice(0, 3).toUpperCase();
    }
    return {id, firstName, lastName, jerseyNumber: String(random.integer(1, 54)), team, statistics};
  }

  /** Each pair of teams meets again and again, for the third time around the present. */
  scheduleSeason(present: number) {
    for (const [i, league] of leagues.filter(({isInactive}) => !isInactive).entries()) {
      const teams = this.teams.filter(team => team.league === league);
      // Leagues don't all start at the same minute.
      const shift = ((i * 35) % 60) * minute;
      for (let home = 0; home + 1 < teams.length; home += 2) {
        const third = present + shift + startsFromNow[(home / 2) % startsFromNow.length]!;
        const first = third - 2 * (league.minutes * minute + restBetweenGames);
        this.addGame(teams[home]!, teams[home + 1]!, Math.ceil(first / fullMinutes) * fullMinutes);
      }
    }
  }

  private addGame(home: Team, away: Team, start: number) {
    const {league} = home;
    const end = start + league.minutes * minute;
    const game: Game = {id: `g${this.games.length + 1}`, league, home, away, start, end, status: 'scheduled'};
    this.games.push(game);
    this.clock.at(start, () => this.change(game, 'live'));
    for (const part of [0.25, 0.5, 0.75]) {
      this.clock.at(start + part * (end - start), () => this.onGameChange(game));
    }
    this.clock.at(end, () => {
      this.change(game, 'closed');
      this.addGame(away, home, end + restBetweenGames);
    });
    this.onGameChange(game);
  }

  private change(game: Game, status: Game['status']) {
    game.status = status;
    this.onGameChange(game);
  }

  getAthletes(game: Game) {
    return this.athletes.filter(({team}) => team === game.home || team === game.away);
  }

  getProgress({start, end}: Game) {
    return Math.min(1, Math.max(0, (this.clock.now - start) / (end - start)));
  }

  getExpectedValue({athlete, statistic, period}: Performance) {
    const {id, low, high, spread} = statistic;
    const name = `${athlete.id} ${id}`;
    const wholeGame = means.get(name) ?? new Random(name).between(low, high);
    means.set(name, wholeGame);
    const mean = wholeGame * (period === 'firstHalf' ? 0.5 : 1);
    return {mean, deviation: mean * spread};
  }

  probabilityAbove(line: number, performance: Performance) {
    const {mean, deviation} = this.getExpectedValue(performance);
    return performance.statistic.isBinary ? mean : probabilityAbove(line, mean, deviation);
  }

  /** What it will have been in the end; drawn from the same distribution that the odds are made of. */
  getFinalValue(performance: Performance) {
    const name = this.nameOf(performance);
    const decided = this.decided.get(name);
    if (decided !== undefined) return decided;
    const {mean, deviation} = this.getExpectedValue(performance);
    const random = new Random(name);
    if (performance.statistic.isBinary) return Number(random.next() < mean);
    return Math.max(0, Math.round(random.normal(mean, deviation)));
  }

  /** Takes the result out of chance's hands. */
  forceFinalValue(performance: Performance, result: number) {
    this.decided.set(this.nameOf(performance), result);
  }

  getCurrentValue(performance: Performance) {
    const length = performance.period === 'firstHalf' ? 0.5 : 1;
    return Math.floor(
      this.getFinalValue(performance) * Math.min(1, this.getProgress(performance.game) / length),
    );
  }

  private nameOf({athlete, game, statistic, period}: Performance) {
    return [game.id, athlete.id, statistic.id, period].join(' ');
  }

  /** Whole goals, runs or points of a team; free contests are played for them. */
  getScore(game: Game, team: Team, progress = this.getProgress(game)) {
    const final = new Random(`${game.id} ${team.id}`).pick([0, 1, 1, 2, 2, 3, 4]);
    return Math.floor(final * progress);
  }
}
