// biome-ignore-all lint/correctness/noComponentHookFactories: navigators are made once, when the application loads
import { useRoute } from '@react-navigation/native';
import { createContext, useContext, useState } from 'react';
import { type Navigator, type Screens, stack } from '../../main/navigation/navigators';
import type { ContactMethod } from '../../models/contactMethod';
import type { CoordinateChanges } from './coordinatesActions';

interface Params {
  /** The number to edit, or a new one. */
  coordinate: ContactMethod;
}

declare module '../../main/navigation/routes' {
  interface RouteParams {
    ProfileEditCoordinateDetailNavigator: Params;
    ProfileEditNewCoordinateDetailNavigator: Params;
  }
}

interface CoordinateForm {
  /** With all that has been changed so far. */
  coordinate: ContactMethod;
  changes: CoordinateChanges;
  change: (fields: CoordinateChanges) => void;
}

const CoordinateFormContext = createContext<CoordinateForm | undefined>(undefined);

/** The number that the screens of the editor fill together. */
export function useCoordinateForm(): CoordinateForm {
  const form = useContext(CoordinateFormContext);
  if (!form) throw new Error('Not within the editor of a number');
  return form;
}

/** The screens of the editor. */
export function coordinateForm(screens: Screens): Navigator {
  const { Container } = stack(screens);
  return { screens, Container: () => <CoordinateFormStack Container={Container} /> };
}

function CoordinateFormStack({ Container }: Pick<Navigator, 'Container'>) {
  // A stack is opened with the parameters of its first screen.
  const { params } = useRoute().params as { params: Params };
  const [changes, setChanges] = useState<CoordinateChanges>({});
  const change = (fields: CoordinateChanges) => setChanges((held) => ({ ...held, ...fields }));
  return (
    <CoordinateFormContext value={{ coordinate: params.coordinate.merge(changes), changes, change }}>
      <Container />
    </CoordinateFormContext>
  );
}
