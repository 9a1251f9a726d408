/*
 * Draws the messages that tell a user something: banners, errors, blank slates and rendered HTML.
 * The page keeps no state; it passes fixed props, mostly translated texts with colours of the
 * theme, to each component. Variants of one component stand together, so that the effect of an
 * icon, a colour or an action can be compared.
 */
import { View } from 'react-native';
import { t } from '../i18n';
import { Images } from '../main/assets/images';
import { BannerMessage, InformationMessage, MessagingCurrentSelectionBanner } from '../main/components/notices/banners';
import { MessagingListBlankSlate } from '../main/components/notices/blankSlates';
import { BlankSlate, ErrorMessage, SectionBanner } from '../main/components/SharedComponents';
import { HtmlView } from '../main/components/text/HtmlView';
import { settings } from '../main/settings';
import { Colors, Fonts } from '../main/theme';
import { GalleryPage, Specimen } from './GalleryPage';

/**
 * Gives the banner's action something to call; pressing it changes nothing here.
 */
const nothing = () => {};

/**
 * Texts are read with t() inside the render and not in constants of the module, so they follow the
 * language when Gallery mounts its screens again.
 */
export function NoticesPage() {
  // The HTML sample packs several cases into one string: nested inline tags, a link, a line break
  // between blocks, a list, an entity, a script element and a quotation with a br. Its styles prop
  // is keyed by tag name. The second HtmlView wraps a translated text in a paragraph and limits it
  // to two lines. The BlankSlate sits in a box 300 high because the content of a ScrollView has no
  // fixed height to fill. The last blank slate leaves out title and description to show the
  // component with only an image and a disabled button.
  return (
    <GalleryPage title="Notices">
      <Specimen name="Above a list">
        <MessagingCurrentSelectionBanner text={t('messaging.search.results', { count: 12 })} />
      </Specimen>
      <Specimen name="Information">
        <InformationMessage message={t('event.noTaskAvailable')} />
        <InformationMessage
          icon={{ name: 'check_circle_full', color: Colors.brightGreen }}
          message={t('promo.productDescription')}
        />
      </Specimen>
      <Specimen name="Banners">
        <BannerMessage
          icon="warning_full"
          message={t('contact.inactiveDistributionList')}
          style={{ backgroundColor: Colors.redOrange }}
        />
        <BannerMessage
          icon="bell_strike"
          textColor={Colors.primaryText}
          message={t('messaging.thread.notification.desactivatedForever')}
          style={{ backgroundColor: Colors.primary }}
          action={{ text: t('actions.edit'), color: Colors.linkBlue, onPress: nothing }}
        />
        <BannerMessage
          icon="error_full"
          iconColor={Colors.kiss}
          textColor={Colors.primaryText}
          message={t('profile.licenseValidation.duplicatedError', { supportUrl: settings.supportUrl })}
          style={{ backgroundColor: Colors.paleYellow }}
        />
      </Specimen>
      <Specimen name="Errors">
        <ErrorMessage icon="error_20x20" text={t('warnings.requiredField')} />
      </Specimen>
      <Specimen name="Sections">
        <SectionBanner label={t('contact.contacts')} />
      </Specimen>
      <Specimen name="HTML" inset>
        <HtmlView
          html={
            '<p>A paragraph with <b>bold</b>, <i>italic</i> and <a href="https://example.org">a link</a>.</p>\n<ul><li>One</li><li>Two &amp; a half</li></ul><script>alert(1)</script><blockquote>Quoted<br>in two lines</blockquote>'
          }
          styles={{ blockquote: { color: Colors.onSurface.secondary } }}
        />
        <HtmlView numberOfLines={2} styles={{ p: Fonts.xsmall() }} html={`<p>${t('promo.productDescription')}</p>`} />
      </Specimen>
      <Specimen name="Nothing here">
        <View style={{ height: 300 }}>
          <BlankSlate
            icon="deactivate"
            title={t('profile.noCityAvailable')}
            subTitle={t('contact.verifySearchQuery')}
          />
        </View>
        <MessagingListBlankSlate
          image={Images.messagingAddConversers}
          title={t('messaging.blankState.noSearchResults')}
          description={t('contact.verifySearchQuery')}
          buttonTitle={t('retry')}
        />
        <MessagingListBlankSlate disabled image={Images.archivesTrashBlankState} buttonTitle={t('retry')} />
      </Specimen>
    </GalleryPage>
  );
}
