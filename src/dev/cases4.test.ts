import { checkCases } from './testing/checkCases';

checkCases(4, 4);
