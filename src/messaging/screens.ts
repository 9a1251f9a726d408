// What is opened later, in one piece: it is loaded with the first of them.
export {};
