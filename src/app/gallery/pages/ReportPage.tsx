/*
 * Offers entry points to the report screen. One page puts sample reasons in the store and pushes
 * the report route for two kinds of comment; the other renders the report screen directly.
 */
import { useState } from 'react';
import { SCREEN_REPORT } from '@/foundation/routes';
import { push } from '@/navigation/moves';
import { ReportScreen } from '@/screens/settings/report/ReportScreen';
import { initializeStore } from '@/stores/root';
import { Action, Page } from '../Page';
import { useAsPushed } from '../useAsPushed';

const writer = { reportUserData: { id: 2, nickname: '바위타는토끼' } };

/**
 * Replaces only the comment reasons and passes the other DataStore fields along. Ids count from 1.
 */
function fillReasons(): void {
  const { DataStore } = initializeStore();
  const texts = ['욕설이나 비방이 있어요', '도배 댓글이에요'];
  initializeStore({
    DataStore: {
      ...DataStore,
      reportFeedCommentReasonList: texts.map((content, index) => ({ id: index + 1, content })),
    },
  });
}

/** Reports of comments. No screen leads there yet. */
export function CommentReportPage() {
  // Used as a lazy initializer, so the reasons are in place during the first render, before a
  // button can be pressed; an effect would run after it.
  useState(fillReasons);
  return (
    <Page>
      <Action
        title="커뮤니티 댓글 신고"
        onPress={() => push(SCREEN_REPORT, { ...writer, reportType: 'feedComment' })}
      />
      <Action
        title="크루 댓글 신고"
        onPress={() => push(SCREEN_REPORT, { ...writer, reportType: 'crewFeedComment' })}
      />
    </Page>
  );
}

export function ReportPage() {
  useAsPushed();
  return <ReportScreen />;
}
