import { View } from 'react-native';
import { Card } from '../../../main/components/cards/Card';
import { openRoute } from '../../../main/navigation/NavigationService';
import { ApplicationStyles } from '../../../main/theme';
import { OfferedShift, ShiftInExchange, TradeRequestComment, TradeRequestParticipants } from './formRows';
import { SendTradeRequest } from './sendButtons';
import { useTradeForm } from './TradeForm';
import { TradeFormScreen } from './TradeFormScreen';

/** Offers a shift for another one: for a certain one, when a single colleague is asked. */
export default function ExchangeTradeForm() {
  const { participants, shiftInExchange } = useTradeForm().tradeRequest;
  return (
    <TradeFormScreen button={<SendTradeRequest />}>
      <OfferedShift />
      <Card>
        <TradeRequestParticipants
          recipients={participants}
          onChangeParticipant={() => openRoute('shiftRecipientListing')}
        />
        {participants.length === 1 && (
          <>
            <View style={ApplicationStyles.separator} />
            <ShiftInExchange shift={shiftInExchange} onPress={() => openRoute('initiatorTradeShiftPicker')} />
          </>
        )}
      </Card>
      <TradeRequestComment />
    </TradeFormScreen>
  );
}
