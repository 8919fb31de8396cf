import type {LiveChat} from './index';

/** Replaces the chat window with a prompt that greets the player. Ignores what the player enters. */
export function createFakeSdk(defaultSdk: LiveChat): LiveChat {
  let name: string | undefined;
  return {
    ...defaultSdk,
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
