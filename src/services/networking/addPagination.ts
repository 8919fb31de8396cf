import type {AxiosResponse} from 'axios';

import type {PaginationData} from '@/services/records';
import {dropNulls} from '@/utils/dropNulls';

import {isRecord} from './isRecord';

function getPagination({headers}: AxiosResponse): PaginationData {
  const headerValues = {
    page: headers['pagination-page'],
    count: headers['pagination-count'],
    totalPages: headers['pagination-totalpages'],
  };
  return {
    hasMoreResults: headers['pagination-hasmoreresults'] === 'true',
    ...Object.fromEntries(Object.entries(headerValues).filter(([, value]) => value)),
  };
}

/** Adds `_metaData` to the response body. Arrays are wrapped as `{data: array, _metaData}`. */
export function addPagination(response: AxiosResponse) {
  const data = dropNulls(response.data);
  const body = Array.isArray(data) ? {data} : data;
  return isRecord(body) ? {...body, _metaData: getPagination(response)} : body;
}
