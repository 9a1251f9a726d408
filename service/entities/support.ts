/*
 * Plain data shapes for support tickets with their comments, and for community posts with their
 * authors and an optional file.
 */
import type { Attachment } from './files';
import type { Person } from './people';

/** Ids are texts here. */
export interface Ticket {
  id: string;
  subject: string;
  description: string;
  createdAt: string;
}

export interface TicketComment {
  id: string;
  createdAt: string;
  body: string;
  /**
   * Not the shared `Attachment`: the id is a text here, and the address is called `contentUrl`.
   */
  attachments: { id: string; name: string; contentType: string; size: number; contentUrl: string }[];
  author: { name: string; isUser: boolean };
}

/** Of the community. */
export interface Post {
  id: number;
  title: string;
  description: string;
  excerpt: string;
  language: 'en' | 'fr';
  linkUrl: string;
  liked: boolean;
  publishedAt: string;
  createdAt: string;
  giveCredit: boolean;
  suggestedBy: Person;
  createdBy: Person;
  attachmentWasUploaded: boolean;
  publicAttachment: Attachment | null;
}
