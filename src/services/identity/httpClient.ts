import axios from 'axios';
import { keycloakBaseUrl } from '../environment';
import { withoutRequests } from '../gateway/failure';

/** For requests to the identity server: without a token, a log and a second try. */
export const httpClient = withoutRequests(axios.create({ baseURL: keycloakBaseUrl, timeout: 20_000 }));

/** Sends the fields of a record as a form, in their order. */
export const formConfig = { headers: { 'Content-Type': 'application/x-www-form-urlencoded' } };
