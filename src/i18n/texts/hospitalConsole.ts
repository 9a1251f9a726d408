/*
 * Supplies the English and French wording of the hospital console under the group
 * `hospitalDashboard`, which `tables` spreads into each language for `t` to read.
 */
import type { Translated } from './table';

/**
 * `oneComment` is a plain string with its digit written in, not a counted group: passing a `count`
 * of 2 would still give "1 comment".
 */
export const en = {
  hospitalDashboard: {
    defaultTitle: 'On-Call',
    search: 'Search in the console',
    noInformationsAvailable: 'No informations are available at the moment',
    noResultsFound: 'No results were found for your search',
    verifySearchQuery: 'Please verify that words are written correctly or try using other keywords.',
    oneComment: '1 comment',
    noteForOnCallList: 'Note for on-call list',
    comment: 'Comment',
    commentOnAssignment: 'Comment about the assignment',
    oneNoteForOnCallList: 'Note for the dashboard',
  },
};

/**
 * The type comes from the English object, so a key is added or renamed in both.
 */
export const fr: Translated<typeof en> = {
  hospitalDashboard: {
    defaultTitle: 'Console hospitalière',
    search: 'Rechercher',
    noInformationsAvailable: 'Aucune information n’est disponible pour le moment',
    noResultsFound: 'Aucun résultat pour votre recherche',
    verifySearchQuery: 'Vérifiez l’orthographe des mots ou essayez d’autres mots-clés.',
    oneComment: '1 commentaire',
    noteForOnCallList: 'Note pour la liste de garde',
    comment: 'Commentaire',
    commentOnAssignment: 'Commentaire sur l’affectation',
    oneNoteForOnCallList: 'Note pour la console',
  },
};
