import {firebaseEventTypes} from '@/constants/events';
import {PushNavigationRef} from '@/navigation';
import {push} from '@/platform/push';
import {firebaseEventEmitter} from '@/realtime';
import {fetchWithRetry} from '@/screens/shared/fetchWithRetry';
import type {PushEventData, PushMessage} from '@/services/records';
import {userService} from '@/services/UserService';
import {getSignedInUserId, store} from '@/store';
import {setUserFCMToken} from '@/store/user';
import {dropNulls, toError, reportError, type RequestResult} from '@/utils';

const isPushEvent = (name: string): name is keyof PushEventData => Object.hasOwn(firebaseEventTypes, name);

/** Registers the device's push token for the signed-in player, and handles push messages. */
export class FCMService {
  private static instance: FCMService | undefined;

  private lastNotificationId: string | undefined;
  private token: string | null | undefined;
  /** The last registration that the server accepted. Used to avoid sending it again. */
  private registration: {token: string; userId: string} | undefined;
  private dispatch = store.dispatch;

  /** Returns the shared instance. The first call creates it and subscribes to push messages. */
  static getInstance() {
    return (FCMService.instance ??= new FCMService());
  }

  private constructor() {
    this.initializeListeners();
  }

  initializeListeners() {
    push.onNotificationOpened(this.handleNotification);
    void this.handleInitialNotification();
    push.onMessage(this.handleDataMessage);
  }

  /** Registers the current push token and any new ones. Returns an unsubscribe function. */
  async initialize(dispatch: typeof store.dispatch) {
    this.dispatch = dispatch;
    await this.updateUserFCMToken();
    return this.setupTokenManagement();
  }

  async updateUserFCMToken(newToken?: string) {
    try {
      this.token = newToken ?? (await push.getToken());
      // Waits only for the first attempt. Retries continue in the background.
      await fetchWithRetry(this.registerToken, 1);
    } catch (cause) {
      this.logError(cause, 'Failed to get the push token');
    }
  }

  private registerToken = async (): Promise<RequestResult> => {
    const {token, registration} = this;
    const userId = getSignedInUserId();
    if (!token || !userId) return {};
    const isRegistered = token === registration?.token && userId === registration?.userId;
    if (isRegistered) return {};
    try {
      await userService.updateFCMToken({token});
    } catch (cause) {
      this.logError(cause, 'Failed to register the push token');
      return {error: toError(cause)};
    }
    this.dispatch(setUserFCMToken({token}));
    this.registration = {token, userId};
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

  private async handleInitialNotification() {
    try {
      await this.handleNotification(await push.getInitialNotification());
    } catch (cause) {
      this.logError(cause);
    }
  }

  /**
   * Opens the deep link in a tapped notification. Ignores duplicates, because the notification that launched the app
   * can arrive twice.
   */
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

  /** Forwards events from push messages that arrive while the app is in the foreground. */
  handleDataMessage = ({data}: PushMessage) => {
    if (!data?.eventType) return;
    try {
      const eventData = dropNulls(JSON.parse(data.data ?? ''));
      if (isPushEvent(data.eventType)) firebaseEventEmitter.emit(data.eventType, eventData);
    } catch (cause) {
      this.logError(cause);
    }
  };

  logError(cause: unknown, message = 'Unknown error') {
    reportError(cause instanceof Error ? cause : new Error(message));
  }
}
