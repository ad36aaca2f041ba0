import { Product } from './Product';

/** The store's tab. */
export const ProductScreen = () => <Product type="tab" />;
