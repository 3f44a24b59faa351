import { checkCases } from './testing/checkCases';

checkCases(1, 4);
