/**
 * What a build is told by its environment. Each value is read by its full name, since the bundler writes it into the
 * script in that form only.
 */
export const settings = {
  /** "production", "demo" or "development". */
  environment: process.env.EXPO_PUBLIC_ENVIRONMENT || 'development',
  /** The host that follows "login.", or a whole address of the login page's server. */
  loginHost: process.env.EXPO_PUBLIC_BASE_LOGIN_URL || 'http://localhost:3000',
  /** The registered domain of the service's deployments. */
  serviceDomain: process.env.EXPO_PUBLIC_SERVICE_DOMAIN || 'tolvix.example',
  /** Where a developer's own service answers. */
  localService: process.env.EXPO_PUBLIC_LOCAL_SERVICE || 'http://localhost:3000',
  localSockets: process.env.EXPO_PUBLIC_LOCAL_SOCKETS || 'http://localhost:4100',
  /** Where the terms of use and the privacy policy stand: the texts "links.…" name the pages below it. */
  legalUrl: process.env.EXPO_PUBLIC_LEGAL_URL || 'http://localhost:3000/legal',
  /** The support site, whose pages some texts link to. */
  supportUrl: process.env.EXPO_PUBLIC_SUPPORT_URL || 'https://support.tolvix.example',
  /** The web service that finds cities, and the key that opens it. */
  placesUrl: process.env.EXPO_PUBLIC_PLACES_URL || 'http://localhost:3000/maps/api/place',
  placesKey: process.env.EXPO_PUBLIC_PLACES_KEY || '',
  /** The server of the support tickets. It gets the session's token, so it has to belong to the hospital service. */
  supportService: process.env.EXPO_PUBLIC_SUPPORT_SERVICE || 'http://localhost:3000',
  /** Where error reports go, for each system; none are sent without it. */
  errorReports: {
    android: process.env.EXPO_PUBLIC_ERROR_REPORTS_ANDROID || '',
    ios: process.env.EXPO_PUBLIC_ERROR_REPORTS_IOS || '',
  },
  /** The link that calls the sales line. */
  salesPhone: process.env.EXPO_PUBLIC_SALES_PHONE_URL || 'tel:+15145550100',
  /** The pages in the stores of the application that follows this one. */
  successorStorePage: {
    android: process.env.EXPO_PUBLIC_SUCCESSOR_APP_STORE_URL_ANDROID || 'https://play.google.com/store/apps',
    ios: process.env.EXPO_PUBLIC_SUCCESSOR_APP_STORE_URL_IOS || 'https://apps.apple.com',
  },
  /** The key under which phones tell which features are used; they tell nothing without it. */
  analyticsKey: process.env.EXPO_PUBLIC_ANALYTICS_KEY || '',
};
