import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { Touchable } from '../../main/components/buttons/Touchable';
import { CustomizableSceneHeader } from '../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../main/components/headers/HeaderTitle';
import { CancelButton, TextButton } from '../../main/components/headers/headerButtons';
import { IconInput } from '../../main/components/inputs/IconInput';
import { SectionTitle } from '../../main/components/rows/SectionTitle';
import { useAnswer } from '../../main/navigation/ask';
import { useLoaded } from '../../main/navigation/useLoaded';
import { useParams } from '../../main/navigation/useParams';
import { useUnsavedForm } from '../../main/navigation/useUnsavedForm';
import { system } from '../../main/platform/system';
import { getUserToken } from '../../main/session/authenticationState';
import { useSelector } from '../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../main/theme';
import { MessagingAPI } from '../conversations/MessagingAPI';

declare module '../../main/navigation/routes' {
  interface RouteParams {
    StatusPreferencesCustomText: { text: string };
  }
  interface RouteAnswers {
    StatusPreferencesCustomText: string;
  }
}

const LONGEST = 50;
const RECENT = 5;

/** The words that stand beside "busy". They stay when the service refuses them. */
export default function StatusPreferencesCustomText() {
  const { text: former } = useParams<'StatusPreferencesCustomText'>();
  const [text, setText] = useState(former);
  const [isSaving, setIsSaving] = useState(false);
  const recentTexts = useRecentTexts();
  const answer = useAnswer<'StatusPreferencesCustomText'>();
  useUnsavedForm(text !== former, { isSending: isSaving });

  const save = async () => {
    setIsSaving(true);
    await answer(text).catch(() => setIsSaving(false));
  };

  return (
    <>
      <CustomizableSceneHeader
        leftSection={<CancelButton />}
        centerSection={system === 'android' && <HeaderTitle text={t('sharedMessaging.editStatus')} />}
        rightSection={<TextButton text={t('messaging.actions.save')} disabled={isSaving} onPress={save} />}
      />
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.screen}>
        <IconInput
          autoFocus
          header={t('sharedMessaging.textToShow')}
          placeholder={t('sharedMessaging.textToShow')}
          maxLength={LONGEST}
          content={text}
          onChangeText={setText}
        />
        {recentTexts.length > 0 && (
          <View style={styles.recent}>
            <SectionTitle
              text={t(`sharedMessaging.${recentTexts.length > 1 ? 'multipleUsedRecently' : 'singleUsedRecently'}`)}
            />
            {recentTexts.map((recent) => (
              <Touchable
                key={recent}
                onPress={() => setText(recent)}
                style={styles.row}
                pressedStyle={{ backgroundColor: Colors.surface.highlighted }}
              >
                <Text style={styles.text}>{recent}</Text>
              </Touchable>
            ))}
          </View>
        )}
      </ScrollView>
    </>
  );
}

/** They only spare typing: without them one writes. */
function useRecentTexts() {
  const token = useSelector(getUserToken);
  const { value } = useLoaded(() => MessagingAPI.getSessionAccountPreviouslyUsedEditTexts(token));
  return [...new Set(value?.recentCustomStatus)].slice(0, RECENT);
}

const styles = StyleSheet.create({
  screen: { backgroundColor: Colors.paleBlueBackground },
  recent: { marginTop: Metrics.littleMargin, backgroundColor: Colors.primary },
  row: { justifyContent: 'center', minHeight: Metrics.button, paddingHorizontal: Metrics.xregularMargin },
  text: { ...Fonts.sub(), color: Colors.linkBlue },
});
