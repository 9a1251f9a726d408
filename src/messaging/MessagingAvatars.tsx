import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { AccountAvatar } from '../main/components/avatars/AccountAvatar';
import { IconTolvix } from '../main/components/icons/glyphs';
import { getSessionAccount } from '../main/session/sessionState';
import { useSelector } from '../main/store/hooks';
import { Colors, Fonts, Metrics } from '../main/theme';
import type { Account } from '../models/account';

interface Props {
  /** The members without the user. */
  accounts?: Account[];
  /** With the user. */
  accountsCount?: number;
  privateConversation?: boolean;
  isSelected?: boolean;
  size?: number;
  numberOfRows?: 1 | 2;
  chipStyles?: StyleProp<ViewStyle>;
}

const PLACES = 4;

/** The people of a conversation in the room of one avatar, or side by side. */
export function MessagingAvatars({
  accounts = [],
  accountsCount = 1,
  privateConversation = true,
  isSelected = false,
  size = 40,
  numberOfRows = 2,
  chipStyles,
}: Props) {
  const viewer = useSelector(getSessionAccount);
  if (isSelected) return <IconTolvix name="check_circle_full" size={Metrics.icons.big} color={Colors.linkBlue} />;
  const people = accountsCount === 1 ? [viewer] : accounts.slice(0, PLACES);
  const hasTile = accountsCount > PLACES + 1 && people.length === PLACES;
  const shown = accountsCount > PLACES + 1 ? people.slice(0, PLACES - 1) : people;
  const avatarSize = accountsCount > numberOfRows ? size / numberOfRows : size;
  const placeOf = (index: number) => {
    if (numberOfRows === 1) return styles.besideOthers;
    return index % 2 ? styles.atEnd : styles.atStart;
  };
  return (
    <View aria-hidden style={numberOfRows === 1 ? styles.line : [styles.box, { width: size, height: size }]}>
      {shown.map(
        (account, index) =>
          account && (
            <View key={account.id} style={placeOf(index)}>
              <AccountAvatar
                account={account}
                size={avatarSize}
                defaultAvatar={accountsCount === 1 && !privateConversation}
                inactive={!account.isConfirmed}
                showChipStatus={accountsCount < 3}
                chipStyles={chipStyles}
              />
            </View>
          ),
      )}
      {hasTile && (
        <View style={placeOf(shown.length)}>
          <Others count={accountsCount - PLACES} size={avatarSize} />
        </View>
      )}
    </View>
  );
}

function Others({ count, size }: { count: number; size: number }) {
  return (
    <View style={[styles.others, { width: size, height: size, borderRadius: size / 2 }]}>
      <Text allowFontScaling={false} style={[styles.count, { fontSize: size / 3 }]}>
        {count < 100 ? `+${count}` : count}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  // Two stand on a diagonal, three in a triangle.
  box: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', alignContent: 'stretch' },
  besideOthers: { margin: Metrics.hairlineMargin },
  atStart: { alignSelf: 'flex-start' },
  atEnd: { alignSelf: 'flex-end' },
  others: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.hexToRGBA(Colors.nightSky, 0.8),
  },
  count: { fontFamily: Fonts.type.regular, color: Colors.primary },
});
