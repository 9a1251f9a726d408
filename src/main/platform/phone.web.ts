// A library that reads more out of a browser would make the first script 1% heavier.
export const manufacturer = null;
export const modelName = null;
export const osName = navigator.platform;
export const osVersion = null;
