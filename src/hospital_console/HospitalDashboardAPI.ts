import { Client } from '../main/rest/client';
import type { Group } from '../models/group';
import { type Json, parseList } from '../models/record';
import { ConsoleLayoutRow, HospitalDashboardSeparator } from './consoleLayoutRow';
import type { HospitalDashboard } from './hospitalDashboard';

interface RowsParams {
  hospitalId?: number;
  layoutId?: number;
  startTime: string;
  endTime: string;
  page: number;
  search: string | false;
  perPage?: number;
}

/** What is asked of the service about the on-call lists of hospitals. */
export const HospitalDashboardAPI = {
  fetchLayouts: (token: string, { id }: HospitalDashboard) =>
    new Client({ endpoint: `api/v2/hospitals/${id}/layouts`, token }).get(),

  async fetchConsoleLayoutRows(token: string, params: RowsParams, consoleGroup: Group) {
    const { hospitalId, layoutId, startTime, endTime, page, search, perPage = 150 } = params;
    const { body, headers } = await new Client({
      endpoint: `api/v2.1/hospitals/${hospitalId}/dashboards/console_layout_rows`,
      token,
      queryParams: { hospitalId, layoutId, startTime, endTime, page, search, perPage },
      includeHeaders: true,
    }).get();
    return {
      ...HospitalDashboardAPI.parseConsoleLayoutRows(body, consoleGroup),
      totalPagesCount: Number(headers.get('x-total-pages')),
      totalCount: Number(headers.get('x-total-count')),
    };
  },

  parseConsoleLayoutRows(items: Json, consoleGroup: Group) {
    const parsed = parseList(items, (item) =>
      'group' in item ? ConsoleLayoutRow.parse(item, consoleGroup) : HospitalDashboardSeparator.parse(item),
    );
    return {
      consoleLayoutRows: parsed.filter((item) => item instanceof ConsoleLayoutRow),
      separators: parsed.filter((item) => item instanceof HospitalDashboardSeparator),
    };
  },

  fetchRequirement: (token: string, requirementId?: number, hospitalId?: number, rowId?: number) =>
    new Client({
      endpoint: `api/v2/requirements/${requirementId}`,
      token,
      queryParams: { hospital_id: hospitalId, row_id: rowId },
    }).get(),
};
