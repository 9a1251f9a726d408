import { t, tCode } from '../../i18n';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { Colors } from '../../main/theme';
import { DetailRow } from '../DetailRow';
import { ProfilePicker } from '../ProfilePicker';
import { fetchTerritories } from '../profileActions';
import { getProfileTerritories } from '../profileState';
import { Territory } from '../territory';

interface Props {
  chosen?: string;
  isLocked: boolean;
  onChoose: (mnemonic?: string) => void;
}

function named(territory: Territory) {
  const name = tCode('profile.territories', territory.mnemonic ?? '');
  return territory.set('name', territory.country?.mnemonic === 'ca' ? `${t('profile.countries.ca')} - ${name}` : name);
}

/** Who has issued the licence. */
export function EditProfileTerritorySelect({ chosen, isLocked, onChoose }: Props) {
  const dispatch = useDispatch();
  const territories = useSelector(getProfileTerritories);
  const options = territories.map(named).sort(Territory.compareInAlphabeticalOrder);
  const value = chosen ? new Territory({ mnemonic: chosen }) : undefined;
  const trigger = {
    title: t('profile.territory'),
    buttonText:
      (options.find((option) => Territory.areEquals(option, value)) ?? (value && named(value)))?.name ??
      t('profile.addATerritory'),
  };

  if (isLocked) return <DetailRow title={trigger.title} value={trigger.buttonText} color={Colors.disabled} />;
  return (
    <ProfilePicker
      {...trigger}
      options={options.length ? options : undefined}
      onLoad={() => dispatch(fetchTerritories())}
      format={({ name = '' }) => name}
      value={value}
      compare={Territory.areEquals}
      onSubmit={({ mnemonic }) => onChoose(mnemonic)}
    />
  );
}
