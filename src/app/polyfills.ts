// Phones need no polyfills; browsers get theirs from the `.web` twin.
export {};
