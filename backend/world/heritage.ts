/*
 * Builds the heritage part of the sample province: the levels, the crafts, the people who carry
 * them on, and articles about both. Each list starts as a text table whose rows pass through entry
 * and gain further fields here. The order of the constants matters at load: projects reads
 * inheritorRows for ids, inheritors then looks up its craft in the finished projects, and
 * heritageArticles appends a portrait of each finished inheritor to the news rows. Names link the
 * tables, so a rename has to be made on both sides.
 */
import type { HeritageNewsType, Level } from '../../src/subjects/heritage/api'
import { PROVINCE_CODE, PROVINCE_NAME } from './cities'
import { type Entry, entry, idOf, inDays, picture, table, viewOf, words } from './entry'

const BATCHES = ['第一批', '第二批', '第三批']

/**
 * A lower level has more batches: 国家级 gets id 6101 and one batch, 市级 gets 6103 and all three. The
 * grades in projectRows keep their batch no higher than their level, so a project never shows a
 * batch that its own level does not list.
 */
export const levels: Level[] = ['国家级', '省级', '市级'].map((levelName, index) => ({
  id: String(6101 + index),
  levelName,
  batch: BATCHES.slice(0, index + 1),
}))

// The rank is a level and a batch, both counted from 1.
const projectRows = table(
  ['name', 'view', 'labels', 'grade', 'intro'],
  `
# 澜川市
百灯巷灯彩 | scenic/watertown night | 传统美术 | 1 1 | 竹篾作骨，棉纸作面，一盏灯要能折进袖子里，也要经得住海风。
澜川傩面 | culture/mask | 传统美术 民俗 | 3 2 | 出海前戴，回港后摘。面具笑得越凶，心里求的越是平安。
# 汐屿市
汐屿渔民号子 | culture/drum | 传统音乐 | 1 1 | 起锚、撒网、收网各有一调，一人领，众人和，力气就使到了一处。
# 云岫市
云岫采药歌 | scenic/mountains dusk | 传统音乐 | 2 2 | 隔着山谷对唱，歌词里藏着一百多味草药的模样和时令。
# 墨溪市
墨溪制砚技艺 | course/calligraphy | 传统技艺 | 1 1 | 选石、下料、开池、打磨，十一道工序，全凭一把刀和一双手。
竹里造纸技艺 | course/painting | 传统技艺 | 2 1 | 小满砍竹，霜降抄纸，中间要过七十二道水。
# 鹤汀市
鹤汀苇编 | culture/loom | 传统技艺 | 2 2 | 三根芦苇起头，能编成一领席，也能编成一只会点头的鹤。
# 棠湖市
海棠花神会 | culture/umbrella | 民俗 | 2 1 | 花开那天，十二位花神撑着油纸伞绕湖一周，家家在枝头系红绳。
采莲扇舞 | culture/fan | 传统舞蹈 | 3 1 | 在船头跳的舞，脚下只有三尺地方，功夫都在手腕上。
# 霁岭市
霁岭冰灯 | scenic/snow night | 传统美术 | 3 3 | 一桶水冻一夜，凿空，点烛。最好的手艺也只留到开春。
# 雁回市
石屋编磬 | culture/bell | 传统音乐 | 3 2 | 石匠听声选石，磨薄一分，音就低一分。
# 桂渡市
船家三弦 | course/zither | 曲艺 | 2 1 | 一段书正好是一趟渡船的工夫，船靠岸，扣子留到明天。
# 砚屏市
砚屏青花烧制技艺 | culture/vase | 传统技艺 | 1 1 | 松柴烧三天，降温等三天，青花的深浅到开窑才知道。
# 星浦市
渔家星谚 | scenic/coast dusk | 民间文学 | 3 3 | 十九颗星，两百句谚语，是没有罗盘的年代里回家的路。
# 松澜市
松澜剪纸 | culture/papercut | 传统美术 | 2 2 | 不打稿，不断线，一剪到底，贴在海草房的小窗上。
`,
)

/**
 * The project column must repeat a name from projectRows exactly. A project may have two people,
 * as 墨溪制砚技艺 does, or nobody, as 澜川傩面.
 */
const inheritorRows = table(
  ['name', 'project', 'sex', 'born', 'intro'],
  `
# 澜川市
程点灯 | 百灯巷灯彩 | 1 | 1952-02-09 | 灯可以一起亮，人得一家一家地打招呼。
# 汐屿市
海长顺 | 汐屿渔民号子 | 1 | 1948-08-21 | 号子不是唱给人听的，是唱给绳子听的。
# 云岫市
岳半夏 | 云岫采药歌 | 0 | 1961-06-03 | 山里回声大，唱错一句，要听自己错三遍。
# 墨溪市
石守墨 | 墨溪制砚技艺 | 1 | 1950-11-17 | 石头里本来就有一方砚，我只是把多余的拿掉。
石小池 | 墨溪制砚技艺 | 0 | 1984-04-26 | 父亲教我的第一件事，是先把石头看上三天。
竺青禾 | 竹里造纸技艺 | 0 | 1991-09-12 | 我想做摸得到的东西。
# 鹤汀市
芦秋白 | 鹤汀苇编 | 0 | 1957-10-08 | 芦苇有脾气，顺着它，它就替你使劲。
# 棠湖市
唐映红 | 海棠花神会 | 0 | 1963-03-30 | 花一年只开十天，我们替它准备三百五十五天。
# 霁岭市
林向暖 | 霁岭冰灯 | 1 | 1969-12-22 | 化了不可惜，明年还有冬天。
# 雁回市
雷听石 | 石屋编磬 | 1 | 1955-05-14 | 每块石头都有一个音，就看你肯不肯等。
# 桂渡市
桂三弦 | 船家三弦 | 1 | 1959-09-25 | 一根弦唱天气，一根弦唱生意，一根弦唱心事。
# 星浦市
辛望北 | 渔家星谚 | 1 | 1946-07-07 | 导航会没电，星星不会。
# 砚屏市
陈守窑 | 砚屏青花烧制技艺 | 1 | 1966-01-19 | 人做七分，剩下三分交给火。
# 松澜市
宋巧云 | 松澜剪纸 | 0 | 1953-02-28 | 剪错了不要紧，那就让它变成另一只鸟。
`,
)

const paragraphs = (...lines: string[]) => lines.map((line) => `<p>${line}</p>`).join('')

export const projects = projectRows.map((row, index) => {
  const [data, rnd] = entry('heritage', row)
  // The grade "3 2" becomes level 2 and batch 1, which read 市级 and 第二批 from the arrays.
  const [level, batch] = words(row.grade).map((figure) => Number(figure) - 1)
  // The province itself looks after those of the highest level too.
  const areas = [...(level ? [] : [{ areaCode: PROVINCE_CODE, areaName: PROVINCE_NAME }]), data]
  // The people's ids are worked out from their names with idOf, so a project can point at
  // inheritors although that list is built later. Without a match heritagePersons is simply empty.
  const heirs = inheritorRows.filter(({ project }) => project === row.name)
  const protectionUnit = `${data.countyName}文化馆`
  // data is spread first so that the fields below win over its own. The FY number follows the
  // row's position, starting at 101, so a row inserted higher up renumbers those after it. The
  // three projectPic addresses differ by the suffix of the id, and inheritors reuses the last two.
  return {
    ...data,
    areas: areas.map(({ areaCode, areaName }) => ({ areaCode, areaName })),
    level: levels[level],
    coverPic: viewOf(row, data.id),
    belongArecodeName: areas.map(({ areaName }) => areaName),
    projectName: row.name,
    projectLevelName: levels[level].levelName,
    projectBatch: BATCHES[batch],
    projectType: words(row.labels),
    projecyNo: `FY-${101 + index}`,
    applicationUnit: data.areaName + data.countyName,
    protectionUnit,
    projectPic: ['', '-1', '-2'].map((more) => viewOf(row, data.id + more, { wide: true })),
    projectInfo: paragraphs(
      row.intro,
      `${row.name}在${data.countyName}一带流传了${rnd.pick(['两', '三', '四'])}百多年，靠的是口传心授。如今${protectionUnit}每周六下午开设体验课，不用基础，也不收学费。`,
    ),
    heritagePersons: heirs.map(({ name }) => idOf('inheritor', name)),
  }
})

export const inheritors = inheritorRows.map((row) => {
  const [data, rnd] = entry('inheritor', row)
  // ISO dates compare correctly as text: 1952-02-09 sorts before 1965 and with sex 1 gives
  // "oldman", while 1984-04-26 with sex 0 gives "woman". A birth in 1965 itself already counts as
  // young, because the longer text sorts after the bare year.
  const subject = (row.born < '1965' ? 'old' : '') + (Number(row.sex) ? 'man' : 'woman')
  const portrait = picture('person', data.id, { subject })
  const project = projects.find(({ name }) => name === row.project)
  // A misspelled project stops the module from loading, which is easier to trace than a person
  // without a craft.
  if (!project) throw new Error(`No project is called ${row.project}`)
  const { areas, level, belongArecodeName, applicationUnit } = project
  // areas and level are the very objects of the project, not copies, so changing them in place
  // would change both records.
  return {
    ...data,
    areas,
    level,
    belongArecodeName,
    applicationUnit,
    cover: portrait,
    coverPic: portrait,
    inheritor: row.name,
    inheritorLevelName: level.levelName,
    inheritorBatch: project.projectBatch,
    inheritorType: project.projectType,
    sex: Number(row.sex),
    birthday: row.born,
    nationality: '汉族',
    inheritorPic: project.projectPic.slice(1),
    inheritorInfo: paragraphs(
      `“${row.intro}”`,
      `${row.name}是${project.name}的第${rnd.pick(['四', '五', '七'])}代传人，带过${rnd.whole(6, 40)}位徒弟。${project.intro}`,
    ),
    heritageProjectId: project.id,
    heritageProjectName: project.name,
  }
})

const articleRows = table(
  ['name', 'type', 'view', 'intro'],
  `
# 澜川市
非遗市集本周末开到百灯巷 | news | scenic/watertown night | 十五个项目、四十个摊位，每个摊位都留了一张凳子给想动手的人。
省级非遗代表性传承人认定办法 | industry | course/calligraphy | 从艺满十五年、带徒两人以上即可申请，不看学历，也不限年龄。
非遗工坊扶持资金申报指南 | industry | culture/loom | 房租、原料和学徒的生活费都可以申报，全年受理。
# 汐屿市
渔民号子进了小学音乐课 | news | culture/drum | 老船工每周来一次，体育老师借出了拔河用的绳子。
# 墨溪市
传统工艺原料采集管理规定 | industry | scenic/mountains dawn | 砚石限量开采，毛竹隔年轮伐，给下一代手艺人留下材料。
# 棠湖市
花神会的一百把新伞晾干了 | news | culture/umbrella | 桐油刷了三遍，今年的伞面由湖边的孩子们来画。
# 砚屏市
青花工坊招到了二十位年轻学徒 | news | culture/vase | 最小的十九岁。第一个月只学一件事：揉泥。
# 松澜市
八米长卷《天鹅归来》剪成 | news | culture/papercut | 三百只天鹅没有一只重样，整幅作品没有断过一剪。
`,
)

const article = (data: Entry, type: HeritageNewsType, cover: string, content: string) => ({
  id: data.id,
  type,
  title: data.name,
  source: `${data.areaName}非遗保护中心`,
  imgUrl: [cover],
  content,
})

/** News and policies, and a portrait of each inheritor. */
export const heritageArticles = [
  ...articleRows.map((row) => {
    // Position decides the date given further down: the first article lies one day back, the
    // second three, and the first portrait, after these eight rows, seventeen. A row added here
    // therefore pushes the later ones further into the past.
    const [data] = entry('news', row)
    const text = paragraphs(row.intro, `详情可向${data.areaName}非遗保护中心咨询：${data.phone}。`)
    return article(data, row.type as HeritageNewsType, viewOf(row, data.id), text)
  }),
  ...inheritors.map(({ name, intro, inheritorPic, inheritorInfo }, index) => {
    // inheritors maps inheritorRows one to one, so the same index means the same person; filtering
    // or sorting either list would pair a portrait with someone else's row. The name is replaced
    // because article takes its title from it.
    const [data] = entry('news', { ...inheritorRows[index], name: `${name}：${intro}` })
    return article(data, 'expert', inheritorPic[0], inheritorInfo)
  }),
].map((one, index) => ({
  ...one,
  template: one.type === 'industry' ? 6 : 2,
  createTime: inDays(-1 - 2 * index, '09:30:00'),
}))
