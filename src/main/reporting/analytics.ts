import moment from 'moment-timezone';
import { Appearance, PixelRatio } from 'react-native';
import { type Account, mnemonicOf } from '../../models/account';
import type { Group } from '../../models/group';
import type { Json } from '../../models/record';
import { Client } from '../rest/client';
import { settings } from '../settings';
import { type AnalyticsClient, startAnalyticsClient } from './analyticsClient';

let client: AnalyticsClient | undefined;

export function initPendo() {
  client ??= startAnalyticsClient();
}

/** From login to logout. */
export function startPendoSession(account: Account, groups: Group[]) {
  const [group] = groups;
  client?.startSession({
    visitorId: `${settings.environment === 'production' ? '' : 'stg-'}${account.id}`,
    accountId: group && `${group.id}`,
    visitor: present({
      signup_date: account.confirmedAt && moment(account.confirmedAt).local().format('YYYY-MM-DD'),
      user_kind: mnemonicOf(account.kind),
      tolvane_language: account.language,
      user_specialty: mnemonicOf(account.specialty),
      user_groups: groups.map(({ acronym }) => acronym),
      user_group_ids: groups.map(({ id }) => `${id}`),
      user_locations: account.groupLocations,
      mobile_landing_page: account.landingPage,
      user_color_schema: Appearance.getColorScheme() ?? 'none',
      user_font_scaling: `${PixelRatio.getFontScale()}`,
    }),
    account: present({
      account_name: group?.acronym,
      location: group?.location,
      institution_id: group?.institution?.id,
      institution_short_name: group?.institution?.shortName,
      cluster_name: group?.institution?.clusterName,
    }),
  });
}

const present = (fields: Json) => Object.fromEntries(Object.entries(fields).filter(([, value]) => value != null));

export function stopPendoSession() {
  client?.endSession();
}

/** Counts one use of a feature. The properties are codes, counts and names searched for, never what somebody has written. */
export function trackEvent(event: string, properties: Record<string, string | number | boolean | undefined> = {}) {
  client?.track(event, properties);
}

/** Counts the view of a screen, if it is one of those counted. */
export function trackScreen(scene: string) {
  const page = SceneKeysToPendoPageViews[scene];
  if (page) trackEvent(page);
}

export const PendoEvents = {
  ACTION_NEW_CHAT_CONVERSATION_PRESS: 'new_chat_conversation',
  ACTION_NEW_COMMUNICATION_PRESS: 'new_communication',
  ACTION_CREATE_CHAT_CONVERSATION: 'create_chat_conversation',
  ACTION_SEND_CHAT_MESSAGE: 'send_chat_message',
  ACTION_SEND_COMMUNICATION: 'send_communication',
  ACTION_CHAT_MESSAGE_READ: 'isread_chat_message',
  ACTION_EDIT_MESSAGING_STATUS: 'edit_messaging_status',
  ACTION_ADD_CALENDAR_SHIFT: 'calendar_add_shift_confirmation',
  ACTION_ADD_CALENDAR_ABSENCE: 'calendar_add_absence_confirmation',
  ACTION_ADD_CALENDAR_EVENT: 'calendar_add_event_confirmation',
  ACTION_ADD_CALENDAR_CONVOCATION: 'calendar_add_convocation_confirmation',
  ACTION_VIEW_CALENDAR_ITEM_DETAILS: 'calendar_view_item_details',
  ACTION_SEND_CALENDAR_TRADE_SHIFT_OFFER: 'calendar_trade_shift_offer',
  ACTION_SEND_CALENDAR_TRANSFER_SHIFT_OFFER: 'calendar_transfer_shift_offer',
  ACTION_SEND_CALENDAR_MARKETPLACE_SHIFT_OFFER: 'calendar_offer_shift_marketplace',
  ACTION_ACCEPT_CALENDAR_TRADE_SHIFT_OFFER: 'calendar_accept_trade_shift_offer',
  ACTION_ACCEPT_CALENDAR_TRANSFER_SHIFT_OFFER: 'calendar_accept_transfer_shift_offer',
  ACTION_ACCEPT_CALENDAR_MARKETPLACE_SHIFT: 'calendar_accept_offer_shift_marketplace',
  ACTION_CONTACT_PROFILE_WRITE_MESSAGE: 'contact_profile_write_message',
  ACTION_CONTACT_PROFILE_CLICK_CALL: 'contact_profile_click_call',
  ACTION_HOSPITAL_SEARCH: 'hospital_dashboard_search',
  ACTION_RENAME_CONVERSATION: 'rename_conversation',
  ACTION_SEARCH_MESSAGES: 'search_messages',
  PAGE_VIEW_PROMO_BOOKING: 'pagePromoBooking',
  PAGE_VIEW_PROMO_SCHEDULING: 'pagePromoScheduling',
} as const;

const SceneKeysToPendoPageViews: Record<string, string | undefined> = {
  personalCalendar: 'my_calendar_view',
  groupCalendar: 'group_calendar_view',
  shiftTrades: 'shift_trades_offers_page',
  marketplace: 'shift_trades_marketplace_page',
  conversations: 'conversations_tab_view',
  communications: 'communications_tab_view',
  conversationThread: 'conversation_thread_page',
  messageThread: 'communication_thread_page',
  messaging: 'pageMessaging',
  contacts: 'my_contacts_page',
  distribution_list_contacts_page: 'distribution_list_contacts_page',
  group_contacts_page: 'group_contacts_page',
  hospital_contacts_page: 'hospital_contacts_page',
  hospitalDashboard: 'hospital_dashboard_view',
  hospital_assigned_task_view: 'hospital_assigned_task_view',
  documents: 'all_documents_page',
  group_documents_page: 'group_documents_page',
  customerSupport: 'pageCustomerSupport',
  myProfile: 'my_profile_page',
  notifications: 'pageNotifications',
};

/** What the service itself keeps count of. */
export const MonitoringAPI = {
  addAnalyticsAction: (token: string, action: string, extraData: Json) =>
    new Client({ endpoint: 'api/v2/analytics/action', token, body: { action, extraData } }).post(),
};
