import { Community } from './Community';

/** Posts and crews for a filter that another screen has chosen. */
export const CommunityFilteringScreen = () => <Community type="detail" />;
export const FeedFilteringScreen = CommunityFilteringScreen;
