import { memo } from 'react';
import { MAX_LENGTH_INPUT_PRODUCT_DESCRIPTION } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { TextArea } from '@/ui/form/TextArea';
import type { ChangeForm } from './postForm';

type ContentSectionProps = { content: string; placeholder: string; change: ChangeForm };

/** The post's text. */
export const ContentSection = memo(function ContentSection({
  content,
  placeholder,
  change,
}: ContentSectionProps) {
  return (
    <TextArea
      label={strings.feed_content}
      placeholder={placeholder}
      maxLength={MAX_LENGTH_INPUT_PRODUCT_DESCRIPTION}
      value={content}
      onChange={(text) => change({ content: text })}
      style={{ marginHorizontal: 20, marginBottom: 20 }}
    />
  );
});
