// biome-ignore-all lint/correctness/noComponentHookFactories: navigators are made once, when the application loads
import { useRoute } from '@react-navigation/native';
import type { Moment } from 'moment-timezone';
import { createContext, useContext, useState } from 'react';
import { type Navigator, type Screens, stack } from '../../../main/navigation/navigators';
import { useClose } from '../../../main/navigation/useClose';
import { useUnsavedForm } from '../../../main/navigation/useUnsavedForm';
import type { TradeRequest } from '../../../models/trades/tradeRequest';

/** "unavailable": there was nothing left to answer. */
export type TradeFormAnswer = 'sent' | 'unavailable';

interface OfferParams {
  tradeRequest: TradeRequest;
  /** The shift is offered in another way already. */
  isAddingOfferToAlreadyOfferedShift: boolean;
}

interface ProposalParams {
  /** The shift wanted, its initiator as participant and, when it is to be changed, the shift proposed so far. */
  tradeRequest: TradeRequest;
  /** Of the request that is answered. */
  changeRequestId: number | undefined;
  isMarketplace: boolean;
  /** Where the picker's calendar opens; absent now. */
  initialDate: Moment | undefined;
}

declare module '../../../main/navigation/routes' {
  interface RouteParams {
    ShiftTradesModalNavigator: OfferParams;
    ShiftTransferModalNavigator: OfferParams;
    ShiftMarketplaceNavigator: OfferParams;
    TradeShiftPickerModalNavigator: ProposalParams;
    TradeShiftEditModalNavigator: ProposalParams;
  }
  interface RouteAnswers {
    ShiftTradesModalNavigator: TradeFormAnswer;
    ShiftTransferModalNavigator: TradeFormAnswer;
    ShiftMarketplaceNavigator: TradeFormAnswer;
    TradeShiftPickerModalNavigator: TradeFormAnswer;
    TradeShiftEditModalNavigator: TradeFormAnswer;
  }
}

type TradeForm = Partial<OfferParams & ProposalParams> & {
  /** As the user has filled it so far. */
  tradeRequest: TradeRequest;
  change: (next: (request: TradeRequest) => TradeRequest) => void;
  sending: boolean;
  setSending: (isSending: boolean) => void;
  /** Another shift is to be proposed than so far. */
  isEditing: boolean;
  /** Leaves the form with all its screens. */
  close: () => void;
};

const TradeFormContext = createContext<TradeForm | undefined>(undefined);

/** The form that the screen belongs to: what it was opened with, and the request that its screens fill together. */
export function useTradeForm(): TradeForm {
  const form = useContext(TradeFormContext);
  if (!form) throw new Error('Not within a trade form');
  return form;
}

/** The screens of one form. */
export function tradeForm(screens: Screens): Navigator {
  const { Container } = stack(screens);
  return { screens, Container: () => <TradeFormStack Container={Container} /> };
}

function TradeFormStack({ Container }: Pick<Navigator, 'Container'>) {
  // A stack is opened with the parameters of its first screen.
  const { params } = useRoute().params as { params: OfferParams | ProposalParams };
  const [tradeRequest, change] = useState(params.tradeRequest);
  const [sending, setSending] = useState(false);
  useUnsavedForm(tradeRequest !== params.tradeRequest, { isSending: sending });
  const isEditing = !!params.tradeRequest.shiftInExchange;
  return (
    <TradeFormContext value={{ ...params, tradeRequest, change, sending, setSending, isEditing, close: useClose() }}>
      <Container />
    </TradeFormContext>
  );
}
