import { useIsFocused } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { reportBug } from '@/services/bugs';
import { followConnection, whenOnline } from '@/services/device/network';
import { failed, type Outcome, VOID } from '@/services/state/outcome';
import { useOnChange, useOnMount } from './timing';

type Reactions<Payload, Answer, Failure> = {
  onAnswer?: (answer: Answer, sent: Payload) => void;
  /** Without an error the request was never sent, or the server gave no reason. */
  onError: (error: Failure | undefined, sent: Payload) => void;
  /** Otherwise a covered screen hears of the outcome when it is in front again. */
  actsCovered?: boolean;
  /** For searches and other reads: a second request replaces the first. Otherwise it is not sent. */
  newestWins?: boolean;
};

/** A request of this screen: one at a time, and the screen acts once, on its own outcome, unless it has gone. */
export function useRequest<Payload, Answer, Failure>(
  ask: (payload: Payload) => Promise<Outcome<Answer, Failure>>,
  { onAnswer, onError, actsCovered = false, newestWins = false }: Reactions<Payload, Answer, Failure>,
) {
  type Run = { sent: Payload; outcome?: Outcome<Answer, Failure> };
  const [isBusy, setIsBusy] = useState(false);
  const [ended, setEnded] = useState<Run>();
  // Two presses may come before the next drawing.
  const running = useRef<Run>(undefined);
  const mayAct = useIsFocused() || actsCovered;

  useOnChange(mayAct ? ended : undefined, due => {
    if (!due?.outcome || due !== running.current) return;
    const { outcome, sent } = due;
    running.current = undefined;
    setEnded(undefined);
    setIsBusy(false);
    if (outcome.is === 'answer') onAnswer?.(outcome.answer, sent);
    if (outcome.is === 'error') onError(outcome.error, sent);
  });

  /** Gives the outcome, too, for whoever asked this screen to send. */
  const send = async (sent: Payload): Promise<Outcome<Answer, Failure>> => {
    if (running.current && !newestWins) return VOID;
    const run: Run = (running.current = { sent });
    setIsBusy(true);
    try {
      run.outcome = await ask(sent);
    } catch (bug) {
      reportBug(bug);
      run.outcome = failed();
    }
    if (run === running.current) setEnded(run);
    return run.outcome;
  };

  return { send, isBusy };
}

/** What a screen reads when it opens. A read that the network cut off is made again when the network is back. */
export function useLoad<Answer, Failure>(
  ask: () => Promise<Outcome<Answer, Failure>>,
  reactions: Omit<Reactions<void, Answer, Failure>, 'newestWins'>,
) {
  const isGone = useRef(false);
  const [hasBegun, setHasBegun] = useState(false);
  const [hasAnswered, setHasAnswered] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);

  const askUntilThrough = async () => {
    let isCutOff = false;
    const stop = followConnection(isOnline => (isCutOff ||= !isOnline));
    try {
      for (;;) {
        await whenOnline();
        if (isGone.current) return VOID;
        isCutOff = false;
        const outcome = await ask();
        if (outcome.is !== 'error' || !isCutOff) return outcome;
      }
    } finally {
      stop();
    }
  };
  const { send, isBusy } = useRequest<void, Answer, Failure>(askUntilThrough, {
    ...reactions,
    newestWins: true,
    onAnswer: answer => {
      setHasAnswered(true);
      setHasFailed(false);
      reactions.onAnswer?.(answer);
    },
    onError: error => {
      setHasFailed(true);
      reactions.onError(error);
    },
  });

  useOnMount(() => {
    isGone.current = false;
    setHasBegun(true);
    send();
    return () => void (isGone.current = true);
  });

  return {
    reload: async () => void (await send()),
    isBusy: isBusy || !hasBegun,
    /** At any time since the screen opened. */
    hasAnswered,
    /** The last read, until another begins. */
    hasFailed: hasFailed && !isBusy,
  };
}

export type Load = ReturnType<typeof useLoad>;
