import { decodeEntities } from './entities';

/** A piece of HTML: a text, or an element with what stands in it. */
export type HtmlNode = string | HtmlElement;
export interface HtmlElement {
  tag: string;
  /** Only of links, and only an address that is safe to open. */
  href?: string;
  children: HtmlNode[];
}

// What comes from elsewhere may be made to take forever. So nothing is searched for twice, and a tag ends before the next.

const hidden = /<!--|<(script|style|head|title)\b/gi;
const endOf = (name?: string) => (name ? new RegExp(`</${name}\\s*>`, 'gi') : /-->/g);

/** Without comments and without the elements that are never shown. One that doesn't end hides nothing. */
function withoutHidden(html: string) {
  const ends = new Map<string, RegExp | undefined>();
  let shown = '';
  let from = 0;
  for (const { 0: start, 1: name, index } of html.matchAll(hidden)) {
    const kind = start.toLowerCase();
    const end = ends.has(kind) ? ends.get(kind) : endOf(name);
    if (index < from || !end) continue;
    end.lastIndex = index;
    const isEnded = end.test(html);
    ends.set(kind, isEnded ? end : undefined);
    if (!isEnded) continue;
    shown += html.slice(from, index);
    from = end.lastIndex;
  }
  return shown + html.slice(from);
}

/** An opening or closing tag; a text; a "<" that begins no tag. */
export const htmlPieces = /<(\/?)([a-z][a-z0-9]*)\b((?:"[^"]*"|'[^']*'|[^'"<>])*)>|[^<]+|</gi;

export const withoutContent = new Set(['br', 'hr', 'img', 'input', 'meta', 'link', 'wbr']);

/** The address of a link, unless opening it would do something else than lead to a page, a phone or a mail. */
function hrefIn(attributes: string) {
  const [, double, single, bare] = /\bhref\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"'>]+))/i.exec(attributes) ?? [];
  const href = decodeEntities(double ?? single ?? bare ?? '').trim();
  return /^(https?|mailto|tel):/i.test(href) ? href : undefined;
}

/** Elements within elements are drawn within each other. What lies deeper is text of the last one. */
const DEEPEST = 50;

/** Reads HTML that came from elsewhere: it keeps texts, elements and the addresses of links, and drops the rest. */
export function parseHtml(html: string): HtmlNode[] {
  const root: HtmlElement = { tag: '', children: [] };
  const open = [root];
  let tooDeep = 0;
  for (const [text, closing, name, attributes = ''] of withoutHidden(html).matchAll(htmlPieces)) {
    const { children } = open.at(-1) ?? root;
    if (!name) {
      const before = typeof children.at(-1) === 'string' ? children.pop() : '';
      children.push(before + decodeEntities(text));
      continue;
    }
    const tag = name.toLowerCase();
    if (closing && tooDeep > 0) tooDeep--;
    else if (closing) {
      const start = open.findLastIndex((element) => element.tag === tag);
      if (start > 0) open.length = start;
    } else {
      const element: HtmlElement = { tag, href: tag === 'a' ? hrefIn(attributes) : undefined, children: [] };
      children.push(element);
      if (withoutContent.has(tag)) continue;
      if (open.length > DEEPEST) tooDeep++;
      else open.push(element);
    }
  }
  return root.children;
}
