import type { AriaAttributes } from 'react';

export interface ControlState {
  'aria-selected'?: boolean;
  /** What is there now among many: today, or the place where one is. Phones don't tell of it. */
  'aria-current'?: AriaAttributes['aria-current'];
}

/** What a button says of its state. */
export const buttonState = ({ 'aria-selected': selected }: ControlState): object => ({ 'aria-selected': selected });

/** To be called at a long press. Its end belongs to the control that was pressed, whatever has come over it since. */
export const ignoreRelease = () => {};

/** What is drawn behind the picture of a slider's handle. Android would draw it over the picture. */
export const handleColor: string | undefined = undefined;
