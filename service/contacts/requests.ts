import type { Contact } from '../entities/people';
import type { Requests } from '../frame/request';
import { contact } from './people';

export const contactsRequests: Requests = {
  'GET api/v2/contacts/{contact}': (request): Contact => contact(request, request.store.account(request.id('contact'))),
};
