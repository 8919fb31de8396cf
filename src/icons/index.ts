export {ZarnLogo} from './logos/ZarnLogo';
export {AlternateZarnLogo, ZarnIcon, ZarnLogoSVG, ZarnName} from './logos/ZarnMarks';
export {BlueHelp} from './BlueHelp';
export {ComingSoon} from './ComingSoon';
export {NotificationBell} from './NotificationAlert';
export {ReloadIcon} from './ReloadIcon';
export {AngleDown, AngleUp, ArrowsIcon, SwordIcon} from './arrows';
export * from './cards';
export * from './controls';
export * from './menu';
export * from './messages';
export * from './multiSport';
export * from './payments';
export * from './results';
export * from '@/illustrations/brand';
export * from '@/illustrations/emptyStates';
export {
  ExternalLinkIcon,
  FilterIcon,
  Flipper,
  LeagueFallback,
  LeftArrowIcon,
  MoreOptionsIcon,
  SearchIcon,
  ShieldIcon,
  TrophyIcon,
  UsersIcon,
  WheelIcon,
} from '@/illustrations/interface';
export * from '@/illustrations/location';
export * from '@/illustrations/players';
export * from '@/illustrations/rewards';
