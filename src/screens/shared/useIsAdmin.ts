import {useConfigService} from '@/services';
import {selectUserRoles, useReduxSelector} from '@/store';

/** Whether the player has every role of the configured list; an empty list admits nobody. */
function useHasRoles(path: string) {
  const required = useConfigService().getValue<string[]>(path, []);
  const roles: string[] = useReduxSelector(selectUserRoles) ?? [];
  return required.length > 0 && required.every(role => roles.includes(role));
}

export const useIsAdmin = () => useHasRoles('defaults.adminRoles');
export const useIsInternalTester = () => useHasRoles('defaults.internalTesterRoles');
