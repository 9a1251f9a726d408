import { useState } from 'react';
import { ScrollView } from 'react-native';
import { t } from '../i18n';
import { BackButton } from '../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../main/components/headers/HeaderTitle';
import { TextButton } from '../main/components/headers/headerButtons';
import { LoadingFailed } from '../main/components/notices/blankSlates';
import { NavigableListItem } from '../main/components/rows/NavigableListItem';
import { PlaceholderRows } from '../main/components/rows/PlaceholderRows';
import { RowText } from '../main/components/rows/RowText';
import { PullToRefresh } from '../main/platform/PullToRefresh';
import { people } from './people';

type State = 'loading' | 'failed' | 'loaded' | 'refreshing';

/** A list from its first load, which fails, to its rows, which can be pulled down. */
export function LoadingPage() {
  const [state, setState] = useState<State>('loading');
  const load = (during: State) => {
    setState(during);
    setTimeout(() => setState('loaded'), 1500);
  };
  return (
    <>
      <CustomizableSceneHeader
        leftSection={<BackButton />}
        centerSection={<HeaderTitle text="Loading" />}
        rightSection={<TextButton text={t('actions.continue')} onPress={() => setState('failed')} />}
      />
      {state === 'loading' && <PlaceholderRows />}
      {state === 'failed' && <LoadingFailed onRetry={() => load('loading')} />}
      {(state === 'loaded' || state === 'refreshing') && (
        <ScrollView
          refreshControl={<PullToRefresh refreshing={state === 'refreshing'} onRefresh={() => load('refreshing')} />}
        >
          {people.map((account) => (
            <NavigableListItem key={account.id}>
              <RowText title={account.displayName()} />
            </NavigableListItem>
          ))}
        </ScrollView>
      )}
    </>
  );
}
