/*
 * Lists the documents that the asker may read, at the top, inside a folder or among the deleted,
 * and leaves the shaping to listDocuments.
 */
import { unauthorized } from '../frame/failure';
import type { Requests, ServiceRequest } from '../frame/request';
import { type Documents, listDocuments, mayReadDocument } from './documents';

/** Radiology keeps its folders to itself, though its members find them among all their documents. */
const closedGroupId = 14;

/**
 * Without parentId only top documents match, since theirs is undefined too.
 */
function read(request: ServiceRequest, parentId?: number): Documents {
  const { store, me } = request;
  // Zero or text that is no number becomes undefined, which means no narrowing by group.
  const groupId = Number(request.text('groupId')) || undefined;
  // The closed group is refused before membership is looked at, so its members are turned away as
  // well.
  if (groupId && (groupId === closedGroupId || !store.group(groupId).memberIds.has(me.id))) throw unauthorized();
  const documents = store.documents.filter(
    (document) =>
      !document.isDeleted &&
      document.parentId === parentId &&
      (!groupId || document.groupId === groupId) &&
      mayReadDocument(store, me.id, document),
  );
  return listDocuments(store, documents);
}

/**
 * Deleted documents come as one flat list, whatever folder held them.
 */
export const documentsRequests: Requests = {
  'GET api/v2/accounts/{me}/documents': (request): Documents => read(request),

  'GET api/v2/accounts/{me}/documents/deleted': ({ store, me }): Documents =>
    listDocuments(
      store,
      store.documents.filter((document) => document.isDeleted && mayReadDocument(store, me.id, document)),
    ),

  'GET api/v2/accounts/{me}/documents/{folder}': (request): Documents => read(request, request.id('folder')),
};
