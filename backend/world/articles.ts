/*
 * Builds a fixed list of articles whose texts are ready-made HTML. The helpers figure and audio
 * run while the list is being created, so each text already holds its finished markup and picture
 * addresses when the module has loaded. The exception is "{origin}": it has no dollar sign, so the
 * template leaves it in the text as it stands. An article is identified by its type and id, and
 * links inside the texts use both, as in "richarticle?id=410000002".
 */
import { scene } from '../images'
import { idOf } from './entry'
import { image } from './images'

/**
 * Taken from the first parameter of scene, so a kind that scene does not accept is a type error in
 * the calls below.
 */
type SceneKind = Parameters<typeof scene>[0]

/**
 * The caption goes in twice, as the alt attribute and as the visible line, and is not escaped, so
 * it must not contain double quotes or angle brackets. The time is optional and reaches scene as
 * undefined when left out. For example, ('village', 'moxi-3', …, 'dawn') asks for the wide village
 * scene "moxi-3" at dawn.
 */
const figure = (kind: SceneKind, id: string, caption: string, time?: 'dawn' | 'night') =>
  `<figure><img src="${image(scene(kind, id, { wide: true, time }))}" alt="${caption}"><figcaption>${caption}</figcaption></figure>`

/**
 * The name, author and poster travel as attributes of the tag. The id belongs to the player and
 * not to the recording: "courtyard" and "bamboo" both play courtyard.mp3. The cover is an id for a
 * "culture" scene, whatever the sound is about.
 */
const audio = (id: string, name: string, author: string, file: string, cover: string) =>
  `<audio id="${id}" data-name="${name}" author="${author}" data-poster="${image(scene('culture', cover))}" src="${image(`/media/${file}`)}" controls></audio>`

interface Article {
  /** The type code by which links name it. */
  type:
    | 'richarticle'
    | 'article'
    | 'ctnewsresource'
    | 'food_suggestion'
    | 'cultural_festival'
    | 'dress'
  /**
   * Other texts write this number out in their links, so changing it here means changing those
   * links too: the two rich articles point at each other.
   */
  id: string
  /**
   * The texts do not repeat it; each begins straight away with a paragraph.
   */
  name: string
  /**
   * HTML, put together once on loading. The line break after the opening backtick is part of it.
   */
  text: string
}

/** Texts that stand for themselves. "{origin}" is the address that serves the app. */
export const articles: Article[] = [
  {
    type: 'richarticle',
    id: '410000001',
    name: '清晨六点，把墨溪古镇留给脚步声',
    text: `
<p>墨溪的一天从雾开始。六点钟，溪面比街道先醒，白墙在水里站着，瓦檐滴下昨夜的露水。古镇把这一个小时叫作“安静一小时”：店铺不放音乐，游船改用手摇，连卖豆腐脑的阿婆也只用木勺轻轻敲一下桶沿。</p>
${figure('village', 'moxi-3', '从洗砚桥望出去，第一条船正穿过桥洞', 'dawn')}
<h2>先听一段水声</h2>
<p>声音设计师阿砚在镇上住了四十天，录下了橹、雨檐和石板路。戴上耳机，跟着它从北埠头走到老茶馆，正好一首曲子的时间。</p>
${audio('stream', '橹声穿过洗砚桥', '采录：阿砚', 'stream.mp3', 'sound-2')}
${audio('courtyard', '天井里的三弦', '演奏：桂渡曲艺馆', 'courtyard.mp3', 'sound-4')}
<h2>一条不赶路的路线</h2>
<ol><li><p><strong>北埠头</strong>，看第一班手摇船解缆。</p></li><li><p><strong>洗砚桥</strong>，站在第三级台阶，倒影最完整。</p></li><li><p><strong>竹纸巷</strong>，七点半开门，可以亲手抄一张纸带走。</p></li><li><p><strong>老茶馆</strong>，靠窗第二桌，点一壶野茶，等太阳翻过马头墙。</p></li></ol>
<blockquote><p>“溪水不急，来的人也就不急了。”<br>摇橹三十一年的周师傅</p></blockquote>
<video src="${image('/media/village.mp4')}" poster="${image(scene('village', 'moxi-13', { wide: true, time: 'day' }))}" controls></video>
<h2>出发前看一眼</h2>
<table><thead><tr><th>项目</th><th>时间</th><th>费用</th></tr></thead><tbody><tr><td>手摇船</td><td>06:00 至 09:00</td><td>每人 30 元</td></tr><tr><td>抄纸体验</td><td>07:30 至 17:00</td><td>每张 15 元</td></tr><tr><td>夜游灯船</td><td>19:00 至 21:30</td><td>每人 60 元</td></tr></tbody></table>
<ul><li>清晨石板湿滑，请穿防滑的鞋。</li><li>无人机需要提前一天报备。</li><li>行李可以免费寄存在游客中心。</li></ul>
<p>想订票或查开放时间，看看<a href="scenic?id=${idOf('scenic', '墨溪古镇')}">墨溪古镇的景区页面</a>；船票有疑问，直接<a data-type="tel" data-value="0533-6120088">拨打游客中心 0533-6120088</a>。第一次来本省，可以先读<a href="{origin}/tarn-manage/h5/welcome.html">给新朋友的欢迎信</a>。</p>
${figure('village', 'moxi-8', '入夜后，灯船替雾守着溪面', 'night')}
<p>如果还有半天时间，往南十二公里就是竹海，那里的风另有一套唱法：<a href="richarticle?id=410000002">在竹梢上走一公里</a>。</p>`,
  },
  {
    type: 'richarticle',
    id: '410000002',
    name: '在竹梢上走一公里',
    text: `
<p>万竿竹海的玻璃栈桥架在离地二十六米的地方。刚踏上去，脚会先犹豫一下，然后整片山谷的绿色就从脚底涌上来。</p>
${figure('scenic', 'bamboo-5', '站在桥头，山一层一层退到天边')}
<h2>什么时候去</h2>
<p>雨后第二天最好。竹叶刚洗过，远山一层一层退到天边。上午九点前人少，可以听见笋壳落地的声音。</p>
${audio('bamboo', '竹海午后', '采录：阿砚', 'courtyard.mp3', 'sound-11')}
<h2>走完之后</h2>
<p>出口往左是竹里村，家家会编竹。跟着篾匠学一只小灯笼大约需要四十分钟，带回家挂在窗边，天黑了它还记得山里的风。</p>
<p>读过清晨的古镇了吗？<a href="richarticle?id=410000001">把墨溪古镇留给脚步声</a>。</p>`,
  },
  {
    type: 'article',
    id: '410000101',
    name: '潮汐表怎么看：赶海新手的第一课',
    text: `
<p>赶海不是看天气，是看月亮。农历初一、十五前后潮水退得最远，露出的滩涂也最宽。</p>
${figure('scenic', 'tide-2', '潮水退到灯塔脚下，就可以下滩了')}
<ul><li>低潮前两小时下滩，低潮后半小时往回走。</li><li>只带走巴掌大的贝，小的放回原处。</li><li>雾天不下滩，手机留足电量。</li></ul>`,
  },
  {
    type: 'ctnewsresource',
    id: '410000201',
    name: '古驿道新增三处避雨亭',
    text: `
<p>新亭用旧石料砌成，远看像一直就在那里。亭内设有热水、急救包和手刻邮戳，邮戳每到节气更换一次图案。</p>
${figure('route', 'post-road', '第三座避雨亭建在老驿站的地基上')}
<p>养护队提醒：雨后石板较滑，最后两公里请走内侧步道。</p>`,
  },
  {
    type: 'food_suggestion',
    id: '410000301',
    name: '一碗鱼汤面，炖到第三个钟头',
    text: `
<p>鹤汀人煮鱼汤不放牛奶，白是火候熬出来的。先用猪油把鲫鱼两面煎黄，再冲滚水，大火十分钟，小火三个钟头。</p>
${figure('food', 'fish-noodles-6', '汤面上只有一撮青蒜，其他都在汤里')}
<h3>去哪儿吃</h3>
<p>码头边的早市四点开张，七点收摊。问路时说“找冒白汽的那家”，谁都知道。</p>`,
  },
  {
    type: 'cultural_festival',
    id: '410000401',
    name: '放灯节：把愿望写在会漂的纸上',
    text: `
<p>每年秋分后的第一个满月，桂渡人把河灯放进水里。灯用竹纸糊成，天亮前自然化开，不留下一片垃圾。</p>
${figure('activity', 'lanterns-5', '灯从千年渡出发，漂到下游需要两个小时', 'night')}
<ol><li>十八点，渡口领灯，每人一盏。</li><li>十九点半，三弦起调，第一盏灯由最年长的船工放下。</li><li>二十一点，两岸熄灯十分钟，只看河面。</li></ol>`,
  },
  {
    type: 'dress',
    id: '410000501',
    name: '渔家蓝：一种越洗越好看的颜色',
    text: `
<p>汐屿的渔家女从前用海边的蓼蓝染布。新布是深夜的颜色，洗过一个夏天，就成了退潮时的天空。</p>
${figure('culture', 'indigo-9', '老织机上的蓝白条纹')}
<p>袖口收紧是为了拉网，前襟的暗袋装得下一把梭子。今天的设计师把它做成了风衣和背包。</p>`,
  },
]
