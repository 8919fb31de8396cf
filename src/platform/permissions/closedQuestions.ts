import {Platform} from 'react-native';

import {storageService} from '../storage';

type Answer = {granted: boolean; canAskAgain: boolean};

type Question<Permission extends Answer> = {
  check: () => Promise<Permission>;
  request: () => Promise<Permission>;
};

/** In milliseconds. Hardly anybody closes a question faster, and what is answered sooner was never shown. */
const readingTime = 800;

const isBlocked = ({granted, canAskAgain}: Answer) => !granted && !canAskAgain;

/**
 * Android can't tell a question that was closed without an answer from one that was refused for good, and would show the
 * first again. Only who has refused once before can refuse for good.
 */
export function tellClosedQuestions<Permission extends Answer>(
  name: string,
  {check, request}: Question<Permission>,
): Question<Permission> {
  if (Platform.OS !== 'android') return {check, request};
  const key = `permission_${name}`;
  const note = (value: 'refused' | 'closed') => storageService.setItem({key, value});

  return {
    async check() {
      const permission = await check();
      const wasClosed = isBlocked(permission) && (await storageService.getItem({key})) === 'closed';
      return wasClosed ? {...permission, canAskAgain: true} : permission;
    },
    async request() {
      const before = await storageService.getItem({key});
      const askedAt = performance.now();
      const permission = await request();
      if (permission.granted) {
        await storageService.removeItem({key});
        return permission;
      }
      const wasShown = performance.now() - askedAt > readingTime;
      const wasClosed = isBlocked(permission) && wasShown && before !== 'refused';
      await note(wasClosed ? 'closed' : 'refused');
      return wasClosed ? {...permission, canAskAgain: true} : permission;
    },
  };
}
