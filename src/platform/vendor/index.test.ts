/*
 * Checks the wrapper around SDKs with one whose methods all throw synchronously and one that
 * works.
 */
import {vendorService} from '.';

const throwError = (): never => {
  throw new Error('broken');
};

test('when an SDK method throws, vendorService returns a rejected promise, a no-op function, or the fallback', async () => {
  const service = vendorService<{
    send(text: string): Promise<void>;
    setName(player: string): void;
    onMessage(listener: () => void): () => void;
    getText(): string;
  }>(
    'broken',
    {send: throwError, setName: throwError, onMessage: throwError, getText: throwError},
    {getText: () => 'fallback'},
  );

  await expect(service.send('hello')).rejects.toThrow('broken');
  // Nothing handles this promise, so without the wrapper's own `catch` its rejection would be
  // unhandled.
  void service.send('a message whose result is ignored');
  // Without a listener or fallback, this also returns a rejected promise, despite the `void` type.
  service.setName('ann');
  // The second pair of parentheses calls the returned unsubscribe function, which must exist even
  // though subscribing failed.
  service.onMessage(() => {})();
  expect(service.getText()).toBe('fallback');
});

test('vendorService passes through the results and unsubscribe functions of a working SDK', async () => {
  const messages: string[] = [];
  class Sdk {
    /**
     * `send` reads this through `this`, so the test fails if the wrapper calls methods without
     * their SDK object.
     */
    private prefix = 'to ';
    async send(name: string) {
      return this.prefix + name;
    }
    onMessage(listener: (text: string) => void) {
      listener('hello');
      return () => messages.push('unsubscribed');
    }
  }
  const service = vendorService('working', new Sdk());
  expect(await service.send('ann')).toBe('to ann');
  service.onMessage(text => messages.push(text))();
  expect(messages).toEqual(['hello', 'unsubscribed']);
});
