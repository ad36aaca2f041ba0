import { CustomText } from '@/components/CustomText';
import { Page, Sample } from '../Page';

const long =
  '가볍고 따뜻한 4인용 거실형 텐트, 지난가을 설악산에서 두 번 쓰고 깨끗하게 말려 보관했어요.';

export function TextPage() {
  return (
    <Page>
      <Sample title="보통, 중간, 굵게">
        <CustomText style={{ fontSize: 20 }}>산에서 만나요 123</CustomText>
        <CustomText style={{ fontSize: 20 }} fontWeight="medium">
          산에서 만나요 123
        </CustomText>
        <CustomText style={{ fontSize: 20 }} fontWeight="bold">
          산에서 만나요 123
        </CustomText>
      </Sample>
      <Sample title="긴 글은 줄을 바꿔요">
        <CustomText style={{ fontSize: 14, lineHeight: 20 }}>{long}</CustomText>
      </Sample>
      <Sample title="한 줄로 줄인 긴 글">
        <CustomText style={{ fontSize: 14 }} props={{ numberOfLines: 1 }}>
          {long}
        </CustomText>
      </Sample>
    </Page>
  );
}
