import type {StreamName} from '@/realtime/events';

import {toJSON} from './json';
import {createStreamResponse, getIdsParameter, type Routes} from './routing';
import type {World} from './world';

type Connection = {
  /** None for clients that asked to hear about nothing. */
  stream?: StreamName;
  /** Whose messages of the notification service it carries as well. */
  player?: string;
  write: (text: string) => void;
  end: () => void;
};

const heartbeat = 30_000;

const frame = (name: string, data: string) => `event: ${name}\ndata: ${data}\n\n`;

/** The live connections of all clients, and the ways in which they can go wrong. */
export class Streams {
  private connections = new Set<Connection>();
  private isSilent = false;

  forwardEvents({events}: World) {
    events.addListener(({stream, name, data}) => this.send(stream, frame(name, toJSON(data))));
    events.addPushListener(({playerId, ...message}) => {
      if (this.isSilent) return;
      this.connections.forEach(({player, write}) => {
        if (player && (!playerId || playerId === player)) write(frame('push', JSON.stringify(message)));
      });
    });
  }

  private send(stream: StreamName, text: string) {
    if (this.isSilent) return;
    this.connections.forEach(connection => connection.stream === stream && connection.write(text));
  }

  private open(stream: StreamName, isInterested = true, player?: string) {
    const isContest = stream === 'contest';
    return createStreamResponse(({write, end}) => {
      const connection = {stream: isInterested ? stream : undefined, player, write, end};
      const beat = setInterval(() => {
        if (!this.isSilent) write(isContest ? frame('heartbeat', '{}') : ': still here\n\n');
      }, heartbeat);
      this.connections.add(connection);
      write(isContest ? frame('config', JSON.stringify([{heartbeat}])) : ': welcome\n\n');
      return () => {
        clearInterval(beat);
        this.connections.delete(connection);
      };
    });
  }

  disconnectAll() {
    this.connections.forEach(({end}) => end());
    this.connections.clear();
  }

  /** Keeps the connections open and says nothing, heartbeats included, until it is told to speak again. */
  setSilent(isSilent = true) {
    this.isSilent = isSilent;
  }

  sendInvalidJson() {
    this.send('contest', frame('contestUpdated', '{"contestId": '));
    this.send('clientBackend', frame('cbeContestUpdated', '{"contestId": '));
  }

  routes: Routes = {
    'GET /streams/contest': () => this.open('contest'),
    'GET /streams/client-backend': ({query, visitor}) =>
      this.open('clientBackend', getIdsParameter(query, 'interests').includes('contestUpdates'), visitor?.id),
  };
}
