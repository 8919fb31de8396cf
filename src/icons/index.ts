export {ReloadIcon, UpdateIcon} from './ReloadIcon';
export {ZarnLogo} from './logos/ZarnLogo';
