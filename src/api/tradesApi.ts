import type {
  IncomingTradesAnswer,
  TradeMadeAnswer,
  TradeOfferAnswer,
  TradeRequest,
  TradeShelfAnswer,
  TradeShelveAnswer,
  TradeShelveRequest,
  TradesScreenAnswer,
  TradeTakeAllAnswer,
  TradeTakeAnswer,
} from '@/contract/trades';
import { apiPath, apiQuery } from './apiPath';
import { get, post } from './verbs';

export const tradesApi = {
  getTrades: () => get<TradesScreenAnswer>('/v1/me/trades'),
  getTradeOffer: async (cardId: string, partnerSampleId?: string | null) =>
    get<TradeOfferAnswer>(apiPath`/v1/me/trades/stacks/${cardId}` + apiQuery({ partnerSampleId })),
  makeTrade: (request: TradeRequest) => post<TradeMadeAnswer>('/v1/me/trades', request),
  getIncomingTrades: () => get<IncomingTradesAnswer>('/v1/me/trades/incoming'),
  markTradeSeen: async (tradeId: string) => post(apiPath`/v1/me/trades/${tradeId}/seen`),

  getTradeShelf: () => get<TradeShelfAnswer>('/v1/me/trades/shelf'),
  shelveTradeSample: (request: TradeShelveRequest) =>
    post<TradeShelveAnswer>('/v1/me/trades/shelf', request),
  takeTradeSample: async (sampleId: string) =>
    post<TradeTakeAnswer>(apiPath`/v1/me/trades/shelf/${sampleId}/take`),
  takeAllTradeSamples: () => post<TradeTakeAllAnswer>('/v1/me/trades/shelf/take-all'),
};
