import {expect, test} from './phone';

test('the keyboard of a search makes way for a review', async ({phone, sandbox}) => {
  const [question] = sandbox.world.questions.ofContest('pick-em').filter(({promotion}) => !promotion);
  const {lastName} = question!.performance.athlete;
  phone.start({signedInAs: 'ann'});
  await phone.fill('Search NBA...', lastName);
  await phone.press(`↑ ${question!.lines[question!.primary]!.choices[0]!.multiplier}x`);
  await phone.press('Make at least 1 more pick');
  await phone.sees('ADD A PICK');
  // A keyboard would hold it further up.
  await expect.poll(() => phone.player.placeOf('ADD A PICK')!.y).toBeGreaterThan(650);
});

test('a quiz keeps its pages in place, and stays with a number that is no answer', async ({phone}) => {
  phone.start({signedInAs: 'ann'});
  await phone.sees('Promos');
  phone.open('@multiSport/contest', {contestId: 'daily-quiz'});
  await phone.press('Port Alder Gulls, Won 7 of the last 10');
  await phone.fill('How many points will both teams score together?', '99', {submits: true});
  await phone.sees('Must be at least 100');
  await phone.fill('How many points will both teams score together?', '100', {submits: true});
  await phone.press('4 to 6');
});
