/*
 * Renders the shared product form with its edit mode off.
 */
import { ProductUpload } from './ProductUpload';

export const ModalProductUploadScreen = () => <ProductUpload isEditProduct={false} />;
