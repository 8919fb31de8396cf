import {NavigationRefPaths} from '@/constants/links';
import {ContestRenderTypes} from '@/constants/schema';
import {closeDrawers} from '@/platform/navigation/overlayStore';
import type {PushDeepLink} from '@/services/records';
import {selectAccessToken, store} from '@/store';
import {isDefined} from '@/utils/nullish';

import {openWebView} from './modals';
import {goToDeposits, goToMultiLineWheelsContest, goToSquadContest, openLinkedEntry} from './pushScreen';
import {goToOnboarding, showMoreGamesTab, resetToTab} from './roots';
import {appTabRoots} from './tabs';

type Params = Omit<PushDeepLink, 'path'>;

/** Goes where a tapped notification points. */
export class PushNavigationRef {
  static handleDeepLink(path: string, params: Params) {
    // The notification may have waited since before the player signed out.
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

  static async navigateToTab(currentTabIndex: number) {
    try {
      await resetToTab(currentTabIndex);
    } catch {
      // Another root since: there are no tabs to show.
    }
  }
}

function openTab({destinationTabNumber, currentTabIndex}: Params) {
  const position = isDefined(currentTabIndex) ? Number(currentTabIndex) : Number.NaN;
  const isTab = Number.isInteger(position) && position >= 0 && position < appTabRoots.length;
  if (isDefined(destinationTabNumber) && isTab) return PushNavigationRef.navigateToTab(position);
}
