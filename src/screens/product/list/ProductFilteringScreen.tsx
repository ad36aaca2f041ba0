import { Product } from './Product';

/** Products for a filter that another screen has chosen. */
export const ProductFilteringScreen = () => <Product type="detail" />;
