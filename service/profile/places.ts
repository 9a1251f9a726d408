/*
 * Offers a fixed list of cities for searching and looking up. Both requests go through placesFor,
 * which writes out all cities in the language of that request. A search answers with ids and
 * descriptions, and the client then fetches the address components by id. The ids come from the
 * position in the list, which is how the two requests agree.
 */
import { isCalled } from '../contacts/people';
import type { Requests, ServiceRequest } from '../frame/request';

/**
 * When such a place is saved as an account's location, locationOf picks the short_name of each
 * component by its type.
 */
export interface Place {
  place_id: string;
  formatted_address: string;
  address_components: { long_name: string; short_name: string; types: string[] }[];
}

/**
 * The order matters: placesFor uses 0 for English and 1 for French as the index.
 */
type Names = [english: string, french: string];
type Area = { short: string; names: Names; country: { short: string; names: Names } };

/**
 * Without the cast the names would be inferred as string[], which doesn't fit a pair.
 */
const canada = { short: 'CA', names: ['Canada', 'Canada'] as Names };
/**
 * Canada unless a country is given, as it is for the Belgian and French areas below.
 */
const area = (short: string, names: Names, country = canada): Area => ({ short, names, country });
const quebec = area('QC', ['Quebec', 'Québec']);
const ontario = area('ON', ['Ontario', 'Ontario']);
const newBrunswick = area('NB', ['New Brunswick', 'Nouveau-Brunswick']);
const novaScotia = area('NS', ['Nova Scotia', 'Nouvelle-Écosse']);

/**
 * Ids follow the position, so a city inserted in the middle shifts the ids of those after it;
 * adding at the end keeps them. The order also decides which matches come first in a search.
 */
const cities: [Names, Area][] = [
  [['Montreal', 'Montréal'], quebec],
  [['Quebec City', 'Québec'], quebec],
  [['Laval', 'Laval'], quebec],
  [['Gatineau', 'Gatineau'], quebec],
  [['Sherbrooke', 'Sherbrooke'], quebec],
  [['Trois-Rivières', 'Trois-Rivières'], quebec],
  [['Saguenay', 'Saguenay'], quebec],
  [['Rimouski', 'Rimouski'], quebec],
  [['Ottawa', 'Ottawa'], ontario],
  [['Toronto', 'Toronto'], ontario],
  [['Hamilton', 'Hamilton'], ontario],
  [['Moncton', 'Moncton'], newBrunswick],
  [['Fredericton', 'Fredericton'], newBrunswick],
  [['Halifax', 'Halifax'], novaScotia],
  [['Winnipeg', 'Winnipeg'], area('MB', ['Manitoba', 'Manitoba'])],
  [['Regina', 'Regina'], area('SK', ['Saskatchewan', 'Saskatchewan'])],
  [['Calgary', 'Calgary'], area('AB', ['Alberta', 'Alberta'])],
  [['Vancouver', 'Vancouver'], area('BC', ['British Columbia', 'Colombie-Britannique'])],
  [['Brussels', 'Bruxelles'], area('BRU', ['Brussels', 'Bruxelles'], { short: 'BE', names: ['Belgium', 'Belgique'] })],
  [
    ['Lyon', 'Lyon'],
    area('ARA', ['Auvergne-Rhône-Alpes', 'Auvergne-Rhône-Alpes'], { short: 'FR', names: ['France', 'France'] }),
  ],
];

function placesFor(request: ServiceRequest): Place[] {
  // Both 'fr' and 'fr-CA' give French; any other language, or none, gives English.
  const language = request.text('language').startsWith('fr') ? 1 : 0;
  // The area appears by its short code and the country by its name: the second row in French is
  // 'Québec, QC, Canada' with the id 'city-2'.
  return cities.map(([names, { short, names: areaNames, country }], index) => ({
    place_id: `city-${index + 1}`,
    formatted_address: `${names[language]}, ${short}, ${country.names[language]}`,
    address_components: [
      { long_name: names[language], short_name: names[language], types: ['locality', 'political'] },
      { long_name: areaNames[language], short_name: short, types: ['administrative_area_level_1', 'political'] },
      { long_name: country.names[language], short_name: country.short, types: ['country', 'political'] },
    ],
  }));
}

/** A service of its own, which any key opens. */
export const placesRequests: Requests = {
  'GET maps/api/place/autocomplete/json': (request) => {
    // The input is compared with the whole address in the requested language, not just the city's
    // name. At most the first five matches are offered, in list order.
    const predictions = placesFor(request)
      .filter(({ formatted_address }) => isCalled(formatted_address, request.text('input').trim()))
      .slice(0, 5)
      .map(({ place_id, formatted_address }) => ({ place_id, description: formatted_address }));
    return { status: predictions.length ? 'OK' : 'ZERO_RESULTS', predictions };
  },

  'GET maps/api/place/details/json': (request) => {
    // The language is read anew for each request, so an id found in French and looked up without a
    // language comes back in English.
    const result = placesFor(request).find(({ place_id }) => place_id === request.text('placeid'));
    return result ? { status: 'OK', result } : { status: 'NOT_FOUND' };
  },
};
