import {press} from './client';
import {expect, createTestScreen, test} from './navigation/harness';

test('all tabs are created at once, the shown one first, and take pushes before they are opened', async ({
  testApp,
  page,
}) => {
  await testApp.showTabs('Lobby', 'Games', 'Entries');
  await expect(page.getByText('Entries pressed 0')).toBeAttached();
  const created = (await testApp.takeEvents('created')).map(({title}) => title);
  expect(created).toEqual(['Lobby', 'Games', 'Entries']);

  await testApp.run('push', 'Entries', createTestScreen('Ticket'));
  await expect(page.getByRole('heading', {name: 'Lobby'})).toBeVisible();

  await page.getByRole('tab', {name: 'Entries'}).click();
  await expect(page.getByRole('heading', {name: 'Ticket'})).toBeVisible();
  await expect(page.getByRole('tab', {name: 'Entries', selected: true})).toBeVisible();

  await testApp.run('popToRoot', 'Entries stack');
  await expect(page.getByRole('heading', {name: 'Entries'})).toBeVisible();
});

test('a tab is selected and its badge set through any screen inside the tabs', async ({testApp, page}) => {
  await testApp.showTabs('Lobby', 'Games', 'Entries');
  await testApp.run('push', 'Lobby', createTestScreen('Contest'));

  await testApp.run('mergeOptions', 'Contest', {bottomTabs: {currentTabIndex: 2}});
  await expect(page.getByRole('tab', {name: 'Entries', selected: true})).toBeVisible();
  for (const currentTabIndex of [-1, 0.5, 3, NaN]) {
    await testApp.run('mergeOptions', 'tabs', {bottomTabs: {currentTabIndex}});
  }
  await testApp.run('mergeOptions', 'Contest', {bottomTab: {badge: '3'}});
  await expect(page.getByRole('tab', {name: '3 Lobby'})).toBeVisible();
  await expect(page.getByRole('tab', {name: 'Entries', selected: true})).toBeVisible();

  await testApp.run('mergeOptions', 'Entries', {bottomTabs: {visible: false}});
  await expect(page.getByRole('tab')).toHaveCount(0);
});

test('the same modal may lie over itself, and the upper one closes alone', async ({testApp, page}) => {
  await testApp.showTabs('Lobby');
  const entry = (title: string) => ({id: 'modal-entry', children: [createTestScreen(title, {id: 'entry'})]});
  await testApp.run('showModal', entry('Mine'));
  await press(page, 'Press Mine');
  await testApp.run('showModal', entry('Theirs'));
  await testApp.run('push', 'entry', createTestScreen('Details'));
  await expect(page.getByRole('dialog').getByRole('heading')).toHaveText('Details');
  await testApp.takeEvents();

  await testApp.run('dismissModal', 'entry');
  await expect(page.getByRole('dialog').getByRole('heading')).toHaveText('Mine');
  await expect(page.getByText('Mine pressed 1')).toBeVisible();
  await testApp.run('dismissModal', 'modal-entry');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(await testApp.takeEvents('modalDismissed')).toEqual([
    {event: 'modalDismissed', stackId: 'modal-entry', modalsRemaining: 1},
    {event: 'modalDismissed', stackId: 'modal-entry', modalsRemaining: 0},
  ]);
});

test('an id found in two tabs means the screen that the player sees', async ({testApp, page}) => {
  await testApp.showTabs('Lobby', 'Games');
  await testApp.run('push', 'Lobby', createTestScreen('Deposit'));
  await testApp.run('push', 'Games', createTestScreen('Deposit'));
  await testApp.run('pop', 'Deposit');
  await expect(page.getByRole('heading')).toHaveText('Lobby');
  await page.getByRole('tab', {name: 'Games'}).click();
  await expect(page.getByRole('heading')).toHaveText('Deposit');
});

test('screens move in and out, within the reach of nobody while they leave', async ({testApp, page}) => {
  await page.emulateMedia({reducedMotion: 'no-preference'});
  await testApp.showTabs('Lobby');
  await testApp.run('showModal', {id: 'modal', children: [createTestScreen('Rules')]});
  await expect(page.getByRole('button', {name: 'Press Rules'})).toBeInViewport({ratio: 1});

  await testApp.run('dismissModal', 'modal');
  await expect(page.getByRole('heading')).toHaveText('Lobby');
  await press(page, 'Press Lobby');
  await expect(page.getByText('Lobby pressed 1')).toBeVisible();
  await expect(page.getByText('Rules', {exact: true})).toHaveCount(0);
});

test('the back button of the browser goes back step by step, at one address', async ({testApp, page}) => {
  await testApp.showTabs('Lobby', 'Games');
  const address = page.url();
  await testApp.run('push', 'Lobby', createTestScreen('Contest'));
  await testApp.run('showModal', {id: 'modal', children: [createTestScreen('Rules')]});
  await testApp.run('push', 'Rules', createTestScreen('Example'));
  await testApp.takeEvents();

  for (const heading of ['Rules', 'Contest', 'Lobby']) {
    await page.goBack();
    await expect(page.getByRole('heading')).toHaveText(heading);
    expect(page.url()).toBe(address);
  }
  expect(await testApp.takeEvents('modalDismissed')).toHaveLength(1);

  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test('back leaves alone what may not be left, and skips steps that were taken back otherwise', async ({
  testApp,
  page,
}) => {
  await testApp.showTabs('Lobby');
  await testApp.run('push', 'Lobby', createTestScreen('Contest'));
  await testApp.run('showModal', {
    id: 'modal',
    children: [createTestScreen('Verification', {options: {dismissible: false}})],
  });
  for (const _ of [1, 2]) {
    await page.goBack();
    await expect
      .poll(() => testApp.takeEvents('modalAttemptedToDismiss'))
      .toEqual([{event: 'modalAttemptedToDismiss', stackId: 'modal'}]);
    await expect(page.getByRole('heading')).toHaveText('Verification');
  }

  await testApp.run('dismissAllModals');
  await testApp.run('popToRoot', 'Lobby');
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test('back is up to an overlay that keeps the player from the screens', async ({testApp, page}) => {
  await testApp.showTabs('Lobby');
  await testApp.run('showOverlay', {name: 'band', id: 'popup', inputs: {title: 'Sure?'}});
  for (const _ of [1, 2]) {
    await page.goBack();
    await expect
      .poll(() => testApp.takeEvents('overlayAttemptedToDismiss'))
      .toEqual([expect.objectContaining({componentId: 'popup'})]);
    await expect(page.getByRole('alert')).toBeVisible();
  }
  await testApp.run('dismissOverlay', 'popup');
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test('an overlay takes the touches around it or lets them through', async ({testApp, page}) => {
  await testApp.showTabs('Lobby');
  const overlay = (title: string, interceptTouchOutside: boolean) =>
    testApp.run('showOverlay', {
      id: title,
      name: 'band',
      inputs: {title},
      options: {overlay: {interceptTouchOutside}},
    });

  await overlay('Saved', false);
  await press(page, 'Press Lobby');
  await expect(page.getByText('Lobby pressed 1')).toBeVisible();

  await overlay('Sure?', true);
  await page.mouse.click(187, 430);
  await expect(page.getByRole('button', {name: 'Press Lobby'})).toHaveCount(0);
  await press(page, 'Close Sure?');
  await expect(page.getByRole('button', {name: 'Press Lobby'})).toBeVisible();
  await expect(page.getByText('Lobby pressed 1')).toBeVisible();

  await press(page, 'Close Saved');
  await expect(page.getByRole('alert')).toHaveCount(0);
  await expect(testApp.run('dismissOverlay', 'Saved')).rejects.toThrow('No overlay has the id "Saved"');
});

test('screens report when they are covered and uncovered, with what stands in their top bar', async ({
  testApp,
}) => {
  const seen = async () =>
    (await testApp.takeEvents('componentDidAppear', 'componentDidDisappear')).map(
      ({event, componentId, kind}) => `${event === 'componentDidAppear' ? '+' : '-'}${componentId} ${kind}`,
    );
  const bare = {options: {topBar: {visible: false}}};

  await testApp.run('setRoot', {
    bottomTabs: {
      id: 'tabs',
      tabs: [{children: [createTestScreen('Lobby', bare)]}, {children: [createTestScreen('Games', bare)]}],
    },
  });
  expect(await seen()).toEqual(['+Lobby screen']);
  await testApp.run('push', 'Lobby', createTestScreen('Contest', {name: 'guarded'}));
  expect(await seen()).toEqual([
    '-Lobby screen',
    '+Contest screen',
    '+title topBarTitle',
    '+iconButton topBarButton',
  ]);
  await testApp.run('showModal', {id: 'modal', children: [createTestScreen('Rules', bare)]});
  await seen();
  await testApp.run('dismissModal', 'modal');
  expect(await seen()).toEqual([
    '-Rules screen',
    '+Contest screen',
    '+title topBarTitle',
    '+iconButton topBarButton',
  ]);
  await testApp.run('pop', 'Contest');
  await seen();
  await testApp.run('push', 'Games', createTestScreen('Wheel', bare));
  expect(await seen()).toEqual([]);
  await testApp.run('mergeOptions', 'tabs', {bottomTabs: {currentTabIndex: 1}});
  await expect.poll(seen).toEqual(['-Lobby screen', '+Wheel screen']);
});

test('the top bar shows its title in the middle, and its back button pops or asks the screen', async ({
  testApp,
  page,
}) => {
  const back = page.getByRole('button', {name: 'Back'});
  await testApp.showTabs('Lobby');
  await expect(back).toHaveCount(0);

  await testApp.run('push', 'Lobby', createTestScreen('Contest', {name: 'guarded'}));
  const title = await page.getByText('Guarded Contest').boundingBox();
  expect(title && title.x + title.width / 2).toBeCloseTo(375 / 2, 0);
  await expect(page.getByRole('button', {name: 'Info'})).toBeVisible();
  await back.click();
  expect(await testApp.takeEvents('topBarButtonPressed')).toMatchObject([
    {componentId: 'Contest', buttonId: 'guard'},
  ]);
  await expect(page.getByRole('heading')).toHaveText('Contest');

  await testApp.run('mergeOptions', 'Contest', {
    topBar: {title: {component: {name: 'title', inputs: {text: 'Sunday'}}}, backButton: {popOnPress: true}},
  });
  await expect(page.getByText('Sunday')).toBeVisible();
  await expect(page.getByRole('button', {name: 'Info'})).toBeVisible();
  await back.dblclick();
  await expect(page.getByRole('heading')).toHaveText('Lobby');
});

test('a new root starts afresh, without what covered the old one but with the banners', async ({
  testApp,
  page,
}) => {
  await testApp.showTabs('Lobby', 'Games');
  await press(page, 'Press Lobby');
  await testApp.run('showModal', {id: 'modal', children: [createTestScreen('Rules')]});
  await testApp.run('showOverlay', {
    name: 'band',
    inputs: {title: 'Offline'},
    options: {overlay: {interceptTouchOutside: false}},
  });
  await testApp.run('showOverlay', {name: 'band', inputs: {title: 'Sure?'}});

  await testApp.showTabs('Lobby', 'Games');
  await expect(page.getByText('Lobby pressed 0')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByRole('alert')).toHaveText(/Offline/);

  await page.reload();
  await expect(page.getByRole('heading')).toHaveCount(0);
});

test('a second launch in one process starts with nothing shown and takes commands again', async ({
  testApp,
  page,
}) => {
  await testApp.showTabs('Lobby');
  await testApp.run('showOverlay', {name: 'band', inputs: {title: 'Offline'}});
  await testApp.takeEvents();
  await page.evaluate(() => harness.launchAgain());
  await testApp.run('setRoot', {stack: {children: [createTestScreen('Main')]}});
  await expect(page.getByRole('heading')).toHaveText('Main');
  await expect(page.getByRole('alert')).toHaveCount(0);
  expect(await testApp.takeEvents('appLaunched')).toHaveLength(1);

  const missed = await page.evaluate(
    () => new Promise(resolve => harness.navigation.addListener('appLaunched', () => resolve('heard'))),
  );
  expect(missed).toBe('heard');
});

test('commands given at once act one after another', async ({testApp, page}) => {
  await page.evaluate(async () => {
    const {navigation} = harness;
    const page = (title: string, inputs = {}) =>
      ({id: title, name: 'page', inputs: {title, ...inputs}}) as const;
    void navigation.setRoot({stack: {children: [page('First')]}});
    void navigation.setRoot({stack: {children: [page('Second', {pushesAtOnce: 'Third'})]}});
    void navigation.showModal({id: 'modal', children: [page('Fourth')]});
    void navigation.dismissAllModals();
    await navigation.dismissAllModals();
  });
  await expect(page.getByRole('heading')).toHaveText('Third');
  await testApp.run('pop', 'Second');
  await testApp.run('pop', 'Second');
  await expect(page.getByRole('heading')).toHaveText('Second');

  await expect(testApp.run('push', 'Nowhere', createTestScreen('Lost'))).rejects.toThrow('"Nowhere"');
  await expect(testApp.run('dismissModal', 'Second')).rejects.toThrow('"Second"');
  // @ts-expect-error
  await expect(testApp.run('push', 'Second', {name: 'unheardOf'})).rejects.toThrow('"unheardOf"');
  await testApp.run('push', 'Second', createTestScreen('Found'));
  await expect(page.getByRole('heading')).toHaveText('Found');
});

test('covered screens are out of reach, give the focus back, and are not drawn again', async ({
  testApp,
  page,
}) => {
  await testApp.showTabs('Lobby', 'Games');
  await page.getByRole('button', {name: 'Press Lobby'}).focus();
  await testApp.takeEvents();

  await testApp.run('showModal', {id: 'modal', children: [createTestScreen('Rules')]});
  await testApp.run('push', 'Rules', createTestScreen('Example'));
  for (const _ of [1, 2, 3, 4]) {
    await page.keyboard.press('Tab');
    await expect(page.getByRole('button', {name: 'Press Lobby', includeHidden: true})).not.toBeFocused();
  }
  await testApp.run('dismissModal', 'modal');
  await expect(page.getByRole('button', {name: 'Press Lobby'})).toBeFocused();
  expect((await testApp.takeEvents('drawn')).map(({title}) => title)).toEqual(['Rules', 'Example']);
});
