import { LargeTitle, type LargeTitleProps } from './LargeTitle';
import { ScrolledPage, type ScrolledPageProps } from './ScrolledPage';

type TitledPageProps = Omit<ScrolledPageProps, 'heading'> & LargeTitleProps;

/**
 * A page with a large title above its content. When that is scrolled away, the header shows the
 * title.
 */
export const TitledPage = ({ title, count, action, ...page }: TitledPageProps) => (
  <ScrolledPage
    {...page}
    title={title}
    heading={<LargeTitle title={title} count={count} action={action} />}
  />
);
