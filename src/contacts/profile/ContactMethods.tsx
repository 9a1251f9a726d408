import { StyleSheet, View } from 'react-native';
import { t } from '../../i18n';
import { TolvaneIconizedLabel } from '../../main/components/labels/iconizedLabels';
import { SectionTitle } from '../../main/components/rows/SectionTitle';
import { getCanAccessPhoneRegistry } from '../../main/session/products';
import { useSelector } from '../../main/store/hooks';
import { Colors, Metrics } from '../../main/theme';
import type { Account } from '../../models/account';
import type { ContactMethod } from '../../models/contactMethod';
import { type CallContext, ContactMethodItem } from './ContactMethodItem';

interface Props extends CallContext {
  account: Account;
  /** Adds the numbers that administrators keep, and what is noted beside each. */
  showSwitchboardContacts?: boolean;
}

/** The numbers under which somebody can be reached. */
export function ContactMethods({ account, showSwitchboardContacts = false, ...context }: Props) {
  const canAccessRegistry = useSelector(getCanAccessPhoneRegistry);
  const { contactMethods, adminContactMethods } = account;
  if (contactMethods.length === 0 && adminContactMethods.length === 0) {
    return (
      <TolvaneIconizedLabel
        icon={{ name: 'no_phone', color: Colors.wood }}
        label={{ text: t('calendar.noNumberAvailable'), style: styles.noNumber }}
        style={styles.notice}
      />
    );
  }

  const list = (methods: ContactMethod[]) =>
    methods.map((method, index) => (
      <ContactMethodItem
        key={method.id}
        {...context}
        account={account}
        contactMethod={method}
        last={index === methods.length - 1}
        showExtraInformation={showSwitchboardContacts}
        showPhoneRegistryPrivateInformation={canAccessRegistry}
      />
    ));
  return (
    <View>
      {list(contactMethods)}
      {showSwitchboardContacts && adminContactMethods.length > 0 && (
        <>
          <SectionTitle text={t('calendar.managedByAdmin')} />
          {list(adminContactMethods)}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  notice: {
    minHeight: Metrics.listItem.normal,
    gap: Metrics.xregularMargin,
    paddingHorizontal: Metrics.xregularMargin,
    backgroundColor: Colors.primary,
  },
  noNumber: { color: Colors.onSurface.secondary },
});
