import { useNavigation, useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { openRoute } from './NavigationService';
import type { ParamsOf, RouteAnswers } from './routes';

type Question = keyof RouteAnswers;

const waiting = new Map<number, (answer: unknown) => void>();
let lastQuestion = 0;

/**
 * Opens a screen that is asked for something: `const people = await ask('peoplePicker', { … })`. Absent when the user
 * leaves it without an answer.
 */
export function ask<Name extends Question>(
  name: Name,
  params: ParamsOf<Name>,
): Promise<RouteAnswers[Name] | undefined> {
  const question = ++lastQuestion;
  return new Promise((resolve) => {
    waiting.set(question, resolve as (answer: unknown) => void);
    // The answer itself stays out of the parameters: only its number travels.
    openRoute(name, Object.assign({ question }, params) as never);
  });
}

/** For the screen that was asked: answers, and closes it. */
export function useAnswer<Name extends Question>() {
  const { goBack } = useNavigation();
  const { question } = (useRoute().params ?? {}) as { question?: number };

  const answer = (value?: RouteAnswers[Name]) => {
    if (question === undefined) return;
    waiting.get(question)?.(value);
    waiting.delete(question);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: only leaving the screen counts as no answer
  useEffect(() => () => answer(undefined), [question]);

  return (value: RouteAnswers[Name]) => {
    answer(value);
    goBack();
  };
}
