import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { openAddress } from '../../platform/openAddress';
import { Colors, Fonts } from '../../theme';
import { type HtmlNode, parseHtml } from './html';

interface Props {
  html: string;
  /** By the name of the HTML tag. */
  styles?: Record<string, StyleProp<TextStyle>>;
  numberOfLines?: number;
  /** Of the whole text. */
  style?: StyleProp<TextStyle>;
}

const blocks = new Set([
  'p',
  'div',
  'ul',
  'ol',
  'li',
  'blockquote',
  'pre',
  'table',
  'tr',
  'h1',
  'h2',
  'h3',
  'h4',
  'h5',
]);

/** "5" and "0 mg" beside each other must not read "50 mg". At the beginning of a row it is left out, like other blanks. */
const BETWEEN_CELLS = '\u2003';

/** Draws simple HTML as one text: paragraphs, lists, emphasis and links. */
export function HtmlView({ html, styles, numberOfLines, style }: Props) {
  return (
    <Text numberOfLines={numberOfLines} style={[Fonts.small(), style]}>
      {draw(parseHtml(html), { ...tagStyles, ...styles })}
    </Text>
  );
}

function draw(nodes: HtmlNode[], styles: NonNullable<Props['styles']>) {
  let started = false;
  /** Line breaks to write before the next text: none stand at the beginning and at the end. */
  let breaks = 0;

  const text = (content: string) => {
    // What only lays out the source between two paragraphs.
    if (breaks > 0 && /^\s*$/.test(content)) return '';
    const before = started ? '\n'.repeat(breaks) : '';
    started = true;
    breaks = 0;
    return before + content;
  };
  const atLeast = (count: number) => {
    breaks = Math.max(breaks, count);
  };

  const element = (node: HtmlNode, key: number): ReactNode => {
    if (typeof node === 'string') return text(node);
    const { tag, href, children } = node;
    if (tag === 'br') {
      breaks++;
      return null;
    }
    const distance = tag === 'p' ? 2 : blocks.has(tag) ? 1 : 0;
    atLeast(distance);
    if (children.length === 0) return null;
    const isCell = tag === 'td' || tag === 'th';
    const content = [tag === 'li' && text('• '), isCell && text(BETWEEN_CELLS), ...children.map(element)];
    atLeast(distance);
    // Each text within a text costs: most elements only keep their distance.
    if (!href && !styles[tag]) return content;
    return (
      <Text key={key} style={styles[tag]} {...(href && { role: 'link', onPress: () => openAddress(href) })}>
        {content}
      </Text>
    );
  };
  return nodes.map(element);
}

const bold = { fontFamily: Fonts.type.bold };
const italic = { fontFamily: Fonts.type.italic };
const { a, u, s } = StyleSheet.create({
  a: { color: Colors.linkBlue, textDecorationLine: 'underline' },
  u: { textDecorationLine: 'underline' },
  s: { textDecorationLine: 'line-through' },
});
const tagStyles: Record<string, StyleProp<TextStyle>> = { a, u, s, b: bold, strong: bold, i: italic, em: italic };
