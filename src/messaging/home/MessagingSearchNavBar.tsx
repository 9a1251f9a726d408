import { useEffect } from 'react';
import { t } from '../../i18n';
import { CustomizableSceneHeader } from '../../main/components/headers/CustomizableSceneHeader';
import { NavBarSearchInput, SearchSign } from '../../main/components/inputs/navBarSearch';
import { useDebounced } from '../../main/components/inputs/useDebounced';
import { useHardwareBack } from '../../main/navigation/useHardwareBack';
import { useDispatch, useSelector } from '../../main/store/hooks';
import {
  cancelSearchQuery,
  getMessagingSearchQuery,
  setSearchBarFocus,
  updateSearchQuery,
} from '../sharedMessagingState';

const SHORTEST = 3;

/** The search of the secure messages, in place of the header. */
export function MessagingSearchNavBar() {
  const dispatch = useDispatch();
  const query = useSelector(getMessagingSearchQuery);
  const search = (text: string) => {
    if (text === '' || text.length >= SHORTEST) dispatch(updateSearchQuery(text));
  };
  const searchSoon = useDebounced(search, 250);
  const leave = () => dispatch(setSearchBarFocus(false));
  useHardwareBack(() => {
    leave();
    return true;
  });
  useEffect(
    () => () => {
      dispatch(cancelSearchQuery());
    },
    [dispatch],
  );
  return (
    <CustomizableSceneHeader
      leftSection={<SearchSign onLeave={leave} />}
      centerSection={
        <NavBarSearchInput
          initialValue={query}
          placeholder={t('calendar.search')}
          onTextChanged={searchSoon}
          onClear={() => search('')}
          onCancel={leave}
        />
      }
    />
  );
}
