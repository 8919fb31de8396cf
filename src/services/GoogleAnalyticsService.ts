export class GoogleAnalyticsService {}

export const googleAnalyticsService = new GoogleAnalyticsService();
