import { Fragment } from 'react';
import { t } from '../../../i18n';
import { Images } from '../../../main/assets/images';
import { Card } from '../../../main/components/cards/Card';
import { LinedText } from '../../../main/components/text/LinedText';
import { openRoute } from '../../../main/navigation/NavigationService';
import type { Schedule } from '../../../models/trades/schedule';
import { ShiftDetailInformation } from '../detail/ShiftDetailInformation';
import { ImageBlankSlate } from './ImageBlankSlate';
import { AcceptedOffer, CentredLink } from './inExchange';
import { MarketplaceOffer } from './MarketplaceOffer';
import { PropositionCards } from './MarketplaceShiftTradeDetail';
import { MultiChangeRequestsGroupCard } from './MultiChangeRequestsGroupCard';
import { OfferTypes } from './MultiOfferTypesListing';
import { getOfferKinds } from './offerKinds';
import { ShiftRecipientsWaitingList } from './ShiftRecipientsWaitingList';
import { GroupTitle } from './ShiftTradeDetailHeader';
import { ShiftTradeAdminPendingBanner } from './states';
import { TradeLayout } from './TradeLayout';
import { CancelActionButton } from './tradeAnswers';
import { getMultiOfferLayout, type TradeVariantProps } from './tradeVariants';

/** A shift that is offered in several ways, or to several colleagues for one of theirs. */
export function MultiOfferDetails({ shift }: TradeVariantProps) {
  switch (getMultiOfferLayout(shift)) {
    case 'types':
      return <OfferTypes shift={shift} />;
    case 'responsePossible':
      return <MultiOfferResponsePossible shift={shift} />;
    case 'noResponsePossible':
      return <MultiOfferNoResponsePossible shift={shift} />;
  }
}

/** What colleagues have proposed so far comes first. */
function MultiOfferResponsePossible({ shift }: { shift: Schedule }) {
  const offers = shift.allChangeRequestsPropositions().filter((offer) => offer.canBeAccepted());
  const agreed = shift.agreedRequests;
  const [kind, ...others] = getOfferKinds(shift);
  const openOffers = () => {
    if (kind && !others.length) openRoute('multiOfferSingleTypeListing', { shift, offerType: kind[0] });
    else openRoute('multiOfferTypesListing', { shift });
  };
  return (
    <TradeLayout shift={shift} isOfferedInManyWays footer={agreed.length > 0 && <ShiftTradeAdminPendingBanner />}>
      {shift.hasOnlyExchangesWithChosenTaskAndPropositionInitiatedByAnotherAccount() ? (
        <GroupTitle shift={shift} />
      ) : (
        <MultiChangeRequestsGroupCard centeredTitle shift={shift}>
          {kind && <CentredLink text={t('trades.multiOffer.initiator.seeOffersDetail')} onPress={openOffers} />}
        </MultiChangeRequestsGroupCard>
      )}
      <Card>
        <ShiftDetailInformation shift={shift} showAssignedTo={false} />
      </Card>
      {agreed.map((request) => (
        <Fragment key={request.id}>
          <LinedText>{t(`trades.tradingFor.${request.getProposedTask() ? 'exchange' : 'transfer'}`)}</LinedText>
          <AcceptedOffer shift={shift} request={request} />
        </Fragment>
      ))}
      {(offers.length > 0 || !agreed.length) && (
        <LinedText>{t('trades.multiOffer.initiator.offersReceived')}</LinedText>
      )}
      <PropositionCards shift={shift} propositions={offers} />
      {!offers.length && !agreed.length && (
        <ImageBlankSlate
          image={Images.noMultiOfferTypesProposition}
          text={t('trades.multiOffer.initiator.noOffersReceived')}
          textPosition="above"
        />
      )}
    </TradeLayout>
  );
}

/** Everybody who was asked, by the ways in which they were. */
function MultiOfferNoResponsePossible({ shift }: { shift: Schedule }) {
  const { exchange, transfer, marketplace } = shift.changeRequestsGrouped(true);
  return (
    <TradeLayout
      shift={shift}
      isOfferedInManyWays
      footer={
        shift.agreedRequests.length > 0 ? (
          <ShiftTradeAdminPendingBanner />
        ) : (
          <CancelActionButton shift={shift} requests={shift.changeRequests} action="cancel_multi" />
        )
      }
    >
      <GroupTitle shift={shift} />
      <Card>
        <ShiftDetailInformation shift={shift} showAssignedTo={false} />
      </Card>
      {exchange && (
        <>
          <LinedText>{t('trades.tradingFor.exchange')}</LinedText>
          <ShiftRecipientsWaitingList shift={shift} requests={exchange} />
        </>
      )}
      {(transfer || marketplace) && <LinedText>{t('trades.tradingFor.transfer')}</LinedText>}
      {transfer && <ShiftRecipientsWaitingList shift={shift} requests={transfer} />}
      {marketplace && <MarketplaceOffer shift={shift} requests={marketplace} />}
    </TradeLayout>
  );
}
