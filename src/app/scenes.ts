import { StatusBar, type StatusBarStyle } from 'react-native';
import type { SafeAreaConfig } from '../main/navigation/navigationState';
import type { RouteName } from '../main/navigation/routes';
import { setKeyboardMode } from '../main/platform/keyboardMode';
import { ApplicationStyles, Colors } from '../main/theme';

// What each scene asks of the phone around it. A scene is the innermost route shown.

const search: RouteName[] = [
  'messagingSearch',
  'messagingSearchConversations',
  'messagingSearchWords',
  'messagingSearchOccurrences',
];

const topColors: [color: string, scenes: RouteName[]][] = [
  [
    Colors.aquaGreen,
    [
      'meeting',
      'meetingAttendees',
      'meetingEdit',
      'meetingGuests',
      'ownershipTransfer',
      'searchNewOwner',
      'recurringEventsList',
      'recurringCustom',
      'recurringCustomList',
      'recurringCustomMonthsList',
      'recurringCustomEndList',
      'peoplePicker',
    ],
  ],
  [
    Colors.skyBlue,
    [
      'eventDetail',
      'scheduleModification',
      'shift',
      'shiftRecipientListing',
      'shiftTradeForm',
      'multiOfferSingleTypeListing',
      'multiOfferTypesListing',
      'initiatorTradeShiftPicker',
      'marketplaceOfferTypePicker',
      'tradeShiftPicker',
      'recipientExchangeProposalPreview',
    ],
  ],
  [Colors.primary, [...search, 'LoginWebView']],
];

const withoutBottomBand: RouteName[] = [
  'LoginWebView',
  'meetingEdit',
  'meetingGuests',
  'ownershipTransfer',
  'searchNewOwner',
  'peoplePicker',
  'messagingNotificationsColleagues',
  'messagingNotificationsHospital',
  'conversationDetails',
  'conversationDetailsAddMembers',
  'conversationDetailsMembers',
  'profileEditNewCoordinateDetail',
  'profileEditCoordinateDetail',
  'profileSelectItemListing',
  'crisisAvailabilityForm',
  'phoneRegistry',
];

export const safeAreaOf = (scene: RouteName): SafeAreaConfig => ({
  topColor: topColors.find(([, scenes]) => scenes.includes(scene))?.[0] ?? ApplicationStyles.tabBar.backgroundColor,
  bottomColor: withoutBottomBand.includes(scene) ? undefined : Colors.primary,
});

/** The editor of meetings rises slowly; until it stands, the colours are those of the screen below it. */
export const getSceneDelay = (scene: RouteName) => (scene === 'meetingEdit' ? 525 : 0);

let statusBarStyle: StatusBarStyle | undefined;

/** Dark signs on the scenes that are white at the top. */
export function applySceneStatusBarTheme(scene: RouteName) {
  const style = scene === 'LoginWebView' || search.includes(scene) ? 'dark-content' : 'light-content';
  if (style === statusBarStyle) return;
  statusBarStyle = style;
  StatusBar.setBarStyle(style, true);
}

const slideForKeyboard: RouteName[] = [
  'contacts',
  'hospitalDashboard',
  'messaging',
  'ticketDetail',
  'shiftRecipientListing',
];
let slides = false;

export function adjustKeyboardMode(scene: RouteName) {
  const shouldSlide = slideForKeyboard.includes(scene);
  if (shouldSlide === slides) return;
  slides = shouldSlide;
  setKeyboardMode(slides ? 'pan' : 'resize');
}
