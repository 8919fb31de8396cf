/*
 * Keeps the open server-sent event connections and writes the simulated world's events to them. A
 * route handler calls `openStream`, whose callback adds the connection when the response starts
 * and returns the cleanup for when it closes. `forwardEvents` connects a world to this set, and
 * needs to be called for each world whose events should arrive. While `isSilent` is set, events
 * and heartbeats are discarded rather than queued.
 */
import type {StreamName} from '@/realtime/events';

import {toJSON} from './json';
import {createStreamResponse, getIdsParameter, type Routes} from './routing';
import type {World} from './world';

type Connection = {
  /** Undefined if the connection receives only push messages. */
  stream?: StreamName;
  /** Player whose push messages the connection receives. */
  playerId?: string;
  write: (text: string) => void;
  end: () => void;
};

/** Interval in milliseconds. */
const heartbeatInterval = 30_000;

/**
 * The blank line ends the event. The data must fit on one line, because a line break would need
 * another "data:" prefix.
 */
const formatEvent = (name: string, data: string) => `event: ${name}\ndata: ${data}\n\n`;

/** Sends live events to all connected apps. Tests can interrupt the connections. */
export class Streams {
  private connections = new Set<Connection>();
  private isSilent = false;

  forwardEvents({events}: World) {
    events.addListener(({stream, name, data}) => this.send(stream, formatEvent(name, toJSON(data))));
    events.addPushListener(({playerId: recipientId, ...message}) => {
      if (this.isSilent) return;
      this.connections.forEach(({playerId, write}) => {
        // Without a recipient, a message goes to every connection that has a player. Anonymous
        // connections have no `playerId` and get no push messages.
        const isRecipient = playerId && (!recipientId || recipientId === playerId);
        if (isRecipient) write(formatEvent('push', JSON.stringify(message)));
      });
    });
  }

  private send(stream: StreamName, text: string) {
    if (this.isSilent) return;
    this.connections.forEach(connection => {
      if (connection.stream === stream) connection.write(text);
    });
  }

  private openStream(
    subscription: Pick<Connection, 'stream' | 'playerId'>,
    {firstMessage, heartbeat}: {firstMessage: string; heartbeat: string},
  ) {
    return createStreamResponse(({write, end}) => {
      const connection = {...subscription, write, end};
      const heartbeatTimer = setInterval(() => {
        if (!this.isSilent) write(heartbeat);
      }, heartbeatInterval);
      this.connections.add(connection);
      write(firstMessage);
      return () => {
        clearInterval(heartbeatTimer);
        this.connections.delete(connection);
      };
    });
  }

  disconnectAll() {
    // Ending a response later triggers its "close" cleanup, which stops the heartbeat timer.
    // Deleting the connection again then has no effect.
    this.connections.forEach(({end}) => end());
    this.connections.clear();
  }

  /** Stops or resumes all events and heartbeats. The connections stay open. */
  setSilent(isSilent = true) {
    this.isSilent = isSilent;
  }

  sendInvalidJson() {
    // The JSON breaks off after the colon, so parsing it fails. Silenced streams don't receive it.
    this.send('contest', formatEvent('contestUpdated', '{"contestId": '));
    this.send('clientBackend', formatEvent('cbeContestUpdated', '{"contestId": '));
  }

  routes: Routes = {
    'GET /streams/contest': () =>
      this.openStream(
        {stream: 'contest'},
        {
          firstMessage: formatEvent('config', JSON.stringify([{heartbeat: heartbeatInterval}])),
          heartbeat: formatEvent('heartbeat', '{}'),
        },
      ),

    'GET /streams/client-backend': ({query, signedInPlayer}) => {
      // Without this interest, `stream` is undefined and matches no event, so only push messages
      // remain. Lines starting with a colon are comments, which keep the connection active without
      // raising an event in the app.
      const hasContestUpdates = getIdsParameter(query, 'interests').includes('contestUpdates');
      return this.openStream(
        {stream: hasContestUpdates ? 'clientBackend' : undefined, playerId: signedInPlayer?.id},
        {firstMessage: ': welcome\n\n', heartbeat: ': still here\n\n'},
      );
    },
  };
}
