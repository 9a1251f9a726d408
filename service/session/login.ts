/*
 * Serves the login page, its two fonts and the login itself. The page is a template that is filled
 * for each request with the texts of one language and with data for its script. The hashes in its
 * security policy are taken from the filled page, so the filling has to come first. A successful
 * login starts a session and answers with the first token.
 */
import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fullName } from '../contacts/people';
import { notFound, unauthorized } from '../frame/failure';
import { Content, type Requests, type ServiceRequest } from '../frame/request';
import type { Store } from '../store';
import { accountsToShow, usualPassword } from '../world/logins';
import { documents } from './legal';
import { accountWith, startSession } from './sessions';

/**
 * The placeholders of the template are looked up here by name, and one without an entry is filled
 * with nothing. A new key is therefore needed in both languages.
 */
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
    visit: 'Just looking? Come in as',
    terms: documents.terms.en[0],
    privacy: documents.privacy.en[0],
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
    visit: 'Juste pour essayer? Entrez comme',
    terms: documents.terms.fr[0],
    privacy: documents.privacy.fr[0],
  },
};

/**
 * Read once, when the module loads: a changed template shows only after a restart, and a missing
 * one keeps the module from loading.
 */
const template = readFileSync(join(__dirname, 'login.html'), 'utf8');

/** The application's own typeface. */
const faces = new Map([
  ['regular', require.resolve('@expo-google-fonts/roboto/400Regular/Roboto_400Regular.ttf')],
  ['medium', require.resolve('@expo-google-fonts/roboto/500Medium/Roboto_500Medium.ttf')],
]);

/**
 * Turns the five signs that matter in markup into numeric references: a"b becomes a&#34;b. Even
 * JSON can then stand inside a quoted attribute, and the browser hands the original text back.
 */
const escaped = (text: string) => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** With a password of its own the hospital is open to those who know it. */
const visitors = (store: Store, language: 'en' | 'fr') =>
  accountsToShow.flatMap(({ email, [language]: role }) => {
    // An address without an account, or one with another password, yields an empty list, which
    // flatMap drops.
    const account = accountWith(store, email);
    return account?.password === usualPassword ? [{ email, name: fullName(account), role }] : [];
  });

function loginPage(request: ServiceRequest): Content {
  const language = request.word('language') === 'fr' ? 'fr' : 'en';
  // Only the application may frame the page and is given the token.
  const { application } = request.store.host;
  // With no separate application the value is undefined, and JSON.stringify leaves the key out.
  const page = { texts: texts[language], application, visitors: visitors(request.store, language), usualPassword };
  const words: Record<string, string> = { ...texts[language], language, page: JSON.stringify(page) };
  // The placeholders are filled in a single pass, so braces inside an inserted value are not
  // filled in turn.
  const html = template
    .replace('lang="en"', `lang="${language}"`)
    .replace(/\{\{(\w+)\}\}/g, (_placeholder, name: string) => escaped(words[name] ?? ''));
  // The browser hashes the exact text between the tags, spaces included. The start is found by the
  // bare tag: "<script>" has 6 + 2 = 8 characters. An attribute on the tag would make the search
  // miss, and the browser would then block the content.
  const hash = (tag: string) => {
    const content = html.slice(html.indexOf(`<${tag}>`) + tag.length + 2, html.indexOf(`</${tag}>`));
    return `'sha256-${createHash('sha256').update(content).digest('base64')}'`;
  };
  // A stored copy could offer visitors from before a reset, hence no-store.
  return new Content('text/html; charset=utf-8', html, {
    'Cache-Control': 'no-store',
    // Nothing but the page's own script runs, and it can talk to this service alone.
    'Content-Security-Policy': [
      "default-src 'none'",
      `script-src ${hash('script')}`,
      `style-src ${hash('style')}`,
      "connect-src 'self'",
      "font-src 'self'",
      "base-uri 'none'",
      "form-action 'none'",
      `frame-ancestors ${application ?? "'self'"}`,
    ].join('; '),
  });
}

export const loginRequests: Requests = {
  'GET {language}?mobile=true': loginPage,

  'GET fonts/{face}': (request): Content => {
    const face = faces.get(request.word('face'));
    if (!face) throw notFound();
    // Clients may keep a font for 86400 seconds, which is one day.
    return new Content('font/ttf', readFileSync(face), { 'Cache-Control': 'public, max-age=86400' });
  },

  'POST login': (request): { domainType: 'localhost'; token: string } => {
    const { email, password } = request.body({ email: '', password: '' });
    const { store } = request;
    const account = accountWith(store, email);
    // An unknown address and a wrong password get the same answer, so it doesn't tell which
    // addresses exist. The case of the address is ignored, that of the password counts.
    if (!account || account.password !== password) throw unauthorized();
    return { domainType: 'localhost', token: startSession(store, account.id) };
  },
};
