import {NavigationRefPaths} from '@/constants/links';
import {ContestRenderTypes} from '@/constants/schema';
import type {MarketingLinkParams} from '@/platform/marketingLinks';

import {goToDeposits, goToMultiLineWheelsContest, goToSquadContest, openLinkedEntry} from './pushScreen';
import {goToOnboarding, selectTab, showMoreGamesTab} from './roots';
import {appTabRoots} from './tabs';

function openContest(renderType?: string, contestId?: string, league?: string, statistic?: string) {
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
  const position = Number(currentTabIndex);
  const isTab = Number.isInteger(position) && position >= 0 && position < appTabRoots.length;
  if (tabSwitchNumber && isTab) selectTab(position);
}

/** Goes where a marketing link points. A visitor is asked to sign in instead, whatever it points at. */
export function branchDeeplinkHandler(params: MarketingLinkParams | undefined, isSignedIn: boolean) {
  const path = params?.$deeplink_path;
  if (!path) return;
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
