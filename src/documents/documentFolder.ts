import { type Json, recordOf } from '../models/record';

interface DocumentFolderFields {
  id?: number;
  name?: string;
  description?: string;
  type?: string;
  /** How much lies in it; absent when the service doesn't say. */
  elementCount?: number;
}

/** A folder of documents. */
export class DocumentFolder extends recordOf<DocumentFolderFields>({
  id: undefined,
  name: undefined,
  description: undefined,
  type: undefined,
  elementCount: undefined,
}) {
  static parse(json: Json) {
    return new DocumentFolder({ ...json, elementCount: json.size });
  }
}
