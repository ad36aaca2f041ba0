import { Community } from './Community';

/** The community's tab. */
export const CommunityScreen = () => <Community type="tab" />;
