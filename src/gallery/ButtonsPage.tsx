/*
 * Lines up the button components so that their themes and states can be compared. The main button
 * is drawn from a list of themes, each with the same four samples; the others are written out one
 * by one. No button is given a handler, so taps lead nowhere.
 */
import { Text } from 'react-native';
import { t } from '../i18n';
import { CircleButton } from '../main/components/buttons/CircleButton';
import { IconTextButton } from '../main/components/buttons/IconTextButton';
import { Button } from '../main/components/SharedComponents';
import { Colors, Fonts } from '../main/theme';
import { GalleryPage, Specimen } from './GalleryPage';

/**
 * The constant assertion keeps the literal names, which the theme prop can check; a plain array
 * would widen them to string. Each name is also the specimen's title and key, so it must occur
 * once.
 */
const themes = ['blue', 'lightBlue', 'accent', 'light', 'grey'] as const;

export function ButtonsPage() {
  // Every theme shows a short text, a longer one, the loading state and the disabled state. The
  // navigable button takes children in place of the text prop.
  return (
    <GalleryPage title="Buttons">
      {themes.map((theme) => (
        <Specimen key={theme} name={theme} inset>
          <Button theme={theme} text={t('actions.confirm')} />
          <Button theme={theme} text={t('descriptionAbandonSelection')} />
          <Button theme={theme} loading text={t('actions.save')} />
          <Button theme={theme} disabled text={t('actions.save')} />
        </Specimen>
      ))}
      <Specimen name="With content, navigable" inset>
        <Button theme="light" navigable style={{ alignSelf: 'stretch' }}>
          <Text style={Fonts.sub()}>{t('sceneHeaderTitle.notifications')}</Text>
        </Button>
      </Specimen>
      <Specimen name="Choices of a menu" inset>
        <IconTextButton
          icon={{ name: 'camera', color: Colors.linkBlue }}
          text={{ title: t('profile.avatarOptions.camera'), color: Colors.primaryText }}
        />
        <IconTextButton
          icon={{ name: 'file_picture', color: Colors.linkBlue }}
          text={{ title: t('profile.avatarOptions.gallery'), color: Colors.primaryText }}
        />
        <IconTextButton disabled icon={{ name: 'trash' }} text={{ title: t('actions.delete') }} />
      </Specimen>
      <Specimen name="Round" inset>
        <CircleButton
          label={t('actions.edit')}
          color={Colors.androidEditButton}
          icon={{ name: 'pen_full', color: Colors.wood }}
        />
        <CircleButton label={t('actions.edit')} icon={{ name: 'plus', color: Colors.primary }} />
        <CircleButton disabled icon={{ name: 'distribution_list', color: Colors.primary }} />
      </Specimen>
    </GalleryPage>
  );
}
