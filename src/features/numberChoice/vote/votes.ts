import { readSignUpRecord } from '@/features/newLine/state/signUpRecord';
import { getLocaleInitials } from '@/i18n/locale';
import { getState } from '@/services/state/handle';
import { answered, failed } from '@/services/state/outcome';
import { type City, readCities } from '../state/city';
import { type CityVoteCount, readCityVotes, voteForCity } from '../state/cityVotes';

/** "A, B and C", with the same words in every language. */
export const listOfNames = (cities: City[]) => {
  const names = cities.map(({ name }) => name);
  return names.length > 1 ? `${names.slice(0, -1).join(', ')} and ${names.at(-1)}` : names.join('');
};

export const findCity = (cities: City[], id: City['cityId']) =>
  cities.find(({ cityId }) => String(cityId) === String(id));

/** The cities that have votes, each with its part of all votes. */
export const sharesOf = (votes: CityVoteCount[], cities: City[]) => {
  const counted = votes.filter(({ voteCount }) => voteCount > 0);
  const total = counted.reduce((sum, { voteCount }) => sum + Number(voteCount), 0);
  return counted.map(({ cityId, voteCount }) => ({
    cityId,
    name: findCity(cities, cityId)?.name,
    share: voteCount / total,
  }));
};

/** Only missing cities are a failure: one can vote without seeing the others' votes. */
export const readCitiesAndVotes = async () => {
  const held = getState().cityReducer.cityList;
  const [cities] = await Promise.all([
    held ? answered(held) : readCities({ lang: getLocaleInitials() }),
    readCityVotes(),
  ]);
  return cities;
};

/** A vote counts once for each e-mail address. */
export const sendVote = async (id: string | number) => {
  const { email } = await readSignUpRecord();
  return email ? voteForCity({ email, id, neighbourhoodId: '' }) : failed();
};
