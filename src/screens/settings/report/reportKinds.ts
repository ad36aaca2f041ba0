import { postUsersReportGoods, postUsersReportMessage, postUsersReportUsers } from '@/api/accounts';
import { postBoardsBoardidCommentsCommentidReport, postBoardsBoardidReport } from '@/api/boards';
import {
  postCrewsCrewidBoardsBoardidCommentsCommentidReport,
  postCrewsCrewidBoardsBoardidReport,
} from '@/api/crews';
import type { RootParams, SCREEN_REPORT } from '@/foundation/routes';
import type { StringKey } from '@/foundation/strings';
import type { Send } from '@/stores/requests';

type Report = RootParams[typeof SCREEN_REPORT];
type ReportType = NonNullable<Report['reportType']>;

type ReportKind = {
  title: StringKey;
  question: StringKey;
  reasons:
    | 'reportProductReasonList'
    | 'reportUserReasonList'
    | 'reportFeedReasonList'
    | 'reportFeedCommentReasonList';
  send: (report: Report, reasonId: number) => Send<unknown>;
};

const post = {
  title: 'report_post',
  question: 'report_post_reason',
  reasons: 'reportFeedReasonList',
} as const;
const comment = {
  title: 'report_comment',
  question: 'report_comment_reason',
  reasons: 'reportFeedCommentReasonList',
} as const;

/** For paths: the service responds to -1 with "not found". */
const idOf = (record?: { id?: number }) => record?.id ?? -1;

/** The kinds of reports, each with its texts, reasons and endpoint. */
export const reportKinds: Record<ReportType, ReportKind> = {
  product: {
    ...post,
    reasons: 'reportProductReasonList',
    send: (report, template_id) => (config) =>
      postUsersReportGoods({ target_goods_id: report.reportProductData?.id, template_id }, config),
  },
  user: {
    title: 'report_account',
    question: 'report_account_reason',
    reasons: 'reportUserReasonList',
    send: (report, template_id) => (config) =>
      postUsersReportUsers({ target_user_id: report.reportUserData?.id, template_id }, config),
  },
  message: {
    title: 'report_message',
    question: 'report_message_reason',
    reasons: 'reportUserReasonList',
    send: (report, template_id) => (config) =>
      postUsersReportMessage({ message_id: report.reportMessageData?.id, template_id }, config),
  },
  feed: {
    ...post,
    send: (report, report_template_id) => (config) =>
      postBoardsBoardidReport(idOf(report.reportFeedData), { report_template_id }, config),
  },
  feedComment: {
    ...comment,
    send: (report, report_template_id) => (config) =>
      postBoardsBoardidCommentsCommentidReport(
        idOf(report.reportFeedData),
        idOf(report.reportFeedCommentData),
        { report_template_id },
        config,
      ),
  },
  crewFeed: {
    ...post,
    send: (report, report_template_id) => (config) =>
      postCrewsCrewidBoardsBoardidReport(
        idOf(report.reportCrewData),
        idOf(report.reportCrewFeedData),
        { report_template_id },
        config,
      ),
  },
  crewFeedComment: {
    ...comment,
    send: (report, report_template_id) => (config) =>
      postCrewsCrewidBoardsBoardidCommentsCommentidReport(
        idOf(report.reportCrewData),
        idOf(report.reportCrewFeedData),
        idOf(report.reportCrewFeedCommentData),
        { report_template_id },
        config,
      ),
  },
};
