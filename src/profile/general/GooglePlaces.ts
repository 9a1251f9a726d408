import { locale } from '../../i18n';
import { Client } from '../../main/rest/client';
import { settings } from '../../main/settings';
import type { Json } from '../../models/record';

/** A city with all that is known of it: the hospital service takes it as it comes. */
export interface Place {
  formatted_address: string;
}

interface Prediction {
  id: string;
  description: string;
}

async function get(endpoint: string, queryParams: Record<string, string>): Promise<Json> {
  const query = { key: settings.placesKey, language: locale, ...queryParams };
  const answer = await new Client({ baseUrl: settings.placesUrl, endpoint, queryParams: query }).get();
  if (answer.status !== 'OK' && answer.status !== 'ZERO_RESULTS') throw new Error(JSON.stringify(answer));
  return answer;
}

/** The web service that knows the cities of the world. */
export const GooglePlaces = {
  async fetchPlaces(input: string): Promise<Prediction[]> {
    const { predictions = [] } = await get('autocomplete/json', { input, types: '(cities)' });
    return predictions.map((row: Json) => ({ id: row.place_id, description: row.description }));
  },

  async findPlaceById(placeid: string): Promise<Place> {
    const answer = await get('details/json', { placeid });
    if (!answer.result) throw new Error(JSON.stringify(answer));
    return answer.result;
  },
};
