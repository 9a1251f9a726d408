/*
 * Shows cards with the parts that are put into them: text, separators, switches, coloured bands
 * and bars of answers. One boolean drives the switches that can be moved, and the answers lead
 * nowhere. The helpers inside the component supply the repeated content, so that the specimens
 * differ only in how they are put together.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../i18n';
import { AnswerBar } from '../main/components/cards/AnswerBar';
import { Card } from '../main/components/cards/Card';
import { StateBand } from '../main/components/cards/StateBand';
import { Switch } from '../main/components/inputs/Switch';
import { SwitchRow } from '../main/components/inputs/SwitchRow';
import { LinedText } from '../main/components/text/LinedText';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../main/theme';
import { GalleryPage, Specimen } from './GalleryPage';

const nothing = () => {};
export function CardsPage() {
  // Shared by the row in the first card and by the "On" and "Off" switches near the end: moving
  // one of the three moves the others.
  const [on, setOn] = useState(true);
  // The literal types kept by the assertion let the icon names be checked. The whole pair is used
  // in most bars, while slice(0, 1) leaves just the accepting answer, to show a bar with a single
  // choice.
  const yesOrNo = [
    { text: t('calendar.event.accept'), icon: 'check_circle', onPress: nothing },
    { text: t('calendar.event.decline'), icon: 'close_circle', onPress: nothing },
  ] as const;
  // A function that returns elements and not a component, so it is called inside the braces and
  // adds no level to the React tree.
  const shift = (name: string) => (
    <View style={styles.texts}>
      <Text style={Fonts.big('medium')}>{name}</Text>
      <Text style={[Fonts.small(), { color: Colors.onSurface.secondary }]}>Anesthésiologie</Text>
    </View>
  );
  // "Off" shows the opposite of the shared value and so flips it instead of storing what the
  // switch reports: with on true it displays false, and a tap makes on false. The two disabled
  // switches have fixed values and don't follow the state.
  return (
    <GalleryPage title="Cards">
      <Specimen name="Of an exchange">
        <View style={styles.ground}>
          <Card>
            {shift('Acute care')}
            <View style={ApplicationStyles.separator} />
            <SwitchRow label={t('trades.remote')} value={on} onValueChange={setOn} />
          </Card>
          <LinedText>{t('trades.tradingFor.exchange')}</LinedText>
          <Card>{shift('Evening')}</Card>
          <LinedText small color={Colors.linkBlue}>
            {t('trades.tradingFor.exchange')}
          </LinedText>
        </View>
      </Specimen>
      <Specimen name="In a list">
        <View style={styles.ground}>
          <Card listed>
            {shift('Morbidity review')}
            <StateBand color="paleTigerOrange" text={t('calendar.event.awaitingApproval')} />
            <AnswerBar answers={yesOrNo} />
          </Card>
          <Card listed>
            {shift('Night')}
            <View style={ApplicationStyles.separator} />
            <AnswerBar answers={yesOrNo.slice(0, 1)} />
          </Card>
        </View>
      </Specimen>
      <Specimen name="States">
        <StateBand color="brightGreen" text={t('calendar.event.invitationAccepted')} />
        <StateBand color="paleGreen" icon="check_circle_full" text={t('trades.offerAccepted')} />
        <StateBand color="brightRed" text={t('calendar.event.invitationDeclined')} />
      </Specimen>
      <Specimen name="Answers while one is sent, and choices that open a form">
        <AnswerBar disabled answers={yesOrNo} />
        <AnswerBar
          opensForms
          answers={[
            { text: t('trades.options.trade'), icon: 'exchange', onPress: nothing },
            { text: t('trades.options.transfer'), icon: 'arrow1', onPress: nothing },
            { text: t('trades.options.marketplace'), icon: 'marketplace', disabled: true, onPress: nothing },
          ]}
        />
      </Specimen>
      <Specimen name="Switches" inset>
        <Switch label="On" value={on} onValueChange={setOn} />
        <Switch label="Off" value={!on} onValueChange={() => setOn(!on)} />
        <Switch disabled label="Always on" value onValueChange={nothing} />
        <Switch disabled label="Always off" value={false} onValueChange={nothing} />
      </Specimen>
    </GalleryPage>
  );
}

/**
 * The tinted ground lets the edges of the cards stand out, which the page's own background might
 * not do.
 */
const styles = StyleSheet.create({
  ground: { paddingBottom: Metrics.smallerMargin, backgroundColor: Colors.paleBlueBackground },
  texts: { gap: 6, padding: Metrics.xregularMargin },
});
