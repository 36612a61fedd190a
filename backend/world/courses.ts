/*
 * Turns a hand-written table of courses, grouped by city, into card data once at load, and derives
 * the lessons of a course on demand. Rows pass through `entry` for the common fields and then get
 * a picture drawn from their own view. Lessons are not stored: they follow from the course name
 * alone.
 */
import { entry, table, viewOf } from './entry'
import { image } from './images'

const rows = table(
  ['name', 'view', 'labels', 'author', 'intro'],
  `
# 澜川市
二十分钟看懂骑楼 | scenic/watertown day | 建筑 | 澜川美术学社 | 从一根柱子讲起，学会用脚步量出一条街的年纪。
# 汐屿市
潮汐表怎么看 | scenic/coast day | 自然 | 汐屿渔家课堂 | 学完这一课，你就能自己挑赶海的日子。
# 云岫市
云的三十六种写法 | course/painting | 自然 美术 | 云岫气象站 | 认云、画云、猜明天。
# 墨溪市
水墨入门：先学会留白 | course/calligraphy | 美术 手艺 | 洗砚美术馆 | 六节课，一支笔，一张画坏了也舍不得扔的纸。
给孩子的篾匠课 | culture/loom | 手艺 亲子 | 竹里手作社 | 从一只小灯笼开始，全程不用刀。
# 鹤汀市
观鸟第一课 | scenic/lake dawn | 自然 亲子 | 候鸟博物馆 | 先听，后看，最后再拍。
# 棠湖市
学唱一支采莲曲 | culture/fan | 音乐 | 棠湖文化馆 | 不识谱也没关系，跟着桨声就好。
# 霁岭市
零基础滑雪：先学会摔 | scenic/snow day | 运动 | 霁岭滑雪学校 | 四个动作，解决八成的害怕。
# 雁回市
徒步装备减法课 | scenic/gorge day | 运动 | 古驿道徒步社 | 背包里一半的东西，你都不会用到。
# 桂渡市
三弦十日谈 | course/zither | 音乐 非遗 | 渡头曲艺馆 | 每天十分钟，第十天能弹给朋友听。
# 星浦市
在城市里看星星 | scenic/mountains night | 自然 亲子 | 星河科技馆 | 不用望远镜，阳台上也能找到九个星座。
葡萄酒不神秘 | village/fields dusk | 美食 | 葡园酒庄 | 把那些听不懂的词，一个个喝明白。
# 砚屏市
拉坯：和泥巴谈谈 | course/pottery | 手艺 非遗 | 青花工坊 | 手要稳，心要软，失败了还能揉回去。
# 松澜市
海草房里的建筑学 | village/hamlet day | 建筑 非遗 | 松澜乡土学堂 | 一座会呼吸的房子，是怎么盖出来的。
`,
)

export const courses = rows.map((row) => {
  // `entry` has already drawn from `rnd`, so one more draw in there, or ahead of `chance` below,
  // would change which courses count as a partner's.
  const [data, rnd] = entry('course', row)
  const cover = viewOf(row, data.id)
  return {
    ...data,
    cover,
    courseTitle: data.name,
    coursePic: cover,
    courseAuthor: row.author,
    /** 1 made by the platform, 2 by a partner. */
    createSource: rnd.chance(0.6) ? 1 : 2,
  }
})

const STEPS =
  `从哪里说起 先认识手边的东西 第一个动作 慢一点，再来一遍 最容易错的三个地方 跟着老师完整做一次
老师傅的小窍门 试着自己来 同学们问得最多的问题 把学会的讲给别人听`.split(/\s/)
const FILMS = ['mountains', 'village']

/**
 * A name with 十日 in it gets all ten steps, any other the first six. The films take turns by index:
 * lessons 0, 2 and 4 show the mountains, 1, 3 and 5 the village.
 */
export const lessonsOf = ({ name }: { name: string }) =>
  STEPS.slice(0, name.includes('十日') ? 10 : 6).map((lessonTitle, index) => ({
    lessonTitle,
    lessonVideoUrl: image(`/media/${FILMS[index % FILMS.length]}.mp4`),
  }))
