/** The files of both icon fonts, by the family name under which their glyphs are drawn. */
export const iconFaces = {
  tolvix: require('./tolvix.ttf'),
  quarrin: require('./quarrin.ttf'),
};
