import type {LiveChat} from './index';

/** Creates a fake chat SDK that greets the player in a browser prompt. */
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
