import type { ComponentProps } from 'react';
import { IconInput } from '../../main/components/inputs/IconInput';

/** A line of a form that is written in. What parts it from others is a `FormLine`. */
export const FormInput = (props: ComponentProps<typeof IconInput>) => (
  <IconInput {...props} containerStyle={{ borderBottomWidth: 0 }} />
);
