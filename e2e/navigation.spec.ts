/*
 * Drives the navigation commands in a browser page and checks both what the user sees and which
 * events the app records. The `testApp` fixture opens the page and waits for the launch; then
 * `run` calls a command there and waits for its result. Events pile up in one list in the page,
 * and `takeEvents` empties the whole list, even of names it wasn't asked for, so its calls mark
 * where the next check starts counting. Commands find their target by ID: a test screen's ID
 * defaults to its title, and `showTabs` gives each stack the ID "<title> stack".
 */
import {press} from './client';
import {expect, createTestScreen, test} from './navigation/harness';

test('setRoot mounts the visible tab first, and screens can be pushed to a hidden tab', async ({
  testApp,
  page,
}) => {
  await testApp.showTabs('Lobby', 'Games', 'Entries');
  // Entries is a hidden tab, so it can only be attached, not visible. Waiting for it ensures that
  // the last tab has mounted before the events are read.
  await expect(page.getByText('Entries pressed 0')).toBeAttached();
  const mountedScreens = (await testApp.takeEvents('created')).map(({title}) => title);
  expect(mountedScreens).toEqual(['Lobby', 'Games', 'Entries']);

  // The push must not switch tabs: Lobby stays visible, and Ticket shows up only once its tab is
  // selected.
  await testApp.run('push', 'Entries', createTestScreen('Ticket'));
  await expect(page.getByRole('heading', {name: 'Lobby'})).toBeVisible();

  await page.getByRole('tab', {name: 'Entries'}).click();
  await expect(page.getByRole('heading', {name: 'Ticket'})).toBeVisible();
  await expect(page.getByRole('tab', {name: 'Entries', selected: true})).toBeVisible();

  await testApp.run('popToRoot', 'Entries stack');
  await expect(page.getByRole('heading', {name: 'Entries'})).toBeVisible();
});

test('mergeOptions can select a tab, set a badge, and hide the tab bar', async ({testApp, page}) => {
  await testApp.showTabs('Lobby', 'Games', 'Entries');
  await testApp.run('push', 'Lobby', createTestScreen('Contest'));

  // Indexes start at 0, so 2 selects Entries. The command names a screen inside the Lobby tab, yet
  // the option takes effect on the tabs around it.
  await testApp.run('mergeOptions', 'Contest', {bottomTabs: {currentTabIndex: 2}});
  await expect(page.getByRole('tab', {name: 'Entries', selected: true})).toBeVisible();
  // Invalid indexes are ignored.
  for (const currentTabIndex of [-1, 0.5, 3, NaN]) {
    // With three tabs the valid indexes are 0 to 2, so 3 is just past the end. The check that
    // Entries is still selected comes after the loop.
    await testApp.run('mergeOptions', 'tabs', {bottomTabs: {currentTabIndex}});
  }
  // The badge goes to the tab that contains Contest, which is Lobby, and becomes part of that
  // tab's accessible name. Setting it must not change the selection.
  await testApp.run('mergeOptions', 'Contest', {bottomTab: {badge: '3'}});
  await expect(page.getByRole('tab', {name: '3 Lobby'})).toBeVisible();
  await expect(page.getByRole('tab', {name: 'Entries', selected: true})).toBeVisible();

  await testApp.run('mergeOptions', 'Entries', {bottomTabs: {visible: false}});
  await expect(page.getByRole('tab')).toHaveCount(0);
});

test('dismissModal closes only the top modal if two modals have the same ID', async ({testApp, page}) => {
  await testApp.showTabs('Lobby');
  // Both modals share the stack ID and the ID of their first screen, so only their order can tell
  // them apart.
  const createEntryModal = (title: string) => ({
    id: 'modal-entry',
    children: [createTestScreen(title, {id: 'entry'})],
  });
  await testApp.run('showModal', createEntryModal('Mine'));
  // The press raises the counter of the lower modal to 1. Finding 1 again later shows that this
  // screen was kept, not mounted anew.
  await press(page, 'Press Mine');
  await testApp.run('showModal', createEntryModal('Theirs'));
  await testApp.run('push', 'entry', createTestScreen('Details'));
  await expect(page.getByRole('dialog').getByRole('heading')).toHaveText('Details');
  // Without names this returns nothing and only empties the list, so the check at the end sees
  // just the dismissals.
  await testApp.takeEvents();

  // A modal can be dismissed by the ID of a screen in it, even one covered by Details, or by its
  // stack ID as below. The events carry the stack ID in both cases.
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

test('pop closes the visible screen when another tab has a screen with the same ID', async ({
  testApp,
  page,
}) => {
  await testApp.showTabs('Lobby', 'Games');
  await testApp.run('push', 'Lobby', createTestScreen('Deposit'));
  await testApp.run('push', 'Games', createTestScreen('Deposit'));
  // Both stacks now contain a screen with the ID "Deposit". The visible tab wins, and the check
  // after the tab click shows that the copy in Games is untouched.
  await testApp.run('pop', 'Deposit');
  await expect(page.getByRole('heading')).toHaveText('Lobby');
  await page.getByRole('tab', {name: 'Games'}).click();
  await expect(page.getByRole('heading')).toHaveText('Deposit');
});

test('the screen behind a modal accepts taps while the modal closes with an animation', async ({
  testApp,
  page,
}) => {
  // The fixture asks for reduced motion, so this test has to turn animations back on before
  // anything is shown.
  await page.emulateMedia({reducedMotion: 'no-preference'});
  await testApp.showTabs('Lobby');
  await testApp.run('showModal', {id: 'modal', children: [createTestScreen('Rules')]});
  // A ratio of 1 means the whole button is in the viewport, so the modal has finished sliding in
  // before it is dismissed.
  await expect(page.getByRole('button', {name: 'Press Rules'})).toBeInViewport({ratio: 1});

  await testApp.run('dismissModal', 'modal');
  await expect(page.getByRole('heading')).toHaveText('Lobby');
  await press(page, 'Press Lobby');
  await expect(page.getByText('Lobby pressed 1')).toBeVisible();
  // The modal has to leave the page in the end, not just let taps through.
  await expect(page.getByText('Rules', {exact: true})).toHaveCount(0);
});

test("the browser's back button closes one screen at a time and keeps the URL", async ({testApp, page}) => {
  await testApp.showTabs('Lobby', 'Games');
  const url = page.url();
  await testApp.run('push', 'Lobby', createTestScreen('Contest'));
  await testApp.run('showModal', {id: 'modal', children: [createTestScreen('Rules')]});
  await testApp.run('push', 'Rules', createTestScreen('Example'));
  await testApp.takeEvents();

  // Three things were opened, so three steps lead back: Example closes to Rules, the modal closes
  // to Contest, and Contest closes to Lobby. Each step waits for its heading before the next one
  // starts.
  for (const heading of ['Rules', 'Contest', 'Lobby']) {
    await page.goBack();
    await expect(page.getByRole('heading')).toHaveText(heading);
    expect(page.url()).toBe(url);
  }
  expect(await testApp.takeEvents('modalDismissed')).toHaveLength(1);

  // "about:blank" is where the page was before the fixture opened the app. Reaching it with one
  // more step shows that no history entries are left over.
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test("the browser's back button ignores non-dismissible modals and screens that have already closed", async ({
  testApp,
  page,
}) => {
  await testApp.showTabs('Lobby');
  await testApp.run('push', 'Lobby', createTestScreen('Contest'));
  await testApp.run('showModal', {
    id: 'modal',
    children: [createTestScreen('Verification', {options: {dismissible: false}})],
  });
  // The second round shows that the first one left the app able to catch the back button again,
  // instead of using up its only history entry.
  for (const _ of [1, 2]) {
    await page.goBack();
    // Each attempt of the poll empties the event list, so every round has to produce exactly one
    // new event.
    await expect
      .poll(() => testApp.takeEvents('modalAttemptedToDismiss'))
      .toEqual([{event: 'modalAttemptedToDismiss', stackId: 'modal'}]);
    await expect(page.getByRole('heading')).toHaveText('Verification');
  }

  // The command closes even a modal that the user can't dismiss. As both screens were closed by
  // commands, a single step back must leave the app without stopping at either.
  await testApp.run('dismissAllModals');
  await testApp.run('popToRoot', 'Lobby');
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test("the browser's back button sends an event to a blocking overlay instead of closing it", async ({
  testApp,
  page,
}) => {
  await testApp.showTabs('Lobby');
  // No overlay options are passed, so this also checks that an overlay blocks by default.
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

test('an overlay blocks taps on the screen behind it only with interceptTouchOutside', async ({
  testApp,
  page,
}) => {
  await testApp.showTabs('Lobby');
  // The title doubles as the ID, so the last command of the test can name an overlay that is
  // already closed.
  const showOverlay = (title: string, interceptTouchOutside: boolean) =>
    testApp.run('showOverlay', {
      id: title,
      name: 'band',
      inputs: {title},
      options: {overlay: {interceptTouchOutside}},
    });

  await showOverlay('Saved', false);
  await press(page, 'Press Lobby');
  await expect(page.getByText('Lobby pressed 1')).toBeVisible();

  await showOverlay('Sure?', true);
  // A click at fixed coordinates hits whatever is on top there, unlike a locator, which looks for
  // its own target. The counter, still at 1 further down, shows that the screen behind didn't
  // receive it.
  await page.mouse.click(187, 430);
  await expect(page.getByRole('button', {name: 'Press Lobby'})).toHaveCount(0);
  await press(page, 'Close Sure?');
  await expect(page.getByRole('button', {name: 'Press Lobby'})).toBeVisible();
  await expect(page.getByText('Lobby pressed 1')).toBeVisible();

  await press(page, 'Close Saved');
  await expect(page.getByRole('alert')).toHaveCount(0);
  await expect(testApp.run('dismissOverlay', 'Saved')).rejects.toThrow('No overlay has the id "Saved"');
});

test('screens and the components in their top bars send events when they appear and disappear', async ({
  testApp,
}) => {
  /** Returns the components that have appeared ("+") or disappeared ("-") since the last call, in order. */
  const takeVisibilityChanges = async () => {
    // Both names must be in one call, because separate calls would each discard the events that
    // the other one needs. It also keeps the order between them.
    const events = await testApp.takeEvents('componentDidAppear', 'componentDidDisappear');
    return events.map(({event, componentId, kind}) => {
      const sign = event === 'componentDidAppear' ? '+' : '-';
      return `${sign}${componentId} ${kind}`;
    });
  };
  // Without a top bar there are no title or button components, so the expected lists contain the
  // screen alone.
  const withoutTopBar = {options: {topBar: {visible: false}}};

  await testApp.run('setRoot', {
    bottomTabs: {
      id: 'tabs',
      tabs: [
        {children: [createTestScreen('Lobby', withoutTopBar)]},
        {children: [createTestScreen('Games', withoutTopBar)]},
      ],
    },
  });
  expect(await takeVisibilityChanges()).toEqual(['+Lobby screen']);
  await testApp.run('push', 'Lobby', createTestScreen('Contest', {name: 'guarded'}));
  expect(await takeVisibilityChanges()).toEqual([
    '-Lobby screen',
    '+Contest screen',
    '+title topBarTitle',
    '+iconButton topBarButton',
  ]);
  await testApp.run('showModal', {id: 'modal', children: [createTestScreen('Rules', withoutTopBar)]});
  // Drops the changes caused by opening the modal, so the next list covers only its dismissal.
  await takeVisibilityChanges();
  await testApp.run('dismissModal', 'modal');
  expect(await takeVisibilityChanges()).toEqual([
    '-Rules screen',
    '+Contest screen',
    '+title topBarTitle',
    '+iconButton topBarButton',
  ]);
  await testApp.run('pop', 'Contest');
  await takeVisibilityChanges();
  // Games is hidden, so a screen pushed there doesn't appear yet. When its tab is selected, only
  // Wheel on top appears, not the Games screen below it.
  await testApp.run('push', 'Games', createTestScreen('Wheel', withoutTopBar));
  expect(await takeVisibilityChanges()).toEqual([]);
  await testApp.run('mergeOptions', 'tabs', {bottomTabs: {currentTabIndex: 1}});
  await expect.poll(takeVisibilityChanges).toEqual(['-Lobby screen', '+Wheel screen']);
});

test('the top bar has a centered title, and a back button that closes the screen unless popOnPress is false', async ({
  testApp,
  page,
}) => {
  const back = page.getByRole('button', {name: 'Back'});
  await testApp.showTabs('Lobby');
  await expect(back).toHaveCount(0);

  await testApp.run('push', 'Lobby', createTestScreen('Contest', {name: 'guarded'}));
  const title = await page.getByText('Guarded Contest').boundingBox();
  // The middle of the title is its left edge plus half its width: x = 100 and a width of 175 give
  // 187.5, the middle of a 375-pixel page. A precision of 0 digits allows a difference of less
  // than 0.5. A missing box yields null and fails the check.
  expect(title && title.x + title.width / 2).toBeCloseTo(375 / 2, 0);
  await expect(page.getByRole('button', {name: 'Info'})).toBeVisible();
  await back.click();
  expect(await testApp.takeEvents('topBarButtonPressed')).toMatchObject([
    {componentId: 'Contest', buttonId: 'guard'},
  ]);
  await expect(page.getByRole('heading')).toHaveText('Contest');

  // Only the title and `popOnPress` are given, and the Info button must survive the merge.
  await testApp.run('mergeOptions', 'Contest', {
    topBar: {title: {component: {name: 'title', inputs: {text: 'Sunday'}}}, backButton: {popOnPress: true}},
  });
  await expect(page.getByText('Sunday')).toBeVisible();
  await expect(page.getByRole('button', {name: 'Info'})).toBeVisible();
  // The second click must do no harm: Contest closes once, and Lobby, the root of the stack,
  // stays.
  await back.dblclick();
  await expect(page.getByRole('heading')).toHaveText('Lobby');
});

test('setRoot remounts the tabs and closes modals and blocking overlays, but keeps banners', async ({
  testApp,
  page,
}) => {
  await testApp.showTabs('Lobby', 'Games');
  // Raises the counter to 1, so that 0 after the second `showTabs` proves a new mount even though
  // the IDs are the same.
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
  // The assertion needs exactly one alert, so it also shows that the blocking overlay is gone.
  await expect(page.getByRole('alert')).toHaveText(/Offline/);

  await page.reload();
  await expect(page.getByRole('heading')).toHaveCount(0);
});

test('after a relaunch in the same process, the old screens are gone and navigation commands work', async ({
  testApp,
  page,
}) => {
  await testApp.showTabs('Lobby');
  await testApp.run('showOverlay', {name: 'band', inputs: {title: 'Offline'}});
  await testApp.takeEvents();
  // The page isn't reloaded, so state in its JavaScript modules outlives this launch. The events
  // were emptied just before, which is why exactly one `appLaunched` is expected afterwards.
  await page.evaluate(() => harness.launchAgain());
  await testApp.run('setRoot', {stack: {children: [createTestScreen('Main')]}});
  await expect(page.getByRole('heading')).toHaveText('Main');
  await expect(page.getByRole('alert')).toHaveCount(0);
  expect(await testApp.takeEvents('appLaunched')).toHaveLength(1);

  // `appLaunched` also reaches listeners that are added after the launch.
  const result = await page.evaluate(
    () => new Promise(resolve => harness.navigation.addListener('appLaunched', () => resolve('called'))),
  );
  expect(result).toBe('called');
});

test("simultaneous navigation commands run one after the other, and failed commands don't block later ones", async ({
  testApp,
  page,
}) => {
  // `testApp.run` would wait for each command, so all of them are issued inside one call in the
  // page. The screen factory is defined there too, because the function can't use variables from
  // the test's own process.
  await page.evaluate(async () => {
    const {navigation} = harness;
    const createScreen = (title: string, inputs = {}) =>
      ({id: title, name: 'page', inputs: {title, ...inputs}}) as const;
    void navigation.setRoot({stack: {children: [createScreen('First')]}});
    // Second pushes Third by itself while later commands are already waiting, and Third must still
    // end up on top.
    void navigation.setRoot({stack: {children: [createScreen('Second', {pushesAtOnce: 'Third'})]}});
    void navigation.showModal({id: 'modal', children: [createScreen('Fourth')]});
    void navigation.dismissAllModals();
    await navigation.dismissAllModals();
  });
  await expect(page.getByRole('heading')).toHaveText('Third');
  // The ID only selects the stack: the first pop removes Third from above Second. The next finds
  // Second at the root and leaves it there without an error.
  await testApp.run('pop', 'Second');
  await testApp.run('pop', 'Second');
  await expect(page.getByRole('heading')).toHaveText('Second');

  await expect(testApp.run('push', 'Nowhere', createTestScreen('Lost'))).rejects.toThrow('"Nowhere"');
  await expect(testApp.run('dismissModal', 'Second')).rejects.toThrow('"Second"');
  // @ts-expect-error
  await expect(testApp.run('push', 'Second', {name: 'unheardOf'})).rejects.toThrow('"unheardOf"');
  // This push comes after three rejected commands and shows that the queue still moves.
  await testApp.run('push', 'Second', createTestScreen('Found'));
  await expect(page.getByRole('heading')).toHaveText('Found');
});

test("a screen behind a modal doesn't re-render, and gets the focus back only when the modal closes", async ({
  testApp,
  page,
}) => {
  await testApp.showTabs('Lobby', 'Games');
  await page.getByRole('button', {name: 'Press Lobby'}).focus();
  await testApp.takeEvents();

  await testApp.run('showModal', {id: 'modal', children: [createTestScreen('Rules')]});
  await testApp.run('push', 'Rules', createTestScreen('Example'));
  // Several Tab presses give the focus a chance to escape from the modal. `includeHidden` is
  // needed because role queries skip the button while the modal covers it.
  for (const _ of [1, 2, 3, 4]) {
    await page.keyboard.press('Tab');
    await expect(page.getByRole('button', {name: 'Press Lobby', includeHidden: true})).not.toBeFocused();
  }
  await testApp.run('dismissModal', 'modal');
  await expect(page.getByRole('button', {name: 'Press Lobby'})).toBeFocused();
  // Lobby and Games would be listed here if opening, pushing or closing had drawn them again.
  expect((await testApp.takeEvents('drawn')).map(({title}) => title)).toEqual(['Rules', 'Example']);
});
