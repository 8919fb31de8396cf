import {useConfigService} from '@/services';
import {selectUserRoles, useReduxSelector} from '@/store';

/** Returns whether the player has all configured roles. Returns false if none are configured. */
function useHasRoles(configPath: string) {
  const requiredRoles = useConfigService().getValue<string[]>(configPath, []);
  const roles: string[] = useReduxSelector(selectUserRoles) ?? [];
  return requiredRoles.length > 0 && requiredRoles.every(role => roles.includes(role));
}

export const useIsAdmin = () => useHasRoles('defaults.adminRoles');
export const useIsInternalTester = () => useHasRoles('defaults.internalTesterRoles');
