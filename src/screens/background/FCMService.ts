import {firebaseEventTypes} from '@/constants/events';
import {PushNavigationRef} from '@/navigation';
import {push} from '@/platform/push';
import {firebaseEventEmitter} from '@/realtime';
import {fetchWithRetry} from '@/screens/shared/fetchWithRetry';
import type {PushEventData, PushMessage} from '@/services/records';
import {userService} from '@/services/UserService';
import {getSignedInUserId, store} from '@/store';
import {setUserFCMToken} from '@/store/user';
import {dropNulls, toError, recordFailure, type RequestResult} from '@/utils';

const isPushEvent = (name: string): name is keyof PushEventData => Object.hasOwn(firebaseEventTypes, name);

/** Keeps this device registered with the player for notifications, and acts on what they bring. */
export class FCMService {
  private static instance: FCMService | undefined;

  private lastNotificationId: string | undefined;
  private token: string | null | undefined;
  /** What the server was last told: a device that changes hands must be registered anew. */
  private registered: {token: string; userId: string} | undefined;
  private dispatch = store.dispatch;

  /** The first call starts listening to messages, for as long as the client runs. */
  static getInstance() {
    return (FCMService.instance ??= new FCMService());
  }

  private constructor() {
    this.initializeListeners();
  }

  /** Answers with the function that ends the registration of new tokens. */
  async initialize(dispatch: typeof store.dispatch) {
    this.dispatch = dispatch;
    await this.updateUserFCMToken();
    return this.setupTokenManagement();
  }

  async updateUserFCMToken(newToken?: string) {
    try {
      this.token = newToken ?? (await push.getToken());
      // Nobody waits for more than the first try.
      await fetchWithRetry(this.register, 1);
    } catch (cause) {
      this.logError(cause, 'The device has no push token');
    }
  }

  private register = async (): Promise<RequestResult> => {
    const {token, registered} = this;
    const userId = getSignedInUserId();
    const isKnown = token === registered?.token && userId === registered?.userId;
    if (!token || !userId || isKnown) return {};
    try {
      await userService.updateFCMToken({token});
    } catch (cause) {
      this.logError(cause, 'The push token could not be registered');
      return {error: toError(cause)};
    }
    this.dispatch(setUserFCMToken({token}));
    this.registered = {token, userId};
    return {};
  };

  async setupTokenManagement() {
    try {
      return push.onTokenRefresh(token => void this.updateUserFCMToken(token));
    } catch (cause) {
      this.logError(cause);
      return () => {};
    }
  }

  initializeListeners() {
    push.onNotificationOpened(this.handleNotification);
    void this.handleInitialNotification();
    push.onMessage(this.handleDataMessage);
  }

  private async handleInitialNotification() {
    try {
      await this.handleNotification(await push.getInitialNotification());
    } catch (cause) {
      this.logError(cause);
    }
  }

  /** A notification was tapped. The one that launched the client may be told of twice. */
  handleNotification = async (message: PushMessage | null | undefined) => {
    const {messageId, data} = message ?? {};
    if (!data || !messageId || messageId === this.lastNotificationId) return;
    this.lastNotificationId = messageId;
    try {
      const {path, ...params} = Object(dropNulls(JSON.parse(data.data ?? '')));
      if (data.action === 'deepLink' && path) await PushNavigationRef.handleDeepLink(path, params);
    } catch (cause) {
      this.logError(cause);
    }
  };

  /** A message arrived while the client is in front; screens may be waiting for its news. */
  handleDataMessage = ({data}: PushMessage) => {
    if (!data?.eventType) return;
    try {
      const news = dropNulls(JSON.parse(data.data ?? ''));
      if (isPushEvent(data.eventType)) firebaseEventEmitter.emit(data.eventType, news);
    } catch (cause) {
      this.logError(cause);
    }
  };

  logError(cause: unknown, message = 'Unknown error') {
    recordFailure(cause instanceof Error ? cause : new Error(message));
  }
}
