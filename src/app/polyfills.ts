// Phones have all that the app needs; the browser's gaps are filled in the `.web` twin.
export {};
