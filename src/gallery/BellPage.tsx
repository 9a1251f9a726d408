/*
 * Shows the notification bell in several states at once. The bell takes no props and reads the
 * store, so each specimen wraps it in a Provider with its own store, filled beforehand by
 * dispatching fetched results.
 */
import { Provider } from 'react-redux';
import { configureStore } from '../app/store';
import { t } from '../i18n';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../main/components/headers/HeaderTitle';
import { HamburgerButton } from '../main/components/headers/headerButtons';
import { NotificationsIcon } from '../notifications/NotificationsIcon';
import { Notification } from '../notifications/notification';
import { actionsRequired } from '../notifications/notificationActionsState';
import { activities } from '../notifications/notificationActivitiesState';
import { GalleryPage, Specimen } from './GalleryPage';

function storeWith(actions: number, hasActivities: boolean) {
  const store = configureStore();
  // The list is empty while the total is given, so a count of 12 needs no twelve notifications.
  store.dispatch(actionsRequired.fetched([], actions));
  if (hasActivities) store.dispatch(activities.fetched([new Notification({ id: 1 })], 1));
  return store;
}

/**
 * Built once when the module loads; creating them during rendering would replace each store at
 * every render.
 */
const bells = {
  'Nothing new': storeWith(0, false),
  'Activities only': storeWith(0, true),
  'Four actions required': storeWith(4, true),
  'More than nine': storeWith(12, false),
};

export function BellPage() {
  // The Provider surrounds the bell alone; the rest of the header stays on the outer store.
  return (
    <GalleryPage title="Bell">
      {Object.entries(bells).map(([name, store]) => (
        <Specimen key={name} name={name}>
          <CustomizableSceneHeader
            leftSection={<HamburgerButton />}
            centerSection={<HeaderTitle text={t('contact.contacts')} />}
            rightSection={
              <Provider store={store}>
                <NotificationsIcon />
              </Provider>
            }
          />
        </Specimen>
      ))}
    </GalleryPage>
  );
}
