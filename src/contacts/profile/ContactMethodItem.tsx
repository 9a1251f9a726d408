import { StyleSheet, Text, View } from 'react-native';
import { t, tCode } from '../../i18n';
import { Touchable } from '../../main/components/buttons/Touchable';
import { useThrottledTap } from '../../main/components/buttons/useThrottledTap';
import { Icon } from '../../main/components/icons/Icon';
import { CoordinatesListItemTag, PrivateTag } from '../../main/components/labels/CoordinatesListItemTag';
import { NumberKind } from '../../main/components/labels/NumberKind';
import { PendoEvents, trackEvent } from '../../main/reporting/analytics';
import { useDispatch } from '../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../main/theme';
import type { Account } from '../../models/account';
import type { ContactMethod } from '../../models/contactMethod';
import type { Group } from '../../models/group';
import { logTapOnPhoneNumber, onCall } from './calling';

/** Where a number is shown, which the log of its calls tells. */
export interface CallContext {
  /** Numbers of another country than the group's are shown with their prefix. */
  group?: Group;
  /** "contact", "conversation", "schedule" or "console". */
  actionSource?: string;
  /** The same in the words of the usage analytics. */
  actionSourcePendo?: string;
  /** What the person is on duty for. */
  requirementDisplayedName?: string;
  requirementId?: number;
}

interface Props extends CallContext {
  account: Account;
  contactMethod: ContactMethod;
  /** Has no line below it. */
  last?: boolean;
  showExtraInformation?: boolean;
  /** Says who else sees the number. */
  showPhoneRegistryPrivateInformation?: boolean;
}

const IconByKind: Record<string, string> = {
  WORK: 'clinic',
  MOBILE: 'cellphone',
  PAGER: 'pager',
  CODEPAGER: 'pager',
  ALPHANUMERIC_PAGER: 'pager',
  FAX: 'fax',
  HOME: 'house',
  SPEED_DIAL: 'code',
  PRIVATE_LINE: 'phone',
};

/** One of somebody's numbers. A tap calls it. */
export function ContactMethodItem({
  account,
  contactMethod,
  last = false,
  showExtraInformation = false,
  showPhoneRegistryPrivateInformation = false,
  ...context
}: Props) {
  const dispatch = useDispatch();
  const { kind, number, extension, extraInformation, visibility, communicationPreference } = contactMethod;
  const { group, actionSource, actionSourcePendo, requirementDisplayedName, requirementId } = context;
  const prefers = communicationPreference === 'none' ? undefined : communicationPreference;

  const logCall = () =>
    dispatch(
      logTapOnPhoneNumber({
        recipientAccountId: account.id,
        recipientPhoneNumber: number,
        recipientPhoneKind: kind.mnemonic,
        communicationDate: new Date().toISOString(),
        actionSource,
        groupId: group?.id,
        recipientRequirementName: requirementDisplayedName,
        recipientRequirementId: requirementId,
      }),
    );
  const call = useThrottledTap(() => {
    trackEvent(PendoEvents.ACTION_CONTACT_PROFILE_CLICK_CALL, { source: actionSourcePendo });
    onCall(logCall, account, contactMethod);
  });

  return (
    <Touchable onPress={call} style={styles.row} pressedStyle={styles.pressed}>
      <View style={styles.icon}>
        <Icon
          iconName={IconByKind[kind.mnemonic?.toUpperCase() ?? '']}
          size={Metrics.icons.small}
          color={Colors.wood}
        />
      </View>
      <View style={[styles.content, !last && styles.line]}>
        <View style={styles.description}>
          {showExtraInformation && !!extraInformation && <Text style={styles.help}>{extraInformation}</Text>}
          {showPhoneRegistryPrivateInformation && <VisibilityTag visibility={visibility} />}
          <NumberKind kind={kind} textStyle={Fonts.sub()} />
          {prefers && (
            <View style={styles.preference}>
              <Icon
                iconName={prefers === 'voice' ? 'phone_ringing' : 'sms'}
                size={Metrics.icons.smaller}
                color={Colors.onSurface.secondary}
              />
              <Text style={styles.help}>{tCode('profile.communicationsPreferences.message', prefers)}</Text>
            </View>
          )}
        </View>
        <Text style={styles.number}>
          {contactMethod.parseNumber(account, group)}
          {!!extension && ` #${extension}`}
        </Text>
      </View>
    </Touchable>
  );
}

function VisibilityTag({ visibility }: { visibility?: string }) {
  if (visibility === 'display') return <CoordinatesListItemTag tag={t('public')} tagStyle={styles.tag} />;
  return visibility === 'registry_only' && <PrivateTag tag={t('private')} tagStyle={styles.tag} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingLeft: Metrics.xregularMargin, backgroundColor: Colors.primary },
  pressed: { backgroundColor: Colors.hexToRGBA(Colors.linkBlue, 0.14) },
  icon: { width: Metrics.icons.small, marginRight: Metrics.xregularMargin, justifyContent: 'center' },
  content: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.smallMargin,
    minHeight: Metrics.listItem.normal,
    paddingVertical: Metrics.smallerMargin,
    paddingRight: Metrics.xregularMargin,
  },
  line: { borderBottomWidth: 1, borderColor: Colors.hexToRGBA(Colors.royalBlue, 0.1) },
  description: { flex: 1, gap: Metrics.hairlineMargin },
  preference: { flexDirection: 'row', alignItems: 'center', gap: Metrics.smallerMargin },
  help: { ...Fonts.small(), color: Colors.onSurface.secondary },
  tag: { alignSelf: 'flex-start' },
  number: { ...Fonts.sub('medium'), color: Colors.linkBlue },
});
