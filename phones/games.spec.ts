import {expect, test} from './phone';

test('a search has room for whom it finds, and its keyboard makes way for a review', async ({
  phone,
  sandbox,
}) => {
  const [question] = sandbox.world.questions.ofContest('pick-em').filter(({promotion}) => !promotion);
  const {lastName} = question!.performance.athlete;
  phone.start({signedInAs: 'ann', model: 'small'});
  await phone.fill('Search NBA...', lastName);
  await phone.press(`↑ ${question!.lines[question!.primary]!.choices[0]!.multiplier}x`);
  await phone.sees('Make at least 1 more pick');
  // The leagues come back with the room that the keyboard leaves.
  await expect.poll(() => phone.player.obstacleTo('NBA')).toBeUndefined();
  await phone.fill('Search NBA...', lastName);
  // It would cover the choices, and take the taps that are meant for them.
  await phone.misses('Make at least 1 more pick');
  await phone.fill('Search NBA...', lastName, {submits: true});
  // A keyboard would hold them further up.
  const isFarDown = (name: string) => expect.poll(() => phone.player.placeOf(name)?.y).toBeGreaterThan(480);
  await isFarDown('Make at least 1 more pick');
  await phone.press('Make at least 1 more pick');
  await phone.sees('ADD A PICK');
  await isFarDown('ADD A PICK');
});

test('a quiz keeps its pages in place, and stays with a number that is no answer', async ({phone}) => {
  await phone.startAt('/?signedInAs=ann&screen=@multiSport/contest&contestId=daily-quiz');
  await phone.press('Port Alder Gulls, Won 7 of the last 10');
  await phone.fill('How many points will both teams score together?', '99', {submits: true});
  await phone.sees('Must be at least 100');
  await phone.fill('How many points will both teams score together?', '100', {submits: true});
  await phone.press('4 to 6');

  const field = 'How many batters will strike out?';
  await phone.fill(field, '12');
  await phone.press('Question 5');
  // It would cover the answers, for as long as nobody puts it away.
  await expect.poll(() => phone.player.hasFocus(field)).toBe(false);
});
