interface SupportUser {
  email?: string;
  name: string;
}

/** The service that keeps the support tickets. It learns who asks when it is first asked for something. */
export const ZendeskAPI = {
  user: undefined as SupportUser | undefined,

  authentifyUser(email: string | undefined, name: string) {
    ZendeskAPI.user = { email, name };
  },

  clearUser() {
    ZendeskAPI.user = undefined;
  },
};
