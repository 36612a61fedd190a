/*
 * Keeps complaints under the phone number of their owner and answers for filing, listing, reading
 * and rating them. A complaint goes from pending to handled after a delay, and to rated once its
 * owner rates it; each step changes the same stored object. All handlers reach complaints through
 * `own`, so the id of another user's complaint finds nothing.
 */
import {
  type Complaint,
  complaintDetail,
  complaintPage,
  complaintStatus,
  createComplaint,
  evaluateComplaint,
  isComplaintForbidden,
} from '../../src/subjects/complaints/api'
import { answer, type Call, paged, Refusal } from '../service'
import { sendMessage } from '../state/messages'
import { later, newId, OPERATOR_DELAY, stamp, state } from '../state/sample'
import { inDays, viewOf } from '../world/entry'
import { scenicNamed } from '../world/scenic'

const RESULT =
  '已联系经营方核实，情况属实。对方已向您致歉并完成整改，我们会在一周内复查。感谢您的监督。'
const MOST_PENDING = 3

/**
 * Makes a complaint that was already handled, one day after it was filed: with days 4 it was filed
 * four days ago and handled three days ago.
 */
function earlier(place: string, complaintType: string, complaintContent: string, days: number) {
  const spot = scenicNamed(place)
  const id = newId()
  return {
    id,
    status: complaintStatus.handled,
    happenLocation: place,
    latitude: spot.latitude,
    longitude: spot.longitude,
    complaintType,
    complaintContent,
    image: [viewOf(spot, id), viewOf(spot, `${id}-1`)],
    userName: '沈知行',
    phone: '13800000002',
    complaintTime: inDays(-days, '16:42:10'),
    operateTime: inDays(1 - days, '10:05:31'),
    operateContent: RESULT,
  }
}

/** By the number of their owner, newest first. */
const complaints = state<Record<string, Complaint[]>>(() => ({
  '13800000002': [
    earlier('银沙湾', '沙滩租赁点', '遮阳伞标价三十元一天，还伞的时候改口说是三十元一小时。', 4),
    {
      ...earlier('拾云顶', '山顶索道', '末班索道比公告提前了二十分钟，我们只好摸黑走下山。', 20),
      status: complaintStatus.rated,
      evaluateTime: inDays(-18, '20:11:08'),
      evaluateLevel: 4,
    },
  ],
}))

function own(call: Call) {
  const { phone } = call.login()
  // The empty list is stored and not just returned; otherwise a first complaint would be added to
  // an array that nobody keeps.
  complaints()[phone] ??= []
  return complaints()[phone]
}
const ownWith = (id: string, call: Call) => own(call).find((one) => one.id === id)

/**
 * Gives the reason for a refusal, or an empty string. Only pending complaints count, so with three
 * of them a fourth is refused until one has been handled.
 */
const objection = (call: Call) =>
  own(call).filter(({ status }) => status === complaintStatus.pending).length >= MOST_PENDING
    ? `您已有${MOST_PENDING}条投诉正在处理，请稍后再提交`
    : ''

export default [
  answer(isComplaintForbidden, (_, call) => {
    const message = objection(call)
    return { data: message !== '', message }
  }),
  answer(createComplaint, (form, call) => {
    // Checked again on filing, so the limit holds even if the client never asked
    // isComplaintForbidden.
    if (objection(call)) throw new Refusal('00001', objection(call))
    // The form is spread first, so the id, status and time set here win over fields of the same
    // name in it.
    const complaint: Complaint = {
      ...form,
      id: newId(),
      status: complaintStatus.pending,
      complaintTime: stamp(),
    }
    own(call).unshift(complaint)
    const { id: userId } = call.login()
    // Runs after the answer has gone out. It changes the object that was put in the list, so the
    // owner sees the result on the next read.
    later(OPERATOR_DELAY, () => {
      complaint.status = complaintStatus.handled
      complaint.operateTime = stamp()
      complaint.operateContent = RESULT
      sendMessage({
        userId,
        title: '投诉已处理',
        message: `您对“${form.complaintType}”的投诉已处理`,
      })
    })
  }),
  answer(complaintPage, (page, call) => paged(own(call), page, 100)),
  answer(complaintDetail, ({ id }, call) => ownWith(id, call)),
  answer(evaluateComplaint, ({ id, evaluateLevel }, call) => {
    const complaint = ownWith(id, call)
    // An unknown id gives undefined and is refused here too, as are pending and already rated
    // complaints. So a complaint can be rated once.
    if (complaint?.status !== complaintStatus.handled) throw new Refusal('00001', '该投诉不能评价')
    complaint.status = complaintStatus.rated
    complaint.evaluateLevel = evaluateLevel
    complaint.evaluateTime = stamp()
  }),
]
