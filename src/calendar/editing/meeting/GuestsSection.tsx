import { byKind } from '../../../contacts/picking/choice';
import { t } from '../../../i18n';
import { ask } from '../../../main/navigation/ask';
import { openRoute } from '../../../main/navigation/NavigationService';
import type { ParamsOf } from '../../../main/navigation/routes';
import type { AsyncAction } from '../../../main/store/action';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { FormRow } from '../FormRow';
import { describeGuests } from './guests';
import { getFormerGuests, getNewGuests, updateEventGuests } from './meetingState';

/** Lets the user choose all guests anew. */
export const chooseGuests =
  ({ event, isConvocation }: ParamsOf<'meetingGuests'>): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { accounts: contacts, groups, lists } = byKind(getNewGuests(getState()));
    const chosen = await ask('peoplePicker', {
      title: t('event.guests'),
      contacts,
      groups,
      lists,
      event,
      isConvocation,
      initialGuests: getFormerGuests(getState()),
      useEventAPI: true,
    });
    if (chosen) dispatch(updateEventGuests([...chosen.accounts, ...chosen.groups, ...chosen.lists]));
  };

/** Who is invited, in a few words. */
export function GuestsSection(params: ParamsOf<'meetingGuests'>) {
  const dispatch = useDispatch();
  const guests = useSelector(getNewGuests);
  const isEmpty = guests.length === 0;
  return (
    <FormRow
      icon="person"
      text={isEmpty ? t('event.addGuests') : describeGuests(guests)}
      isEmpty={isEmpty}
      onPress={() => (isEmpty ? dispatch(chooseGuests(params)) : openRoute('meetingGuests', params))}
    />
  );
}
