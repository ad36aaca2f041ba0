/*
 * Shows crew rows as the list, the home screen and the search use them, and member rows below, all
 * from fixed records. The records go to extremes: one crew has long texts, three pictures and a
 * four-digit member count, the other only an id and a title, so a row can be seen with and without
 * its optional fields.
 */
import { CrewListItem } from '@/components/crew/CrewListItem';
import { CrewMemberListItem } from '@/components/crew/CrewMemberListItem';
import { SearchCrewListItem } from '@/components/crew/SearchCrewListItem';
import type { CrewData, CrewMember } from '@/records';
import { Page, Sample } from '../Page';

const photo = (name: string) => ({ url: `/pictures/${name}.JPEG` });

const crew: CrewData = {
  id: 1,
  title: '주말마다 산으로 가는 사람들의 느긋하고 다정한 모임',
  description: '초보도 환영해요. 천천히 걷고, 내려와서 같이 밥을 먹습니다.',
  images: [photo('summit-10'), photo('crew-20'), photo('mountain-30')],
  activity: { id: 1, name: '등산' },
  area: { id: 1, dong: '수유동', address: '서울특별시 강북구 수유동' },
  member_count: 1234,
  is_crew_member: true,
  is_pinned: true,
};
/**
 * The same crew with its picture in `image`. The explicit undefined is needed to drop the `images`
 * that the spread brings along.
 */
const cover = { ...crew, images: undefined, image: photo('summit-10') };

const member: CrewMember = {
  id: 2,
  nickname: '바위타는토끼',
  description: '주말에는 북한산에 있어요. 평일에는 회사에 있고요. 언제든 연락 주세요!',
  area: { dong: '수유동' },
};
/**
 * The second member keeps the area from the spread but has an empty description and no `is_owner`.
 * It needs an id of its own, because the ids are the keys of the rows.
 */
const members = [
  { ...member, is_owner: true },
  { ...member, id: 3, nickname: '이름이아주아주긴산악회회원님', description: '' },
];

export function CrewPage() {
  return (
    <Page>
      {[crew, { id: 2, title: '이름뿐인 크루' }].map((each) => (
        <Sample key={each.id} title="목록" style={{ marginHorizontal: -20 }}>
          <CrewListItem data={each} />
        </Sample>
      ))}
      <Sample title="홈">
        <CrewListItem data={cover} isHome />
      </Sample>
      <Sample title="검색" style={{ marginHorizontal: -20 }}>
        <SearchCrewListItem data={crew} />
        <SearchCrewListItem data={{ id: 2, title: '이름뿐인 크루' }} />
      </Sample>
      <Sample title="멤버" style={{ marginHorizontal: -20 }}>
        {members.map((each) => (
          <CrewMemberListItem key={each.id} data={each} isCrewOwner />
        ))}
      </Sample>
    </Page>
  );
}
