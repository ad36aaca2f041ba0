// On phones the fonts are part of the native projects (app.config.ts).
export {};
