/**
 * Two lists of names, one of first names and one of last names, each written as a long string and
 * split at the spaces.
 */
export const firstNames = (
  'Adèle Agnès Alice Amara Amélie André Antoine Aria Benoît Bianca Camille Carlos Chloé Clara Daniel Diane Édouard ' +
  'Elena Émile Esther Fatima Félix Florence Gabriel Geneviève Grace Hannah Hélène Hugo Irène Ivan Jade Jérôme Joël ' +
  'Jonas Judith Karim Laura Léo Lina Louis Maëlle Marc Marie Mathis Maya Mehdi Nadia Nathan Nina Noémie Olivier Oscar ' +
  'Pascale Priya Raphaël Renée Samuel Sofia Théo Yara'
).split(' ');

/**
 * Every piece but the last must end with a space, or two names merge into one such as
 * "CarterChabot". A doubled space would add an empty name.
 */
export const lastNames = (
  'Ahmed Alarie Allard Arsenault Beaulieu Bélanger Bélisle Bennett Bergeron Bernier Boivin Bouchard Brisson Carter ' +
  'Chabot Chen Clément Côté Daigle Delisle Desjardins Dion Drouin Dufour Fontaine Fortin Gagné García Gauthier Gervais ' +
  'Girard Grenier Hansen Hébert Iyer Jacques Kowalski Lachance Lambert Langlois Lavoie Leclerc Lefebvre Légaré Léveillé ' +
  'Marchand Mercier Morin Nadeau Nguyen Ouellet Paquette Pelletier Perron Poirier Quirion Rahman Simard Théberge Vachon Walsh'
).split(' ');
