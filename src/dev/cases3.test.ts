import { checkCases } from './testing/checkCases';

checkCases(3, 4);
