export {BackgroundSvg, BackgroundSvgFill, BackgroundSvgPaths} from './backgrounds/BackgroundSvg';
export {Background_Routes} from './backgrounds/BackgroundRoutes';
export * from './brand';
export * from './emptyStates';
export * from './interface';
export * from './location';
export * from './players';
export {RewardIcon} from './rewardConfigs';
export * from './rewards';
