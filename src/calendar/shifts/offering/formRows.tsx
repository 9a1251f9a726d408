import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { AccountAvatar } from '../../../main/components/avatars/AccountAvatar';
import { Card } from '../../../main/components/cards/Card';
import { DateTimeIntervalInformation } from '../../../main/components/dates/intervals';
import { IconInput } from '../../../main/components/inputs/IconInput';
import { NavigableListItem } from '../../../main/components/rows/NavigableListItem';
import { SectionTitle } from '../../../main/components/rows/SectionTitle';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import type { Account } from '../../../models/account';
import type { Schedule } from '../../../models/trades/schedule';
import { ShiftDetailInformation } from '../detail/ShiftDetailInformation';
import { useTradeForm } from './TradeForm';

/** The shift that the form offers. */
export function OfferedShift({ showAssignedTo }: { showAssignedTo?: boolean }) {
  const { tradedShift } = useTradeForm().tradeRequest;
  if (!tradedShift) return null;
  return (
    <Card>
      <SectionTitle text={t('trades.shiftOffered')} style={styles.head} />
      <ShiftDetailInformation
        openResidentsDisabled
        openNoteAndCommentDisabled
        shift={tradedShift}
        showAssignedTo={showAssignedTo}
      />
    </Card>
  );
}

interface RowProps {
  title: string;
  value: ReactNode;
  /** Whom the value names. */
  account?: Account;
  /** Can't be changed here. */
  disabled?: boolean;
  onPress?: () => void;
  /** More about the value. */
  children?: ReactNode;
}

/** A line of a trade form that is filled on another screen. */
export function TradeFormNavigationButton({ title, value, account, disabled, onPress, children }: RowProps) {
  return (
    <NavigableListItem disabled={disabled} onPress={onPress} style={styles.row}>
      {account && <AccountAvatar account={account} size={Metrics.icons.big} />}
      <View style={styles.column}>
        <Text style={styles.title}>{title}</Text>
        <Text style={[styles.value, disabled && styles.fixed]}>{value}</Text>
        {children}
      </View>
    </NavigableListItem>
  );
}

interface RecipientsProps {
  recipients: Account[];
  disabled?: boolean;
  onChangeParticipant?: () => void;
}

/** Who is asked. */
export function TradeRequestParticipants({ recipients, disabled, onChangeParticipant }: RecipientsProps) {
  const count = recipients.length;
  const only = count === 1 ? recipients[0] : undefined;
  return (
    <TradeFormNavigationButton
      title={t('trades.recipients', { count })}
      value={
        only ? (
          <Text>
            {only.firstName} <Text style={styles.medium}>{only.lastName}</Text>
          </Text>
        ) : (
          t('trades.selectedRecipients', { count })
        )
      }
      account={only}
      disabled={disabled}
      onPress={onChangeParticipant}
    />
  );
}

/** The shift in return, or the invitation to choose one. */
export function ShiftInExchange({ shift, onPress }: { shift?: Schedule; onPress: () => void }) {
  const { startTime, endTime, description } = shift ?? {};
  const details = [shift?.displayResidentsPreview(), shift?.annotation].filter(Boolean).join(' ');
  return (
    <TradeFormNavigationButton
      title={t('trades.tradeFor')}
      value={shift ? <Text style={styles.medium}>{shift.name}</Text> : t('trades.choseTradesInExchange')}
      onPress={onPress}
    >
      {startTime && endTime && (
        <DateTimeIntervalInformation startTime={startTime} endTime={endTime} shift={shift} style={styles.time} />
      )}
      {!!details && <Text style={styles.detail}>{details}</Text>}
      {!!description && !shift?.descriptionIsSameAsName() && <Text style={styles.detail}>{description}</Text>}
    </TradeFormNavigationButton>
  );
}

/** What the user adds to the offer. */
export function TradeRequestComment() {
  const { tradeRequest, change } = useTradeForm();
  return (
    <Card>
      <IconInput
        multiline
        submitBehavior="blurAndSubmit"
        header={t('trades.tradeComment')}
        placeholder={t('trades.addComment')}
        maxLength={Number.POSITIVE_INFINITY}
        content={tradeRequest.comment}
        onChangeText={(text) => change((request) => request.updateComment(text))}
        containerStyle={styles.comment}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  head: { paddingBottom: 0 },
  row: { minHeight: Metrics.icons.xl },
  column: { flex: 1, gap: Metrics.hairlineMargin },
  title: { ...Fonts.xsmall(), color: Colors.onSurface.secondary },
  value: { ...Fonts.sub(), lineHeight: 22, color: Colors.linkBlue },
  fixed: { color: Colors.primaryText },
  medium: { fontFamily: Fonts.type.medium },
  time: { marginTop: Metrics.tightMargin },
  detail: { ...Fonts.small(), lineHeight: 20 },
  comment: { borderBottomWidth: 0 },
});
