export {navigation} from './commands';
export {NavigationRoot} from './NavigationRoot';
export type * from './types';
