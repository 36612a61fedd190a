/*
 * Handles login by phone number. A solved puzzle yields a pass, the pass is spent on asking for an
 * SMS code, and the phone with that code yields the user's record and two tokens.
 */
import { appLogin, captchaPuzzle, checkCaptcha, sendLoginCode } from '../../src/subjects/login/api'
import { isMobile } from '../../src/utils/validate'
import { answer, door, issueToken, Refusal } from '../service'
import { answerOf, newPuzzle, solve, usePass } from '../state/captcha'
import { userOf, userRecordOf } from '../state/users'

/** The code of every SMS that the sample does not send. */
const CODE = '123456'

export function checkPhone(phone: unknown) {
  if (!isMobile(phone)) throw new Refusal('20001', '手机号码格式有误')
}

export function checkCode(code: unknown) {
  if (code !== CODE) throw new Refusal('20002', '验证码错误，请重新输入')
}

export default [
  answer(captchaPuzzle, () => newPuzzle()),
  answer(checkCaptcha, ({ id, x }) => {
    const pass = solve(id, x)
    if (!pass) throw new Refusal('20003', '验证失败')
    return pass
  }),
  answer(sendLoginCode, ({ phone, captchaInfo }) => {
    checkPhone(phone)
    // The phone is checked before this, so a malformed number is refused without touching the
    // pass.
    if (!usePass(captchaInfo)) throw new Refusal('20004', '请先完成滑动验证')
  }),
  answer(appLogin, ({ phone, phoneCode }) => {
    checkPhone(phone)
    checkCode(phoneCode)
    const user = userOf(phone)
    // Read before the next line clears the flag. A cancelled user gets isLogOut 1 and is active
    // again from here on; in the other order the answer would be 0 for everybody.
    const isLogOut = Number(user.isCancelled)
    user.isCancelled = false
    const { id, registerSort, openId, loginRound } = user
    return {
      ...userRecordOf(user),
      registerSort,
      isLogOut,
      platformUserId: id,
      mchUserId: id,
      openId,
      token: issueToken(phone, 'app', loginRound),
      merchantToken: issueToken(phone, 'shop', loginRound),
    }
  }),
  // Tells a journey where the piece of a puzzle belongs.
  door('/captcha', ({ id }: { id: string }) => ({ x: answerOf(id) })),
]
