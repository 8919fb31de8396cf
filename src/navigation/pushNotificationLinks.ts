import {NavigationRefPaths} from '@/constants/links';
import {ContestRenderTypes} from '@/constants/schema';
import {closeDrawers} from '@/platform/navigation/overlayStore';
import type {PushDeepLink} from '@/services/records';
import {selectAccessToken, store} from '@/store';
import {isDefined} from '@/utils/nullish';

import {openWebView} from './modals';
import {goToDeposits, goToMultiLineWheelsContest, goToSquadContest, openLinkedEntry} from './pushScreen';
import {goToOnboarding} from './roots';
import {resetToTab, showMoreGamesTab} from './tabNavigation';
import {isTabIndex} from './tabs';

type Params = Omit<PushDeepLink, 'path'>;

/** Opens the screen that a tapped push notification points to. */
export class PushNavigationRef {
  static handleDeepLink(path: string, params: Params) {
    // The player may have logged out since the notification arrived.
    if (!selectAccessToken(store.getState())) return goToOnboarding();

    switch (path) {
      case NavigationRefPaths.PAST_ENTRIES:
        return openLinkedEntry(params);
      case NavigationRefPaths.DEPOSITS:
        return goToDeposits({resetRootToLobby: true});
      case NavigationRefPaths.CONTEST:
        return PushNavigationRef.handleContestDeepLink(params);
      case NavigationRefPaths.OPEN_WEB_VIEW:
        if (!params.webViewData) return;
        closeDrawers();
        return openWebView(params.webViewData);
      case NavigationRefPaths.TO_TAB:
        return openTab(params);
    }
  }

  static handleContestDeepLink({contestId, renderType, league, statistic}: Params) {
    if (!contestId) return;
    if (renderType === ContestRenderTypes.evergreen || renderType === ContestRenderTypes.wheels) {
      goToMultiLineWheelsContest({contestId});
      showMoreGamesTab();
    }
    if (renderType === ContestRenderTypes.squad && isDefined(league) && isDefined(statistic)) {
      goToSquadContest({contestId, resetRootToLobby: true, league, statistic});
    }
  }

  static async navigateToTab(tabIndex: number) {
    await resetToTab(tabIndex).catch(ignoreClosedTabs);
  }
}

/** The tabs may have closed in the meantime, for example after a logout. */
const ignoreClosedTabs = () => {};

/** The server sends the tab to open as `currentTabIndex`. `destinationTabNumber` is required but otherwise unused. */
function openTab({destinationTabNumber, currentTabIndex: linkedTabIndex}: Params) {
  const isComplete = isDefined(destinationTabNumber) && isDefined(linkedTabIndex);
  if (!isComplete) return undefined;
  const tabIndex = Number(linkedTabIndex);
  return isTabIndex(tabIndex) ? PushNavigationRef.navigateToTab(tabIndex) : undefined;
}
