// Android shows files by itself: there the viewer's file provider would only take the address of the web view's.
module.exports = { dependencies: { '@react-native-documents/viewer': { platforms: { android: null } } } };
