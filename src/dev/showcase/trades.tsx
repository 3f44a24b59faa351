export { TradeSheets as default } from '../tradeSheets';
