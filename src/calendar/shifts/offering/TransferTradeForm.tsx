import { Card } from '../../../main/components/cards/Card';
import { openRoute } from '../../../main/navigation/NavigationService';
import { OfferedShift, TradeRequestComment, TradeRequestParticipants } from './formRows';
import { SplitTaskSwitch } from './SplitTaskSwitch';
import { SendTradeRequest } from './sendButtons';
import { useTradeForm } from './TradeForm';
import { TradeFormScreen } from './TradeFormScreen';

/** Gives a shift away, or a part of it. */
export default function TransferTradeForm() {
  const { tradeRequest } = useTradeForm();
  return (
    <TradeFormScreen button={<SendTradeRequest />}>
      <OfferedShift />
      {tradeRequest.isSplittable() && <SplitTaskSwitch />}
      <Card>
        <TradeRequestParticipants
          recipients={tradeRequest.participants}
          onChangeParticipant={() => openRoute('shiftRecipientListing')}
        />
      </Card>
      <TradeRequestComment />
    </TradeFormScreen>
  );
}
