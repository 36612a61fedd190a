/*
 * Parses quiz texts into games with questions, options and right answers. Each game is a block of
 * lines, one question to a line; `games` splits the block and questionOf takes each line apart.
 */
import { type ExcuseRecord, excuseType } from '../../src/subjects/quiz/api'

// A question, its options with a star before the right ones, and its explanation.
const texts = {
  山海知多少: `
鲸歌崖在哪座城市？ | *澜川市 云岫市 霁岭市 桂渡市 | 鲸歌崖在澜川的海边，清早是最好的时候。
下面哪些地方看得到海？ | *银沙湾 拾云顶 *退潮滩 墨溪古镇 | 银沙湾和退潮滩都在海边；拾云顶看的是云海，不算。
登上松风寺要走多少级台阶？ | 一百零八级 三百六十五级 *一千零八级 两千级 | 一千零八级。参加登高会的话，走一半也算数。
想看候鸟，应该去哪里？ | 窑火古街 *白鹤湿地 光影石城 金桂山 | 候鸟每年都回白鹤湿地，请安静地等它们落下来。`,
  节庆与民俗: `
百灯巷灯会投票选的是哪盏灯？ | 最亮的 最大的 *最丑的 最老的 | 选最丑的那盏，奖品也是灯。
千年渡的灯船一共有多少条？ | 十二条 二十四条 *三十六条 七十二条 | 三十六条，每一条讲一个渡口的故事。
海棠诗会上，一句诗能换什么？ | 一壶桂花酒 *一篮海棠果 一方小砚 一张船票 | 一句换一篮，写得不好换两篮。
哪些活动在夜里举行？ | 环湖骑行大会 *雪地萤火跑 苇编大赛 *流星雨之夜 | 萤火跑要戴头灯，流星雨要等天黑。
砚屏的窑哪天开门？ | *初一 初八 十五 月底 | 初一开窑，第一只完整的碗送给年纪最小的人。`,
  文明出游: `
在湿地观鸟，哪些做法是对的？ | *轻声说话 投喂面包 *关掉闪光灯 放无人机靠近 | 不出声、不打光、不投喂，鸟才肯留下来。
赶海之前最该看什么？ | 星座运势 *潮汐表 菜单 朋友圈 | 涨潮比人跑得快，先看潮汐表。
同伴在山上受伤，应该拨打哪个电话？ | 114 119 *120 122 | 120是急救电话，说清位置和伤情。`,
}

function questionOf(line: string, id: string): ExcuseRecord {
  // The three parts are cut at a bar with a space on both sides, and the options at single spaces,
  // so no option may contain a space.
  const [excuseName, choices, questionAnalysis] = line.split(' | ')
  const options = choices.split(' ').map((text, index) => ({ key: 'ABCD'[index], text }))
  // Reads the stars before they are removed below. With *银沙湾 拾云顶 *退潮滩 墨溪古镇 the answer is A and C,
  // which makes the question multiple choice.
  const correctAnswer = options.filter(({ text }) => text.startsWith('*')).map(({ key }) => key)
  return {
    id,
    excuseName,
    excuseType: correctAnswer.length > 1 ? excuseType.multiple : excuseType.single,
    excuseOption: options.map(({ key, text }) => ({ key, value: text.replace('*', '') })),
    correctAnswer,
    questionAnalysis,
  }
}

export const games = Object.entries(texts).map(([gameName, text], index) => {
  const id = String(8601 + index)
  // Without the trim, the line break that opens each block would yield an empty first question.
  const lines = text.trim().split('\n')
  // The line's position is added to the game's id: the first question of game 8601 is 86010.
  return { id, gameName, questions: lines.map((line, level) => questionOf(line, `${id}${level}`)) }
})
