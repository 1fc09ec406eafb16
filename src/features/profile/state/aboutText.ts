import { createAction } from '@reduxjs/toolkit';
import { ABOUT } from '@/services/endpoints';
import { atBase, gateway, record } from '@/services/gateway/gateway';
import { lastingSlice } from '@/services/state/slice';
import { lasting, send, watcher, withFailure } from '@/services/state/tasks';

type Answer = { aboutText?: string };

export const aboutData = createAction<{ lang: string }>('ACTION_ABOUT_REQUEST');
const aboutResponse = createAction<Answer>('ACTION_ABOUT_RESPONSE');
const aboutError = createAction<unknown>('ACTION_ABOUT_ERROR');

type About = { isFetching: boolean; aboutResponse: string | null; error: unknown };
const initial: About = { isFetching: false, aboutResponse: null, error: null };

/** The operator's text about the service. The screens show the app's own. */
export const aboutReducer = lastingSlice(initial, on => {
  on(aboutData, { isFetching: true, error: null });
  on(aboutResponse, ({ aboutText }) => ({ isFetching: false, aboutResponse: aboutText ?? null }));
  on(aboutError, error => ({ isFetching: false, error }));
});

const fetchAbout = ({ lang }: { lang: string }) => record<Answer>(gateway.get(atBase(ABOUT, lang)));

export const aboutWatcherSaga = watcher(
  lasting.latest(aboutData, send(fetchAbout, aboutResponse, withFailure(aboutError))),
);
