import { type HtmlNode, parseHtml } from '../../main/components/text/html';

const textIn = (nodes: HtmlNode[]): string =>
  nodes.map((node) => (typeof node === 'string' ? node : `${textIn(node.children)} `)).join('');

/** Received HTML as one line, for where only its beginning is shown: no more of it is read than that takes. */
export const plainText = (html = '', length = 200) =>
  textIn(parseHtml(html.slice(0, length * 5)))
    .replace(/\s+/g, ' ')
    .trim()
    .slice(0, length);
