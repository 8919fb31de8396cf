/*
 * Turns the path of a marketing link into navigation. The first path segment picks the route. The
 * contest route takes the remaining segments by position, while the entry and tab routes receive
 * the link's parameters instead.
 */
import {NavigationRefPaths} from '@/constants/links';
import {ContestRenderTypes} from '@/constants/schema';
import type {MarketingLinkParams} from '@/platform/marketingLinks';

import {goToDeposits, goToMultiLineWheelsContest, goToSquadContest, openLinkedEntry} from './pushScreen';
import {goToOnboarding} from './roots';
import {selectTab, showMoreGamesTab} from './tabNavigation';
import {isTabIndex} from './tabs';

function openContest(renderType?: string, contestId?: string, league?: string, statistic?: string) {
  // A path that ends after the render type has no contest to open.
  if (!contestId) return;
  if (renderType === ContestRenderTypes.wheels) {
    goToMultiLineWheelsContest({contestId});
    showMoreGamesTab();
  }
  if (renderType === ContestRenderTypes.squad) {
    goToSquadContest({contestId, league, statistic, resetRootToLobby: true});
  }
}

function openTab({tabSwitchNumber, currentTabIndex}: MarketingLinkParams) {
  // Link parameters can be text, so '2' becomes 2. A missing index becomes NaN, which is left to
  // `isTabIndex` to judge.
  const tabIndex = Number(currentTabIndex);
  if (tabSwitchNumber && isTabIndex(tabIndex)) selectTab(tabIndex);
}

/** Opens the screen that a marketing link points to. Signed-out users see the onboarding screen instead. */
export function branchDeeplinkHandler(params: MarketingLinkParams | undefined, isSignedIn: boolean) {
  const path = params?.$deeplink_path;
  if (!path) return;
  // Checked before the route is read, so even an unknown route leads signed-out users to
  // onboarding.
  if (!isSignedIn) return goToOnboarding();

  const [route, ...segments] = String(path).split('/');
  switch (route) {
    case NavigationRefPaths.DEPOSITS:
      return goToDeposits({resetRootToLobby: true});
    case NavigationRefPaths.CONTEST:
      return openContest(...segments);
    case NavigationRefPaths.PAST_ENTRIES:
      return openLinkedEntry(params);
    case NavigationRefPaths.TO_TAB:
      return openTab(params);
  }
}
