import type { TradeRequest, TradeShelveRequest } from '@/contract/trades';
import { get, post } from './verbs';

export const tradesApi = {
  getTrades: () => get('/v1/me/trades'),
  getTradeOffer: (cardId: string, partnerSampleId?: string) =>
    get('/v1/me/trades/stacks/:cardId', { params: { cardId }, query: { partnerSampleId } }),
  makeTrade: (request: TradeRequest) => post('/v1/me/trades', { body: request }),
  getIncomingTrades: () => get('/v1/me/trades/incoming'),
  markTradeSeen: (tradeId: string) => post('/v1/me/trades/:tradeId/seen', { params: { tradeId } }),

  getTradeShelf: () => get('/v1/me/trades/shelf'),
  shelveTradeSample: (request: TradeShelveRequest) =>
    post('/v1/me/trades/shelf', { body: request }),
  takeTradeSample: (sampleId: string) =>
    post('/v1/me/trades/shelf/:sampleId/take', { params: { sampleId } }),
  takeAllTradeSamples: () => post('/v1/me/trades/shelf/take-all'),
};
