/** A piece of HTML: a text, or an element with what stands in it. */
export type HtmlNode = string | HtmlElement;
export interface HtmlElement {
  tag: string;
  /** Only of links, and only an address that is safe to open. */
  href?: string;
  children: HtmlNode[];
}

// Comments and what is never shown; an opening or closing tag; a text.
const pieces =
  /<!--[\s\S]*?-->|<(script|style|head|title)\b[\s\S]*?<\/\1\s*>|<(\/?)([a-z][a-z0-9]*)\b((?:"[^"]*"|'[^']*'|[^'">])*)>|[^<]+|</gi;

const withoutContent = new Set(['br', 'hr', 'img', 'input', 'meta', 'link', 'wbr']);

const entities: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', apos: "'", nbsp: '\u00a0' };

const decode = (text: string) =>
  text.replace(/&(?:#(\d{1,7})|#x([\da-f]{1,6})|([a-z]+));/gi, (entity, decimal, hex, name) => {
    if (name) return entities[name.toLowerCase()] ?? entity;
    const code = decimal ? Number(decimal) : Number.parseInt(hex, 16);
    return code <= 0x10ffff ? String.fromCodePoint(code) : entity;
  });

/** The address of a link, unless opening it would do something else than lead to a page, a phone or a mail. */
function hrefIn(attributes: string) {
  const [, double, single, bare] = /\bhref\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"'>]+))/i.exec(attributes) ?? [];
  const href = decode(double ?? single ?? bare ?? '').trim();
  return /^(https?|mailto|tel):/i.test(href) ? href : undefined;
}

/** Reads HTML that came from elsewhere: it keeps texts, elements and the addresses of links, and drops the rest. */
export function parseHtml(html: string): HtmlNode[] {
  const root: HtmlElement = { tag: '', children: [] };
  const open = [root];
  for (const [text, hidden, closing, name, attributes = ''] of html.matchAll(pieces)) {
    const parent = open.at(-1) ?? root;
    if (hidden || text.startsWith('<!--')) continue;
    if (!name) {
      parent.children.push(decode(text));
      continue;
    }
    const tag = name.toLowerCase();
    if (closing) {
      const start = open.findLastIndex((element) => element.tag === tag);
      if (start > 0) open.length = start;
      continue;
    }
    const element: HtmlElement = { tag, href: tag === 'a' ? hrefIn(attributes) : undefined, children: [] };
    parent.children.push(element);
    if (!withoutContent.has(tag)) open.push(element);
  }
  return root.children;
}
