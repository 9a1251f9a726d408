export { manufacturer, modelName, osName, osVersion } from 'expo-device';
