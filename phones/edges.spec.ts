import {expect, test} from './phone';

test("what players press ends above the system's three buttons", async ({phone, platform}) => {
  test.skip(platform === 'ios');
  phone.start({signedInAs: 'cleo', model: 'buttons'});
  await phone.sees('Promos');
  const buttons = {
    '@onboarding/welcomeModal': "LET'S START PLAYING",
    '@profile/editUsername': 'SAVE & CLOSE',
    '@multiLine/rules': 'CLOSE',
    '@wallet/withdrawals/timeframe': 'OK, CLOSE',
  };
  for (const [screen, button] of Object.entries(buttons)) {
    phone.open(screen, {paymentMethods: []});
    await phone.sees(button);
    expect(phone.look().faults.filter(fault => fault.includes('under the lower bar'))).toEqual([]);
  }
});
