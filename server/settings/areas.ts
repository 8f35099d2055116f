import type { AreaTreeNode } from '@/model/api';

/** Division code, name and pinyin of some areas; the code says where each belongs. */
const table = `
370000 山东省 shandong
370100 济南市 jinan
370102 历下区 lixia
370103 市中区 shizhong
370104 槐荫区 huaiyin
370105 天桥区 tianqiao
370112 历城区 licheng
370113 长清区 changqing
370114 章丘区 zhangqiu
370115 济阳区 jiyang
370200 青岛市 qingdao
370202 市南区 shinan
370203 市北区 shibei
370211 黄岛区 huangdao
370212 崂山区 laoshan
370213 李沧区 licang
370214 城阳区 chengyang
370215 即墨区 jimo
371100 日照市 rizhao
371102 东港区 donggang
371103 岚山区 lanshan
371121 五莲县 wulian
371122 莒县 juxian
130000 河北省 hebei
130100 石家庄市 shijiazhuang
130102 长安区 changan
130104 桥西区 qiaoxi
130105 新华区 xinhua
130108 裕华区 yuhua
130109 藁城区 gaocheng
130200 唐山市 tangshan
130202 路南区 lunan
130203 路北区 lubei
130204 古冶区 guye
130205 开平区 kaiping
130207 丰南区 fengnan
130208 丰润区 fengrun
130209 曹妃甸区 caofeidian
320000 江苏省 jiangsu
320100 南京市 nanjing
320102 玄武区 xuanwu
320104 秦淮区 qinhuai
320105 建邺区 jianye
320106 鼓楼区 gulou
320111 浦口区 pukou
320113 栖霞区 qixia
320114 雨花台区 yuhuatai
320115 江宁区 jiangning
320116 六合区 luhe
320300 徐州市 xuzhou
320302 鼓楼区 gulou
320303 云龙区 yunlong
320305 贾汪区 jiawang
320311 泉山区 quanshan
320312 铜山区 tongshan
120000 天津市 tianjin
120100 天津市 tianjin
120101 和平区 heping
120102 河东区 hedong
120103 河西区 hexi
120104 南开区 nankai
120105 河北区 hebei
120106 红桥区 hongqiao
120116 滨海新区 binhai
110000 北京市 beijing
110100 北京市 beijing
110101 东城区 dongcheng
110102 西城区 xicheng
110105 朝阳区 chaoyang
440000 广东省 guangdong
440300 深圳市 shenzhen
440303 罗湖区 luohu
440304 福田区 futian
441900 东莞市 dongguan
710000 台湾省 taiwan`;

const nodes = table
  .trim()
  .split('\n')
  .map((line) => {
    const [code = '', name = '', pyCode = ''] = line.split(' ');
    return { id: `area-${code}`, code, name, pyCode };
  });

/** Areas whose code is made of the parent's first digits, their own, and zeros. */
const childrenOf = (parent: string, digits: number): AreaTreeNode[] =>
  nodes
    .filter(
      ({ code }) =>
        code.startsWith(parent) && /^0*$/.test(code.slice(digits)) && !/^0*$/.test(code.slice(parent.length)),
    )
    .map((node) => (digits < 6 ? { ...node, childrens: childrenOf(node.code.slice(0, digits), digits + 2) } : node));

export const areaTree = childrenOf('', 2);
