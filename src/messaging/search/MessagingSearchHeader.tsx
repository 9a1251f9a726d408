import { useRef } from 'react';
import { StyleSheet, Text } from 'react-native';
import { t } from '../../i18n';
import { GlyphButton } from '../../main/components/buttons/GlyphButton';
import { BackButton } from '../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../main/components/headers/CustomizableSceneHeader';
import { SearchInput } from '../../main/components/inputs/SearchInput';
import { PendoEvents, trackEvent } from '../../main/reporting/analytics';
import { Colors, Fonts } from '../../main/theme';

interface Props {
  query: string;
  /** Without it the query is a title. */
  onQueryChange?: (query: string) => void;
  placeholder?: string;
  /** Leads elsewhere than back. */
  closeButton?: () => void;
  /** For a search through messages: where it was opened, to be counted when one begins to type. */
  source?: 'search_home_page' | 'conversation_details';
}

/** The search field of a screen that only searches. */
export function MessagingSearchHeader({ query, onQueryChange, placeholder = t('search'), closeButton, source }: Props) {
  const isCounted = useRef(false);
  const type = (text: string) => {
    if (source && !isCounted.current) trackEvent(PendoEvents.ACTION_SEARCH_MESSAGES, { source });
    isCounted.current = true;
    onQueryChange?.(text);
  };
  return (
    <CustomizableSceneHeader
      color={Colors.primary}
      leftSection={
        closeButton ? (
          <GlyphButton name="close" label={t('actions.close')} color={Colors.linkBlue} onPress={closeButton} />
        ) : (
          <BackButton color={Colors.linkBlue} />
        )
      }
      centerSection={
        onQueryChange ? (
          <SearchInput
            autoFocus
            testID="searchInput"
            placeholder={placeholder}
            query={query}
            onTextChanged={type}
            onCancel={() => onQueryChange('')}
          />
        ) : (
          <Text role="heading" numberOfLines={1} style={Fonts.sub('medium')}>
            {query}
          </Text>
        )
      }
      centerSectionStyle={styles.center}
    />
  );
}

// The field has its own margins.
const styles = StyleSheet.create({ center: { flexDirection: 'column', flexWrap: 'nowrap', paddingHorizontal: 0 } });
