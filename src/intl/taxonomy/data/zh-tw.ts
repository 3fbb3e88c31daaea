import type {Subvertical} from '../types'

export const subverticals: Subvertical[] = [
  {
    subVertical: 'Education',
    label: '學習進修',
    subverticalMenuIndex: 0,
    landingIndex: 0,
    tintColor: '#944549',
    occupations: [
      {occupation: 'O_ACA', label: '學科補習', categories: {
        LAEC: '經濟學家教',
        LAGE: '地理家教',
        LAAC: '會計學家教',
        LAHI: '歷史家教',
        LACHE: '化學家教',
        LACH: '國文家教',
        LAIN: '自然科家教',
        LAMA: '數學家教',
        LAEN: '英文家教',
        LAPH: '物理家教',
        LABI: '生物家教',
      }},
      {occupation: 'O_LAN', label: '語言學習', categories: {
        LLJA: '日語課程',
        LLKO: '韓語課程',
        LLENA: '英語課程',
        LLCA: '粵語課程',
      }},
      {occupation: 'O_EPR', label: '考試準備', categories: {
        LASS: '大學學測準備',
      }},
      {occupation: 'O_OES', label: '其他', categories: {
        OEEC: '升學顧問',
      }},
    ],
  },
  {
    subVertical: 'Music',
    label: '音樂',
    occupations: [
      {occupation: 'O_KEY', label: '鍵盤樂課程', categories: {
        LHKE: '電子琴課程',
        LHPI: '鋼琴課程',
      }},
      {occupation: 'O_GUI', label: '結他課程', categories: {
        LHUK: '烏克麗麗課程',
        LHGUA: '木吉他課程',
        LHGUB: '貝斯課程',
        LHGUC: '古典吉他課程',
        LHGUE: '電吉他課程',
      }},
      {occupation: 'O_VLE', label: '歌唱訓練', categories: {
        LHSI: '歌唱課程',
      }},
      {occupation: 'O_STR', label: '弦樂課程', categories: {
        LHVIO: '小提琴課程',
        LHVI: '中提琴課程',
        LHCE: '大提琴課程',
      }},
      {occupation: 'O_PER', label: '敲擊樂課程', categories: {
        LHJDR: '爵士鼓課程',
      }},
      {occupation: 'O_WIN', label: '管樂課程', categories: {
        LHFL: '長笛課程',
        LHTRO: '長號課程',
        LHCL: '豎笛課程',
        LHSA: '薩克斯風課程',
        LHTR: '小號課程',
        LHTU: '低音號課程',
      }},
      {occupation: 'O_CHI', label: '中樂課程', categories: {
        LHGUZ: '古箏課程',
        LHER: '二胡課程',
      }},
      {occupation: 'O_INS', label: '樂器保養維修', categories: {}},
      {occupation: 'O_OML', label: '其他課程', categories: {}},
    ],
  },
  {
    subVertical: 'hobbies',
    label: '個人興趣',
    occupations: [
      {occupation: 'O_PLA', label: '兒童及幼兒課程', categories: {}},
      {occupation: 'O_DAN', label: '舞蹈訓練', categories: {
        LHDAJ: '爵士舞課程',
        LHTA: '踢踏舞課程',
        LHDAT: '探戈課程',
        LHDAH: '嘻哈舞課程',
      }},
      {occupation: 'O_BOG', label: '棋牌課程', categories: {}},
      {occupation: 'O_ART', label: '藝術課程', categories: {
        LHPA: '繪畫課程',
      }},
      {occupation: 'O_COO', label: '烹飪課程', categories: {
        LHCO: '烹飪課程',
      }},
      {occupation: 'O_CRA', label: '手工藝課程', categories: {
        LHCER: '陶藝課程',
        LHCR: '手工藝課程',
        LHSIL: '金工課程',
      }},
      {occupation: 'O_OHO', label: '其他課程', categories: {
        LHPH: '攝影課程',
        LHAB: '珠心算課程',
      }},
    ],
  },
  {
    subVertical: 'Home Improvement',
    label: '裝修維修',
    subverticalMenuIndex: 3,
    landingIndex: 3,
    tintColor: '#16A085',
    occupations: [
      {occupation: 'O_DES', label: '裝修設計', categories: {
        HHPA: '油漆粉刷',
        HHIN: '室內設計',
        HHHO: '居家裝潢',
        HHBIF: '系統家具訂製',
        HHBA: '浴室翻修',
        HHKI: '廚房翻修',
      }},
      {occupation: 'O_STO', label: '搬遷/儲存', categories: {
        HMST: '迷你倉服務',
        HMRE: '搬家服務',
      }},
      {occupation: 'O_PLU', label: '水務通渠', categories: {}},
      {occupation: 'O_HAP', label: '家居维修', categories: {
        HQAI: '冷氣安裝',
      }},
      {occupation: 'O_OIR', label: '其他安裝', categories: {}},
      {occupation: 'O_OMR', label: '其他維修', categories: {
        HHMFI: '大理石地板鋪設',
        BOCL: '地板保養',
      }},
    ],
  },
  {
    subVertical: 'Household Chores',
    label: '家居服務',
    subverticalMenuIndex: 4,
    landingIndex: 2,
    tintColor: '#FF5C6C',
    occupations: [
      {occupation: 'O_CLE', label: '家居清潔', categories: {
        HCCL: '居家清潔',
        HCHOR: '定期居家清潔',
        HCHPC: '居家除蟲',
        HCCA: '地毯清洗',
        HCHOO: '單次居家清潔',
        HCDU: '除塵蟎服務',
        HCRU: '廢棄物清運',
      }},
      {occupation: 'O_HOC', label: '家居護理', categories: {
        HOEC: '長者照護',
        HOCD: '保母托育',
      }},
    ],
  },
  {
    subVertical: 'Beauty',
    label: '美容扮靚',
    subverticalMenuIndex: 5,
    landingIndex: 6,
    tintColor: '#FF5C6C',
    occupations: [
      {occupation: 'O_NAI', label: '美甲服務', categories: {
        WSMA: '美甲',
      }},
      {occupation: 'O_SKI', label: '皮膚護理', categories: {
        WSBOM: '男士身體護理',
        WSFAM: '男士臉部保養',
        WSAT: '痘痘護理',
        WSMR: '除痣',
        WSBOF: '女士身體護理',
        WSFAF: '女士臉部保養',
      }},
      {occupation: 'O_TAT', label: '眼部護理及紋身', categories: {
        WSET: '眼部護理',
        WSEY: '美睫',
      }},
      {occupation: 'O_HAI', label: '美髮服務', categories: {}},
      {occupation: 'O_DEN', label: '牙齒護理', categories: {
        WSTW: '牙齒美白',
      }},
      {occupation: 'O_OTR', label: '其他護理', categories: {
        WSEE: '採耳',
        WSLA: '雷射除毛',
        WSHA: '手部護理',
        WSWA: '熱蠟除毛',
      }},
    ],
  },
  {
    subVertical: 'Design & Development',
    label: '設計開發',
    occupations: [
      {occupation: 'O_GRA', label: '平面設計', categories: {
        BMGDN: '多媒體廣告設計',
        BDGR: '平面設計',
        BGBU: '名片設計',
        BGLO: '商標設計',
      }},
      {occupation: 'O_WEB', label: '網頁', categories: {
        BWDES: '網頁設計',
        BWDEV: '網頁開發',
      }},
      {occupation: 'O_APP', label: 'App', categories: {
        BADES: 'App 設計',
        BADEV: 'App 開發',
      }},
      {occupation: 'O_ODD', label: '其他', categories: {
        BGEPR: '產品設計',
        BPGAM: '遊戲開發',
        BGEGA: '服裝設計',
      }},
    ],
  },
  {
    subVertical: 'Pets',
    label: '貓狗寵物',
    subverticalMenuIndex: 7,
    landingIndex: 4,
    tintColor: '#A46839',
    occupations: [
      {occupation: 'O_PEG', label: '寵物美容', categories: {
        OPGR: '寵物美容',
      }},
      {occupation: 'O_PSB', label: '寵物託管', categories: {
        OPSI: '寵物保母',
      }},
      {occupation: 'O_PET', label: '寵物訓練', categories: {
        OPTR: '寵物訓練',
      }},
      {occupation: 'O_VET', label: '動物醫療', categories: {
        OPVE: '獸醫',
      }},
      {occupation: 'O_OPS', label: '寵物雜項', categories: {
        OPHC: '寵物善終',
      }},
    ],
  },
  {
    subVertical: 'Photography & Videography',
    label: '攝影錄製',
    occupations: [
      {occupation: 'O_WEP', label: '新婚', categories: {
        EPPW: '婚紗攝影',
        EWVI: '婚禮錄影',
        EWPH: '婚禮攝影',
      }},
      {occupation: 'O_AVP', label: '影視製作', categories: {
        BVMIX: '混音',
        BPAN: '動畫製作',
        BPCO: '企業宣傳片',
        BPMI: '微電影',
        BPDO: '紀錄片',
        BPVO: '旁白配音',
        EPVI: '活動錄影',
      }},
      {occupation: 'O_PHO', label: '影視製作', categories: {
        BVVI: '影片剪輯',
        BGEPH: '相片修圖',
      }},
      {occupation: 'O_LPH', label: '生活', categories: {
        EPLA: '風景攝影',
        EPOD: '戶外攝影',
        EPPE: '寵物攝影',
        EPFA: '家庭攝影',
        EPID: '證件照',
        EPCO: '情侶攝影',
        EPBA: '嬰兒攝影',
        EPPO: '人像攝影',
        EPAR: '建築攝影',
        EPEV: '活動攝影',
        EPMP: '孕婦攝影',
      }},
      {occupation: 'O_CPH', label: '商業', categories: {
        BPCP: '商業攝影',
        EPHE: '專業形象照',
        EPPR: '產品攝影',
      }},
    ],
  },
  {
    subVertical: 'Health & Fitness',
    label: '健康生活',
    subverticalMenuIndex: 9,
    landingIndex: 7,
    tintColor: '#FAAC3E',
    occupations: [
      {occupation: 'O_EXE', label: '健身訓練', categories: {
        LHPE: '私人健身教練',
        LSCR: 'CrossFit 訓練',
        LSYO: '瑜珈課程',
      }},
      {occupation: 'O_NUT', label: '營養與纖體', categories: {
        WHDI: '飲食及瘦身計畫',
      }},
      {occupation: 'O_RAR', label: '舒壓及復原療程', categories: {
        WSAR: '芳香療法',
        WHPO: '坐月子服務',
      }},
      {occupation: 'O_COU', label: '顧問', categories: {}},
    ],
  },
  {
    subVertical: 'Business Services',
    label: '商業服務',
    occupations: [
      {occupation: 'O_DMA', label: '數碼營銷', categories: {
        BDCON: '內容行銷',
        BDYA: 'Yahoo 廣告',
        BMIG: 'Instagram 行銷',
        BMFB: 'Facebook 行銷',
        BMEM: '電子郵件行銷',
        BMGPM: 'Google 行銷',
      }},
      {occupation: 'O_TMA', label: '傳統營銷', categories: {
        BTPR: '公關服務',
        BTTV: '電視廣告',
        BTPRI: '平面廣告',
        BTRA: '廣播廣告',
        BPTV: '電視廣告製作',
      }},
      {occupation: 'O_LEG', label: '法律服務', categories: {}},
      {occupation: 'O_HRO', label: '人力外判', categories: {
        BODE: '資料建檔',
        BHTY: '打字服務',
        BHTLA: '臨時人力',
        BHCOP: '文案撰寫',
      }},
      {occupation: 'O_RES', label: '商業研究', categories: {
        BOSU: '問卷調查',
        BOSC: '神秘顧客',
      }},
      {occupation: 'O_CEP', label: '商業活動統籌', categories: {}},
      {occupation: 'O_CON', label: '諮詢服務', categories: {}},
      {occupation: 'O_CTR', label: '企業培訓', categories: {
        BCEX: '主管培訓',
        BCST: '員工教育訓練',
        BOIN: '公司興趣課程',
      }},
    ],
  },
  {
    subVertical: 'Event & Entertainment',
    label: '娛樂活動',
    subverticalMenuIndex: 11,
    landingIndex: 8,
    tintColor: '#3498DB',
    occupations: [
      {occupation: 'O_WED', label: '婚禮婚宴', categories: {
        EHHMWE: '新娘秘書',
        EWCA: '結婚禮車',
        EWSU: '新郎西裝',
        EOWD: '婚禮布置',
        EWCK: '結婚蛋糕',
        EWGO: '婚紗',
        EWPL: '婚禮企劃',
        EWBO: '新娘捧花',
      }},
      {occupation: 'O_HAM', label: '妝髮服務', categories: {
        EHHMPH: '拍攝化妝',
        EHHMPE: '個人化妝',
        EOHM: '活動妝髮',
      }},
      {occupation: 'O_PEA', label: '演藝人員', categories: {
        EEBAL: '造型氣球',
        EEEV: '活動司儀',
        EEDJ: 'DJ',
        EEMIP: '樂器演奏',
        EEDA: '舞蹈表演',
        EESP: '歌手',
        EEBA: '樂團',
      }},
      {occupation: 'O_VDE', label: '場地布置', categories: {}},
      {occupation: 'O_VER', label: '場地出租', categories: {}},
      {occupation: 'O_CAT', label: '到會服務', categories: {
        EOCA: '外燴服務',
      }},
      {occupation: 'O_EQR', label: '器材出租', categories: {}},
    ],
  },
  {
    subVertical: 'sports',
    label: '運動及健身',
    subverticalMenuIndex: 12,
    landingIndex: 1,
    tintColor: '#DBC574',
    occupations: [
      {occupation: 'O_ATH', label: '田徑運動', categories: {}},
      {occupation: 'O_BGA', label: '球類運動', categories: {
        LSVO: '排球課程',
        LSTT: '桌球課程',
        LSBA: '羽球課程',
        LSBAS: '籃球課程',
        LSTE: '網球課程',
        LSGO: '高爾夫球課程',
      }},
      {occupation: 'O_BOX', label: '拳擊運動', categories: {
        LSBOX: '拳擊課程',
        LSKI: '踢拳課程',
        LSTH: '泰拳課程',
      }},
      {occupation: 'O_MMA', label: '武術運動', categories: {
        LSTAI: '太極拳課程',
        LSWC: '詠春拳課程',
        LSTA: '跆拳道課程',
        LSKM: '以色列格鬥術課程',
      }},
      {occupation: 'O_OSL', label: '其他運動', categories: {
        LSRC: '攀岩課程',
        LSSK: '滑板課程',
      }},
      {occupation: 'O_WAT', label: '水類運動', categories: {
        LHSC: '潛水課程',
      }},
    ],
  },
  {
    subVertical: 'Lifestyle',
    label: '個人生活',
    subverticalMenuIndex: 13,
    landingIndex: 5,
    tintColor: '#A1D66A',
    occupations: [
      {occupation: 'O_REL', label: '感情輔導', categories: {}},
      {occupation: 'O_HOR', label: '星相改運', categories: {
        HOFS: '風水命理',
      }},
      {occupation: 'O_GAF', label: '禮物與鮮花', categories: {
        OFGE: '花束',
        OFEV: '活動鮮花',
      }},
      {occupation: 'O_OLS', label: '其他生活事項', categories: {
        EOGA: '聚會遊戲',
        OPPI: '徵信服務',
      }},
    ],
  },
  {
    subVertical: 'Personal Enhancement',
    label: '職業培訓',
    occupations: [
      {occupation: 'O_BUS', label: '職場技能', categories: {
        LHPR: '程式設計課程',
      }},
      {occupation: 'O_OTS', label: '其他技能', categories: {
        LHDRI: '駕駛課程',
      }},
      {occupation: 'O_VOC', label: '職業培訓', categories: {}},
    ],
  },
  {
    subVertical: 'Administration & Office Support',
    label: '行政與辦公室事務',
    occupations: [
      {occupation: 'O_VER', label: '場地出租', categories: {}},
      {occupation: 'O_ACC', label: '會計及簿記', categories: {}},
      {occupation: 'O_OCL', label: '辦公室清潔', categories: {
        BOCA: '辦公室地毯清洗',
        BOOFC: '辦公室清潔',
      }},
      {occupation: 'O_ORE', label: '辦公室改善工程', categories: {
        BGRIN: '店面室內設計',
        BGOF: '辦公室設計',
        BOSR: '店面裝潢',
        BOCL: '地板保養',
      }},
    ],
  },
  {
    subVertical: 'Others',
    label: '其他服務',
    occupations: [
      {occupation: 'O_TRA', label: '翻譯校對', categories: {
        OECEE: '中文校對',
        OEEEE: '英文校對',
        OTEN: '英文翻譯',
        OERE: '履歷撰寫',
        OTCH: '中文翻譯',
      }},
      {occupation: 'O_GAD', label: '電子維修', categories: {
        HRTA: '平板電腦維修',
        HRCO: '電腦維修',
        HRMO: '手機維修',
        HRLA: '筆記型電腦維修',
      }},
      {occupation: 'O_CAR', label: '汽車護理', categories: {}},
      {occupation: 'O_DCU', label: '設計與訂製', categories: {
        OCRE: '紅包袋訂製',
        OCSP: '運動服訂製',
        OCPO: 'POLO 衫訂製',
        OCTS: 'T 恤訂製',
        BGTS: 'T 恤設計',
        OCWB: '水壺訂製',
        OCPU: '套頭衫訂製',
        OCHO: '連帽上衣訂製',
        OCJA: '外套訂製',
      }},
      {occupation: 'O_QUA', label: '品質檢驗', categories: {}},
      {occupation: 'O_TAN', label: '運輸服務', categories: {}},
    ],
  },
]
