import type { ProductSeller } from '@/records';

// A seller's business level: -1 or missing is a private person, 0 an applicant, from 1 on a
// verified business.

type Seller = Pick<ProductSeller, 'vendor'> | undefined;

const levelOf = (seller: Seller) => seller?.vendor?.level ?? -1;

/** Business listings have a stock and no chat. */
export const isVendor = (seller: Seller) => levelOf(seller) > -1;

/** Verified businesses have a badge and their own upload form. */
export const isVerifiedVendor = (seller: Seller) => levelOf(seller) > 0;
