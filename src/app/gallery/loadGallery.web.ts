export const loadGallery = () => (require('./Gallery') as typeof import('./Gallery')).Gallery;
