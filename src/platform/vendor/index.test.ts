import {vendorService} from '.';

const throws = (): never => {
  throw new Error('broken');
};

test('an SDK that throws at once stops nobody who does not wait for it', async () => {
  const broken = vendorService<{
    send(text: string): Promise<void>;
    name(player: string): void;
    onMessage(listener: () => void): () => void;
    read(): string;
  }>('broken', {send: throws, name: throws, onMessage: throws, read: throws}, {read: () => 'nothing'});

  await expect(broken.send('hello')).rejects.toThrow('broken');
  void broken.send('nobody waits');
  broken.name('ann');
  broken.onMessage(() => {})();
  expect(broken.read()).toBe('nothing');
});

test('what works is handed on as it is', async () => {
  const messages: string[] = [];
  class Sdk {
    private prefix = 'to ';
    async send(name: string) {
      return this.prefix + name;
    }
    onMessage(listener: (text: string) => void) {
      listener('hello');
      return () => messages.push('ended');
    }
  }
  const service = vendorService('working', new Sdk());
  expect(await service.send('ann')).toBe('to ann');
  service.onMessage(text => messages.push(text))();
  expect(messages).toEqual(['hello', 'ended']);
});
