import type {LiveChat} from './index';

/** In place of the chat's window: greets whoever it knows, and nobody reads the answer. */
export function createFakeSdk(none: LiveChat): LiveChat {
  let name: string | undefined;
  return {
    ...none,
    updateUser: async user => {
      name = user.name ?? name;
    },
    open: async () => {
      globalThis.prompt?.(`Support: Hi ${name ?? 'there'}, how can we help?`);
    },
    logout: async () => {
      name = undefined;
    },
  };
}
