import { useNavigation, useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { openRoute } from './NavigationService';
import type { ParamsOf, RouteAnswers } from './routes';

type Question = keyof RouteAnswers;

interface Asker {
  accept?: (answer: never) => unknown;
  resolve: (answer: never) => void;
}

const waiting = new Map<number, Asker>();
let lastQuestion = 0;

/**
 * Opens a screen that is asked for something: `const people = await ask('peoplePicker', { … })`. Absent when the user
 * leaves it without an answer. The screen stays open until `accept` has completed, and when it fails.
 */
export function ask<Name extends Question>(
  name: Name,
  params: ParamsOf<Name>,
  accept?: (answer: RouteAnswers[Name]) => unknown,
): Promise<RouteAnswers[Name] | undefined> {
  const question = ++lastQuestion;
  return new Promise((resolve) => {
    waiting.set(question, { accept, resolve });
    // The answer itself stays out of the parameters: only its number travels.
    openRoute(name, Object.assign({ question }, params) as never);
  });
}

/** For the screen that was asked: answers, and closes it. Fails when the answer isn't accepted. */
export function useAnswer<Name extends Question>() {
  const { goBack } = useNavigation();
  const { question = 0 } = (useRoute().params ?? {}) as { question?: number };

  useEffect(
    () => () => {
      waiting.get(question)?.resolve(undefined as never);
      waiting.delete(question);
    },
    [question],
  );

  return async (value: RouteAnswers[Name]) => {
    const asker = waiting.get(question);
    await asker?.accept?.(value as never);
    // Gone when the user has left meanwhile, or answered twice.
    if (!waiting.delete(question)) return;
    asker?.resolve(value as never);
    goBack();
  };
}
