import { type ReactNode, useState } from 'react';
import { useHardwareBack } from '../../navigation/useHardwareBack';
import { NavBarSearchIcon, NavBarSearchInput, SearchSign } from '../inputs/navBarSearch';
import { CustomizableSceneHeader } from './CustomizableSceneHeader';
import { HeaderTitle } from './HeaderTitle';
import { HamburgerButton } from './headerButtons';

interface Props {
  testID?: string;
  title: string;
  placeholder: string;
  /** Before the button that opens the search. */
  rightSection?: ReactNode;
  onType: (text: string) => void;
  /** The search has ended, and there was a text. */
  onLeave: () => void;
}

/** The header of a tab's first screen: its title, or the field in its place while one searches. */
export function SearchableHeader({ testID, title, placeholder, rightSection, onType, onLeave }: Props) {
  /** Absent unless one searches. */
  const [text, setText] = useState<string>();
  const isSearching = text !== undefined;
  const leave = () => {
    setText(undefined);
    if (text) onLeave();
  };
  useHardwareBack(() => {
    if (isSearching) leave();
    return isSearching;
  });

  if (!isSearching) {
    return (
      <CustomizableSceneHeader
        testID={testID}
        leftSection={<HamburgerButton />}
        centerSection={<HeaderTitle text={title} />}
        rightSection={
          <>
            {rightSection}
            <NavBarSearchIcon onPress={() => setText('')} />
          </>
        }
      />
    );
  }
  return (
    <CustomizableSceneHeader
      testID={testID}
      leftSection={<SearchSign onLeave={leave} />}
      centerSection={
        <NavBarSearchInput
          placeholder={placeholder}
          onCancel={leave}
          onTextChanged={(changed) => {
            setText(changed);
            onType(changed);
          }}
        />
      }
    />
  );
}
