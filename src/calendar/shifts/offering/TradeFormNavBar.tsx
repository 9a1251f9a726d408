import type { ReactNode } from 'react';
import { t } from '../../../i18n';
import { CloseButton } from '../../../main/components/headers/headerButtons';
import { system } from '../../../main/platform/system';
import { ShiftNavBar } from '../ShiftNavBar';
import { useTradeForm } from './TradeForm';

interface Props {
  /** Absent while a shift is being offered: then it says how. */
  title?: string;
  leftSection?: ReactNode;
  rightSection?: ReactNode;
}

/** How the shift is being offered. */
export function useFormTitle() {
  const { type = 'exchange' } = useTradeForm().tradeRequest;
  return t(`trades.tradeFormTitle.${type}`);
}

/** Heads the screens of a trade form. On iOS its buttons need the room, and the title stands below. */
export function TradeFormNavBar({ title, leftSection, rightSection }: Props) {
  const { tradeRequest, close } = useTradeForm();
  const ownTitle = useFormTitle();
  return (
    <ShiftNavBar
      title={system === 'ios' ? undefined : (title ?? ownTitle)}
      group={tradeRequest.getMarketplaceGroupRecipient()}
      leftSection={leftSection ?? <CloseButton goBackOnPress={false} onPress={close} />}
      rightSection={rightSection}
    />
  );
}
