import type { ProductSeller } from '@/records';

// A seller's level as a business. -1, or none, is a private person; 0 an applicant.

type Seller = Pick<ProductSeller, 'vendor'> | undefined;

const levelOf = (seller: Seller) => seller?.vendor?.level ?? -1;

/** Sells as a business does: by stock, without a chat. */
export const isVendor = (seller: Seller) => levelOf(seller) > -1;

/** Has the badge, and the form of a business. */
export const isVerifiedVendor = (seller: Seller) => levelOf(seller) > 0;
