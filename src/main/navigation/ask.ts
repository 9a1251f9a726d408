import { useNavigation, useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { navigationContainer, openRoute } from './NavigationService';
import type { ParamsOf, RouteAnswers } from './routes';
import { closeRoutes } from './useClose';

type Question = keyof RouteAnswers;

interface Asker {
  accept?: (answer: never) => unknown;
  resolve: (answer: never) => void;
  accepting?: boolean;
}

const waiting = new Map<number, Asker>();
let lastQuestion = 0;

/** The number of the question that a route was opened with. The answer itself stays out of the parameters. */
export const questionOf = ({ params }: { params?: object }) => (params as { question?: number } | undefined)?.question;

function end(question: number, answer?: unknown) {
  waiting.get(question)?.resolve(answer as never);
  waiting.delete(question);
}

/** Such a form that lies open below the notifications, and the last of what belongs to it. */
function findBelow(name: Question) {
  const open = navigationContainer.getRootState()?.routes.at(-1)?.state?.routes ?? [];
  const notifications = open.findLastIndex((route) => route.name === 'NotificationNavigator');
  const form = open.findIndex((route) => route.name === name || route.state?.routes[0]?.name === name);
  return form < 0 || form >= notifications ? undefined : { first: open[form]?.key, last: open[notifications - 1]?.key };
}

/**
 * A form that lies open below the notifications would be taken for the next one of its kind. Leaves it, once its user
 * agrees, and gives whether the way is clear. `ask` sees to that itself; who fills the store for a form asks before.
 */
export function clearWay(name: Question) {
  const { first, last } = findBelow(name) ?? {};
  if (first) closeRoutes(first, last, { isAside: true });
  return !findBelow(name);
}

/**
 * Opens a screen or a stack that is asked for something: `const people = await ask('peoplePicker', { … })`. Absent when
 * the user leaves it without an answer. It stays open until `accept` has completed, and when that fails.
 */
export function ask<Name extends Question>(
  name: Name,
  params: ParamsOf<Name>,
  accept?: (answer: RouteAnswers[Name]) => unknown,
): Promise<RouteAnswers[Name] | undefined> {
  const question = ++lastQuestion;
  return new Promise((resolve) => {
    waiting.set(question, { accept, resolve });
    if (!clearWay(name) || !openRoute(name, Object.assign({ question }, params) as never)) end(question);
  });
}

/** For every screen: a question ends with the screen that it opened. */
export function useQuestionEnd(question?: number) {
  useEffect(() => (question ? () => end(question) : undefined), [question]);
}

async function accept(asker: Asker, answer: unknown) {
  asker.accepting = true;
  try {
    await asker.accept?.(answer as never);
  } finally {
    asker.accepting = false;
  }
}

/**
 * For what was asked, also for a screen that it has opened in its own stack: answers, and closes all of it. Only the first
 * tap counts; when the answer isn't accepted it fails, and another one can be given.
 */
export function useAnswer<Name extends Question>() {
  const navigation = useNavigation();
  const { key } = useRoute();

  return async (value: RouteAnswers[Name]) => {
    const routes = navigation.getState()?.routes ?? [];
    const asked = routes.slice(0, routes.findIndex((route) => route.key === key) + 1).findLast(questionOf);
    const question = asked && questionOf(asked);
    const asker = question && waiting.get(question);
    if (!asker || asker.accepting) return;
    await accept(asker, value);
    // Gone when the user has left meanwhile.
    if (!waiting.has(question)) return;
    end(question, value);
    closeRoutes(asked.key, key);
  };
}
