/*
 * Hands identityRequest a filled form and a different value for each field, including the carrier
 * that the opened form lacks.
 */
import { testEachField } from '../../../../test/testEachField';
import { type IdentityForm, identityRequest } from './identityForm';

testEachField<IdentityForm>({
  opened: { name: '김산들', birth: '900101', gender: '2', phone: '0102345678' },
  others: {
    name: '김들',
    birth: '900102',
    gender: '1',
    carrier: { carrier: 'KT', name: 'KT', is_mvno: false },
    phone: '0108765432',
  },
  request: identityRequest,
});
