import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { unauthorized } from '../frame/failure';
import { Content, type Requests, type ServiceRequest } from '../frame/request';
import { startSession } from './sessions';

const texts = {
  en: {
    title: 'Log in',
    tagline: 'Your hospital, in your pocket',
    email: 'E-mail address',
    password: 'Password',
    show: 'Show',
    hide: 'Hide',
    submit: 'Log in',
    busy: 'Logging in…',
    incomplete: 'Enter your e-mail address and your password.',
    wrong: 'The e-mail address or the password is wrong.',
    failed: 'You could not be logged in. Please try again.',
  },
  fr: {
    title: 'Connexion',
    tagline: 'Votre hôpital, dans votre poche',
    email: 'Adresse courriel',
    password: 'Mot de passe',
    show: 'Afficher',
    hide: 'Masquer',
    submit: 'Se connecter',
    busy: 'Connexion en cours…',
    incomplete: 'Entrez votre adresse courriel et votre mot de passe.',
    wrong: "L'adresse courriel ou le mot de passe est incorrect.",
    failed: 'La connexion a échoué. Veuillez réessayer.',
  },
};

const template = readFileSync(join(__dirname, 'login.html'), 'utf8');

const escaped = (text: string) => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

function loginPage(request: ServiceRequest): Content {
  const language = request.word('language') === 'fr' ? 'fr' : 'en';
  // Only the application may frame the page and is given the token.
  const { application } = request.store.host;
  const words: Record<string, string> = {
    ...texts[language],
    texts: JSON.stringify({ ...texts[language], application }),
  };
  const page = template
    .replace('lang="en"', `lang="${language}"`)
    .replace(/\{\{(\w+)\}\}/g, (_placeholder, name: string) => escaped(words[name] ?? ''));
  const hash = (tag: string) => {
    const content = page.slice(page.indexOf(`<${tag}>`) + tag.length + 2, page.indexOf(`</${tag}>`));
    return `'sha256-${createHash('sha256').update(content).digest('base64')}'`;
  };
  return new Content('text/html; charset=utf-8', page, {
    'Cache-Control': 'no-store',
    // Nothing but the page's own script runs, and it can talk to this service alone.
    'Content-Security-Policy': [
      "default-src 'none'",
      `script-src ${hash('script')}`,
      `style-src ${hash('style')}`,
      "connect-src 'self'",
      "base-uri 'none'",
      "form-action 'none'",
      `frame-ancestors ${application ?? "'self'"}`,
    ].join('; '),
  });
}

export const loginRequests: Requests = {
  'GET {language}?mobile=true': loginPage,

  'POST login': (request): { domainType: 'localhost'; token: string } => {
    const { email, password } = request.body<{ email: string; password: string }>();
    const { store } = request;
    const account = [...store.accounts.values()].find((candidate) => candidate.email === email?.toLowerCase());
    if (!account || account.password !== password) throw unauthorized();
    return { domainType: 'localhost', token: startSession(store, account.id) };
  },
};
