const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// Modules run when something of theirs is first used. The first screen needs a third of them.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

// With this the error reporter records web pages, which phones don't show.
config.resolver.resolveRequest = (context, name, platform) =>
  name.startsWith('@sentry-internal/replay') ? { type: 'empty' } : context.resolveRequest(context, name, platform);

// The settings of a build are written into its modules: those of a build with others must not be taken again.
config.cacheVersion = JSON.stringify(Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_')));

module.exports = config;
