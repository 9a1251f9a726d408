import { View } from 'react-native';
import { Autolink } from '../main/components/text/Autolink';
import { Fonts, Metrics } from '../main/theme';
import { GalleryPage, Specimen } from './GalleryPage';

const message =
  'Le protocole est ici : https://www.hopital.example/documents/2026/soins/protocole-hypothermie.pdf. ' +
  'Questions ? (514) 555-0199 ou ada.moreau@hopital.example';

export function TextsPage() {
  return (
    <GalleryPage title="Texts">
      <Specimen name="With links">
        <View style={{ gap: Metrics.largeMargin, paddingHorizontal: Metrics.xregularMargin }}>
          <Autolink text={message} style={Fonts.sub()} />
          <Autolink text={message} style={Fonts.sub()} truncate={0} query="proto 555" beginWord />
        </View>
      </Specimen>
    </GalleryPage>
  );
}
