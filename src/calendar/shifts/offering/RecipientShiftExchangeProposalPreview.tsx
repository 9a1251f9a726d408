import { StackActions, useNavigation } from '@react-navigation/native';
import { View } from 'react-native';
import { t } from '../../../i18n';
import { Card } from '../../../main/components/cards/Card';
import { SectionTitle } from '../../../main/components/rows/SectionTitle';
import { ApplicationStyles } from '../../../main/theme';
import { ShiftDetailInformation } from '../detail/ShiftDetailInformation';
import { ShiftInExchange, TradeRequestParticipants } from './formRows';
import { EditRecipientExchangeProposalButton, SendRecipientExchangeProposalButton } from './sendButtons';
import { useTradeForm } from './TradeForm';
import { TradeFormScreen } from './TradeFormScreen';

/** What the user is about to propose for a colleague's shift. */
export default function RecipientShiftExchangeProposalPreview() {
  const { tradeRequest, isEditing } = useTradeForm();
  const { tradedShift, participants, shiftInExchange } = tradeRequest;
  const navigation = useNavigation();
  if (!tradedShift) return null;
  return (
    <TradeFormScreen
      title={t(isEditing ? 'trades.modifyShiftProposal' : 'trades.proposeShift')}
      button={isEditing ? <EditRecipientExchangeProposalButton /> : <SendRecipientExchangeProposalButton />}
    >
      <Card>
        <SectionTitle text={`${t('trades.shiftOfferedBy')} ${tradedShift.account?.displayName() ?? ''}`} />
        <ShiftDetailInformation shift={tradedShift} />
        <View style={ApplicationStyles.separator} />
        <TradeRequestParticipants disabled recipients={participants} />
        <View style={ApplicationStyles.separator} />
        <ShiftInExchange
          shift={shiftInExchange}
          onPress={() => navigation.dispatch(StackActions.push('tradeShiftPicker'))}
        />
      </Card>
    </TradeFormScreen>
  );
}
