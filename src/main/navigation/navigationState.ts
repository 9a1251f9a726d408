import { createReducer } from '@reduxjs/toolkit';
import type { RootState } from '../../app/store';
import { action } from '../store/action';

/** The colours of the bands behind the phone's status bar and home indicator; absent means no band. */
export interface SafeAreaConfig {
  topColor?: string;
  bottomColor?: string;
}

export interface NavigationState {
  /** The name of the innermost route shown. */
  currentScene: string;
  safeAreaViewConfig: SafeAreaConfig;
}

export const defaultRouteState: NavigationState = {
  currentScene: '',
  safeAreaViewConfig: { topColor: undefined, bottomColor: undefined },
};

export const setCurrentScene = action(
  'navigation/SET_CURRENT_SCENE',
  (currentScene: string, safeAreaViewConfig?: SafeAreaConfig) => ({ currentScene, safeAreaViewConfig }),
);

export const navigationReducer = createReducer(defaultRouteState, (builder) => {
  builder.addCase(setCurrentScene, (state, { currentScene, safeAreaViewConfig }) => {
    state.currentScene = currentScene;
    if (safeAreaViewConfig) state.safeAreaViewConfig = safeAreaViewConfig;
  });
});

export const getCurrentSceneState = (state: RootState) => state.navigation.currentScene;
