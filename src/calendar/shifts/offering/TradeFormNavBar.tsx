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

/** Heads the screens of a trade form. On iOS its buttons need the room, and the title stands below. */
export function TradeFormNavBar({ title, leftSection, rightSection }: Props) {
  const { tradeRequest, close } = useTradeForm();
  const { type = 'exchange' } = tradeRequest;
  return (
    <ShiftNavBar
      title={system === 'ios' ? undefined : (title ?? t(`trades.tradeFormTitle.${type}`))}
      group={tradeRequest.getMarketplaceGroupRecipient()}
      leftSection={leftSection ?? <CloseButton goBackOnPress={false} onPress={close} />}
      rightSection={rightSection}
    />
  );
}
