import { PostUpload } from './PostUpload';

type FormProps = { isEditFeed: boolean };

const FeedUpload = (props: FormProps) => <PostUpload variant="post" {...props} />;
const FeedActivityRecordUpload = (props: FormProps) => <PostUpload variant="record" {...props} />;

export const ModalFeedUploadScreen = () => <FeedUpload isEditFeed={false} />;
export const ModalFeedEditScreen = () => <FeedUpload isEditFeed />;
export const ModalFeedActivityRecordUploadScreen = () => (
  <FeedActivityRecordUpload isEditFeed={false} />
);
export const ModalFeedActivityRecordEditScreen = () => <FeedActivityRecordUpload isEditFeed />;
