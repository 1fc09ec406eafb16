import assert from 'node:assert/strict';
import { journey, rightToLeft } from './harness';
import { openAsNewcomer } from './signedIn';

const VOTE = '/master/city/vote';

for (const [start, kut, tikrit] of [
  [{ language: 'en' }, 'Kut', 'Tikrit'],
  [rightToLeft, 'الكوت', 'تكريت'],
] as const) {
  journey(`a newcomer votes for his city, once (${start.language})`, async phone => {
    const { emailId } = await openAsNewcomer(phone, { stage: 'SUGGESTED_TIME' }, start);
    const pick = async (list: string, name: string) => {
      await phone.press(list);
      await phone.page.getByRole('radio', { name, exact: true }).click();
    };
    const vote = async (city: string) => {
      await pick('cityDropDownListId', city);
      await phone.press('addressErrorFirstBtnId');
      await phone.shows(tikrit);
      await phone.press('submitBtnId');
    };

    await phone.press('homeDeliveryBtnId');
    await vote(kut);
    await phone.press('votedSuccessfullyIdOK');
    await phone.hides('submitBtnId');
    const { body } = phone.backend.received(VOTE).find(({ method }) => method === 'POST')!;
    const sent = JSON.parse(body);
    assert.deepEqual({ ...sent, id: Number(sent.id) }, { email: emailId, id: 15, neighbourhoodId: '' });

    await vote(tikrit);
    await phone.shows('tazuExpandingMsgId');
    await pick('voteCityDropdown', kut);
    await phone.shows('submitBtnId');
  });
}
