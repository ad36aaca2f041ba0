/*
 * Renders the shared product form with its edit mode on.
 */
import { ProductUpload } from './ProductUpload';

export const ModalProductEditScreen = () => <ProductUpload isEditProduct />;
