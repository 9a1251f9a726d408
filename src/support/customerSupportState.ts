import { createReducer } from '@reduxjs/toolkit';
import type { CustomerRequest } from './customerRequest';
import type { CustomerSupportAttachment } from './customerSupportAttachment';
import type { CustomerSupportComment } from './customerSupportComment';

export interface CustomerSupportState {
  /** The files uploaded for the request or answer being written. */
  attachmentsToAdd: CustomerSupportAttachment[];
  /** The answer being written. */
  currentComment: string;
  /** The exchange about the open request, the oldest message first. */
  comments: CustomerSupportComment[];
  fetching: boolean;
  /** The support service refused or failed last time. */
  hasError: boolean;
  requests: CustomerRequest[];
  /** The request being written; both are absent until its form was opened. */
  subject?: string;
  description?: string;
}

export const defaultCustomerSupportState: CustomerSupportState = {
  attachmentsToAdd: [],
  currentComment: '',
  comments: [],
  fetching: false,
  hasError: false,
  requests: [],
  subject: undefined,
  description: undefined,
};

export const customerSupportReducer = createReducer(defaultCustomerSupportState, () => {});
