import { settings } from '../settings';

/** The deployments of the service that have a fixed name; staging deployments are named by a label holding "stg". */
export enum domainType {
  PROD = 'production',
  DEMO = 'demo',
  LOCALHOST = 'localhost',
  SERVICES = 'services',
  STG = 'stg',
}

const { loginHost } = settings;
/** The server of the login page. */
export const loginServer = loginHost.includes('://') ? loginHost : `https://login.${loginHost}`;

interface Addresses {
  rest?: string;
  sockets?: string;
}

let current: Addresses = {};

function addressesOf(deployment: string): Addresses {
  // The name comes from outside and becomes part of a host.
  if (!/^[A-Za-z0-9.-]+$/.test(deployment)) return {};
  const domain = settings.serviceDomain;
  if (deployment.includes(domainType.STG)) {
    return { rest: `https://${deployment}.stg.${domain}`, sockets: `https://push.${deployment}.stg.${domain}` };
  }
  switch (deployment) {
    case domainType.SERVICES:
      return { rest: `https://services.stg.${domain}`, sockets: `http://push.services.stg.${domain}` };
    case domainType.LOCALHOST:
      return { rest: settings.localService, sockets: settings.localSockets };
    case domainType.DEMO:
      return { rest: `https://demo.stg.${domain}`, sockets: `http://demo.${domain}:3000` };
    case domainType.PROD:
      return { rest: `https://api.${domain}`, sockets: `https://push.${domain}` };
    default:
      return {};
  }
}

/** Points every later request and the socket service at a deployment; at nothing when its name is unknown. */
export function setupApiAndWebSocketUrl(deployment: string) {
  current = addressesOf(deployment);
}

export const getRestBaseUrl = () => current.rest;
export const getSocketBaseUrl = () => current.sockets;
