/*
 * Supplies the English and French wording for lists of documents, folders and file sizes. Both
 * objects hold one group, `document` in the singular, which `tables` spreads into each language,
 * so keys begin with `document.` and not with the name of the module.
 */
import type { Translated } from './table';

/**
 * `numberOfElements` is chosen by `count`, which also fills its `other` form: 3 reads "3
 * elements", 1 has its digit written out, and 0 reads as nothing. The file sizes are bare units,
 * without a number or a placeholder for one.
 */
export const en = {
  document: {
    documents: 'Documents',
    allDocuments: 'All documents',
    deletedDocuments: 'Deleted documents',
    scheduleGroups: 'Schedule groups',
    associations: 'Associations',
    folders: 'Folders',
    attachments: 'Attachments',
    error: 'Unable to open file',
    errorUnauthorized:
      "An error occured. You don't have permission to access this group's folders. Please contact your administrator.",
    unableToOpenFileTypeOnPhone: 'Unable to open this file type. Please use a specific application to open this file.',
    ok: 'Ok',
    noFile: 'You have no documents',
    noFileInGroup: 'You do not have any documents for this group',
    noFileInFolder: 'There are no documents in this folder',
    numberOfElements: {
      zero: '',
      one: '1 element',
      other: '{{count}} elements',
    },
    fileSizeB: 'b',
    fileSizeKB: 'kb',
    fileSizeMB: 'Mb',
    emptyFolder: 'Empty folder',
    noDocumentToDisplay: 'No document to display',
  },
};

/**
 * The units differ from the English ones, "ko" for "kb", so a size needs its unit from the current
 * language. `{{count}}` must stay as it is for the number to be filled in.
 */
export const fr: Translated<typeof en> = {
  document: {
    documents: 'Documents',
    allDocuments: 'Tous les documents',
    deletedDocuments: 'Documents supprimés',
    scheduleGroups: 'Groupes horaires',
    associations: 'Associations',
    folders: 'Dossiers',
    attachments: 'Pièces jointes',
    error: "Impossible d'ouvrir le fichier",
    errorUnauthorized:
      "Une erreur s'est produite. Vous n'avez pas la permission de voir les dossiers de ce groupe, veuillez vérifier avec votre administrateur.",
    unableToOpenFileTypeOnPhone:
      "Impossible d'ouvrir ce type de fichier. Veuillez utiliser une application pouvant ouvrir ce type de fichier.",
    ok: 'Ok',
    noFile: 'Vous n’avez aucun document',
    noFileInGroup: 'Vous n’avez aucun document pour ce groupe',
    noFileInFolder: 'Ce dossier ne contient aucun document',
    numberOfElements: {
      zero: '',
      one: '1 élément',
      other: '{{count}} éléments',
    },
    fileSizeB: 'o',
    fileSizeKB: 'ko',
    fileSizeMB: 'Mo',
    emptyFolder: 'Dossier vide',
    noDocumentToDisplay: 'Aucun document à afficher',
  },
};
