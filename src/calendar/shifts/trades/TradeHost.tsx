import { createContext, type ReactNode, useContext, useState } from 'react';
import { PlaceContext } from '../../../main/components/buttons/place';
import { usePlace } from '../../../main/components/buttons/usePlace';
import { OverlaySpinner } from '../../../main/components/overlays/Spinner';
import { ask } from '../../../main/navigation/ask';
import type { ParamsOf } from '../../../main/navigation/routes';
import { Outdated } from '../../../main/rest/changes';
import type { AsyncAction } from '../../../main/store/action';
import { useDispatch } from '../../../main/store/hooks';
import type { ChangeRequestAction } from '../../../models/trades/changeRequest';
import type { Schedule } from '../../../models/trades/schedule';
import { isTakenOrWithdrawn, sendFeedbackForError } from '../errorFeedback';
import type { ChangeRequestResponse } from './changeRequestResponse';

type FormName =
  | 'ShiftTradesModalNavigator'
  | 'ShiftTransferModalNavigator'
  | 'ShiftMarketplaceNavigator'
  | 'TradeShiftPickerModalNavigator'
  | 'TradeShiftEditModalNavigator';

interface Steps {
  /** Answers or withdraws, and says so when that fails. */
  take: (
    action: ChangeRequestAction | undefined,
    step: AsyncAction<Promise<ChangeRequestResponse | undefined>>,
  ) => void;
  /** Opens a form by which the shift is offered, or one proposed in return. */
  openForm: <Name extends FormName>(name: Name, params: ParamsOf<Name>) => void;
}

const StepsContext = createContext<Steps>({ take: () => {}, openForm: () => {} });

/** What can be done with the trade that a component shows. */
export const useTradeSteps = () => useContext(StepsContext);

interface Props {
  /** Those whose trades are shown. */
  shifts: Schedule[];
  /**
   * Shows the trade as it is after a step: answered, withdrawn or offered once more. Gives whether the screen has closed
   * instead.
   */
  onActionPressed: (action?: ChangeRequestAction, response?: ChangeRequestResponse) => Promise<boolean>;
  /** There is nothing left to answer: somebody was quicker. */
  onUnavailable: () => void;
  /** Told whether what is shown lies below the words of a failure, and has to stay there. */
  keep?: (isBelowFailure: boolean) => void;
  children: ReactNode;
}

/** A screen that shows trades. From the tap until it shows what has become of the trade, nothing else can be pressed. */
export function TradeHost({ shifts, onActionPressed, onUnavailable, keep, children }: Props) {
  const dispatch = useDispatch();
  const [busy, setBusy] = useState(false);
  /** What changes below a form is seen anew once that closes. */
  const [isInForm, setInForm] = useState(false);
  const place = usePlace(listTerms(shifts), busy || isInForm);

  const follow = async (action?: ChangeRequestAction, response?: ChangeRequestResponse) => {
    setBusy(true);
    const hasClosed = await onActionPressed(action, response);
    if (!hasClosed) setBusy(false);
  };

  const take: Steps['take'] = async (action, step) => {
    setBusy(true);
    keep?.(false);
    let response: ChangeRequestResponse | undefined;
    try {
      response = await dispatch(step);
    } catch (failure) {
      const isOver = isTakenOrWithdrawn(failure);
      if (isOver) onUnavailable();
      // Below the words lies what it has become, or else what lay here before: the next press is meant for that.
      else if (failure instanceof Outdated) await onActionPressed();
      else keep?.(true);
      sendFeedbackForError(failure, isOver ? undefined : () => take(action, step));
      setBusy(false);
      return;
    }
    await follow(action, response);
  };

  const openForm: Steps['openForm'] = async (name, params) => {
    setInForm(true);
    const answer = await ask(name, params);
    setInForm(false);
    if (answer === 'unavailable') onUnavailable();
    else if (answer) follow();
    // A form that was left may have sent something all the same.
    else onActionPressed();
  };

  return (
    <StepsContext value={{ take, openForm }}>
      <PlaceContext value={place}>{children}</PlaceContext>
      <OverlaySpinner visible={busy} />
    </StepsContext>
  );
}

/** Changes when another offer comes to lie where one was, or is about something else. */
const listTerms = (shifts: Schedule[]) =>
  shifts
    .flatMap(({ changeRequests }) => changeRequests)
    .flatMap(({ id, propositions }) => [
      id,
      ...propositions.map(({ task }) => [task?.id, task?.startTime, task?.endTime]),
    ])
    .join();
