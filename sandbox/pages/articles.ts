/**
 * Holds the help pages as a table from URL key to title and HTML text. Three helpers wrap
 * sentences in tags, and entries join their results with plus signs, adding headings as literal
 * HTML where a page has sections. Because the keys are part of the URLs, renaming one breaks links
 * to it, whereas titles and texts can change freely. The photo ID page is a form instead of an
 * article: submitting it replaces its contents with a thank-you message and returns false, so the
 * browser doesn't send the picture anywhere.
 */
type Article = {title: string; text: string};

/**
 * Text is inserted without escaping, here and in both lists, so it may contain tags such as the b
 * elements on the rewards page. A literal angle bracket or ampersand has to be written as an HTML
 * entity.
 */
const paragraph = (text: string) => `<p>${text}</p>`;
/**
 * Takes each item as its own argument and numbers them in that order: 'Draft' and 'Add up' become
 * <ol><li>Draft</li><li>Add up</li></ol>. Joining with an empty string matters, because an array
 * placed directly in the template would show commas between the items.
 */
const numberedList = (...items: string[]) => `<ol>${items.map(item => `<li>${item}</li>`).join('')}</ol>`;
/**
 * Works like numberedList, but for items whose order has no meaning, such as the scoring rules or
 * the kinds of rewards.
 */
const bulletList = (...items: string[]) => `<ul>${items.map(item => `<li>${item}</li>`).join('')}</ul>`;

/** Help pages that the remote configuration links to. The keys are part of the URLs. */
export const articles: Record<string, Article> = {
  builds: {title: 'Tester builds', text: paragraph('Builds that a launch link can switch to other servers.')},
  rules: {
    title: "How Pick 'Em works",
    text:
      numberedList(
        'Pick two to five players and say whether they end above or below their line.',
        'Choose your entry amount. The table shows what it pays.',
        'Watch the games. All correct wins the top prize.',
      ) +
      '<h2>Coverage</h2>' +
      paragraph(
        'With three picks or more you can play with coverage: smaller top prize, but a miss still pays.',
      ) +
      '<h2>Ties and cancellations</h2>' +
      paragraph('A tied or canceled pick drops out, and the entry pays as if it had never been there.'),
  },
  'rules-wheels': {
    title: 'How Whirlo works',
    text:
      numberedList(
        'Make two picks from two teams.',
        'Pay your entry and spin the wheel.',
        'Both right? You win what the wheel said.',
      ) + paragraph('A tie halves your multiplier, and two ties give your entry back.'),
  },
  'rules-squad': {
    title: 'How Trekline works',
    text: numberedList(
      'Draft three players from at least two teams.',
      'Their numbers add up.',
      'Each milestone they reach pays more, up to 20x.',
    ),
  },
  'rules-game-score': {
    title: 'How Final Whistle works',
    text:
      paragraph('Call the final score of every game before the first one starts. It is free.') +
      bulletList('Exact score: 8 points', 'Right winner or draw: 3 points', 'Anything else: no points'),
  },
  'rules-multi-sport': {
    title: 'How The Daily Eight works',
    text: paragraph(
      'Eight questions from every sport, ten points for each right answer. It is free, and the best share the pot.',
    ),
  },
  rewards: {
    title: 'Rewards',
    text:
      paragraph('Rewards are applied when you review an entry, one at a time.') +
      bulletList(
        '<b>Profit Boost</b> raises your payout.',
        '<b>Risk-Free</b> gives a lost entry back.',
        '<b>Safety Net</b> forgives one miss.',
      ),
  },
  levels: {
    title: 'Levels',
    text: paragraph('Every dollar you play earns 100 points. Levels unlock boosts and tokens.'),
  },
  privacy: {
    title: 'Privacy',
    text: paragraph('We keep what we need to run the games and to pay you, and nothing is sold.'),
  },
  terms: {
    title: 'Terms of use',
    text: bulletList('You are 18 or older.', 'One account per person.', 'Play from where it is allowed.'),
  },
  faq: {
    title: 'Questions and answers',
    text:
      '<h2>When are winnings paid?</h2>' +
      paragraph('As soon as the last game of your entry is final.') +
      '<h2>Why do you need my location?</h2>' +
      paragraph('Games for money are allowed in some states only.'),
  },
  community: {title: 'Community', text: paragraph('Talk picks with other players, every game day.')},
  store: {title: 'App store', text: paragraph('Players rate the app here, and find its newest version.')},
  about: {title: 'Zarn Dizezez', text: paragraph('Prediction games for people who know their sport.')},
  help: {
    title: 'Help with gambling problems',
    text: paragraph('You are not alone. Call the helpline at any hour: it is free and confidential.'),
  },
  invitation: {title: 'You are invited', text: paragraph('A friend plays here and thinks you should, too.')},
  'photo-id': {
    title: 'Send a photo of your ID',
    text: `<form class="card" onsubmit="this.innerHTML='<p>Thank you. We will check it within a day.</p>'; return false">
      <p>Take a clear picture of the front of your driver's license or passport.</p>
      <input type="file" accept="image/*" aria-label="Photo of your ID">
      <button class="button">SEND</button></form>`,
  },
};
