import { type HtmlNode, parseHtml } from '../../main/components/text/html';

const textIn = (nodes: HtmlNode[]): string =>
  nodes.map((node) => (typeof node === 'string' ? node : `${textIn(node.children)} `)).join('');

/**
 * The beginning of a typed text, for where only one line is shown, which a phone ends at the first break. No more of it is
 * read than that takes.
 */
export const oneLine = (text = '', length = 200) =>
  text
    .slice(0, length * 5)
    .replace(/\s+/g, ' ')
    .trim()
    .slice(0, length);

/** The same of received HTML. */
export const plainText = (html = '', length = 200) => oneLine(textIn(parseHtml(html.slice(0, length * 5))), length);
