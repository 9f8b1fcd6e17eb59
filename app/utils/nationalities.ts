import type { Locale, Names } from '../types/languages'
import { foldLetters, sortByName } from './alphabet'

// Written out, since phones can't name countries themselves. Comes with the picker that shows it.

type Nationality = {
  /** Two letters, as ISO 3166 has them. */
  code: string
  flag: string
  names: Names
}

/** A pair of these letters is drawn as a flag. */
const getFlag = (code: string) => String.fromCodePoint(...[...code].map(letter => letter.charCodeAt(0) - 65 + 0x1f1e6))

/** Many write "ه" for "ة" and "ي" for "ى": to a search each pair is one letter, too. */
const simplify = (text: string) => foldLetters(text).replace(/ة/g, 'ه').replace(/ى/g, 'ي').trim()

const readTable = (): Nationality[] =>
  table.split('\n').map(row => {
    const [code = '', en = '', ar = ''] = row.split('|')
    return { code, flag: getFlag(code), names: { en, ar } }
  })

export const findNationality = (code: string | null | undefined) =>
  nationalities.find(nationality => nationality.code === code)

/** In either language: on a phone in Arabic the keyboard may still be English. */
export function searchNationalities(text: string) {
  const wanted = simplify(text)
  return nationalities.filter(({ names }) => [names.en, names.ar].some(name => simplify(name).includes(wanted)))
}

export const sortNationalities = (locale: Locale) => sortByName(nationalities, ({ names }) => names[locale])

const table = `AF|Afghanistan|أفغانستان
AX|Åland Islands|جزر آلاند
AL|Albania|ألبانيا
DZ|Algeria|الجزائر
AS|American Samoa|ساموا الأمريكية
AD|Andorra|أندورا
AO|Angola|أنغولا
AI|Anguilla|أنغويلا
AG|Antigua & Barbuda|أنتيغوا وبربودا
AR|Argentina|الأرجنتين
AM|Armenia|أرمينيا
AW|Aruba|أروبا
AU|Australia|أستراليا
AT|Austria|النمسا
AZ|Azerbaijan|أذربيجان
BS|Bahamas|جزر البهاما
BH|Bahrain|البحرين
BD|Bangladesh|بنغلاديش
BB|Barbados|بربادوس
BY|Belarus|بيلاروس
BE|Belgium|بلجيكا
BZ|Belize|بليز
BJ|Benin|بنين
BM|Bermuda|برمودا
BT|Bhutan|بوتان
BO|Bolivia|بوليفيا
BA|Bosnia & Herzegovina|البوسنة والهرسك
BW|Botswana|بوتسوانا
BR|Brazil|البرازيل
IO|British Indian Ocean Territory|الإقليم البريطاني في المحيط الهندي
VG|British Virgin Islands|جزر فيرجن البريطانية
BN|Brunei|بروناي
BG|Bulgaria|بلغاريا
BF|Burkina Faso|بوركينا فاسو
BI|Burundi|بوروندي
KH|Cambodia|كمبوديا
CM|Cameroon|الكاميرون
CA|Canada|كندا
CV|Cape Verde|الرأس الأخضر
BQ|Caribbean Netherlands|هولندا الكاريبية
KY|Cayman Islands|جزر كايمان
CF|Central African Republic|جمهورية أفريقيا الوسطى
TD|Chad|تشاد
CL|Chile|تشيلي
CN|China|الصين
CX|Christmas Island|جزيرة كريسماس
CC|Cocos (Keeling) Islands|جزر كوكوس (كيلينغ)
CO|Colombia|كولومبيا
KM|Comoros|جزر القمر
CG|Congo (Brazzaville)|الكونغو - برازافيل
CD|Congo (Kinshasa)|الكونغو - كينشاسا
CK|Cook Islands|جزر كوك
CR|Costa Rica|كوستاريكا
CI|Côte d’Ivoire|ساحل العاج
HR|Croatia|كرواتيا
CU|Cuba|كوبا
CW|Curaçao|كوراساو
CY|Cyprus|قبرص
CZ|Czechia|التشيك
DK|Denmark|الدانمرك
DJ|Djibouti|جيبوتي
DM|Dominica|دومينيكا
DO|Dominican Republic|جمهورية الدومينيكان
EC|Ecuador|الإكوادور
EG|Egypt|مصر
SV|El Salvador|السلفادور
GQ|Equatorial Guinea|غينيا الاستوائية
ER|Eritrea|إريتريا
EE|Estonia|إستونيا
SZ|Eswatini|إسواتيني
ET|Ethiopia|إثيوبيا
FK|Falkland Islands|جزر فوكلاند
FO|Faroe Islands|جزر فارو
FJ|Fiji|فيجي
FI|Finland|فنلندا
FR|France|فرنسا
GF|French Guiana|غويانا الفرنسية
PF|French Polynesia|بولينيزيا الفرنسية
GA|Gabon|الغابون
GM|Gambia|غامبيا
GE|Georgia|جورجيا
DE|Germany|ألمانيا
GH|Ghana|غانا
GI|Gibraltar|جبل طارق
GR|Greece|اليونان
GL|Greenland|غرينلاند
GD|Grenada|غرينادا
GP|Guadeloupe|غوادلوب
GU|Guam|غوام
GT|Guatemala|غواتيمالا
GG|Guernsey|غيرنزي
GN|Guinea|غينيا
GW|Guinea-Bissau|غينيا بيساو
GY|Guyana|غيانا
HT|Haiti|هايتي
HN|Honduras|هندوراس
HK|Hong Kong|هونغ كونغ
HU|Hungary|هنغاريا
IS|Iceland|آيسلندا
IN|India|الهند
ID|Indonesia|إندونيسيا
IR|Iran|إيران
IQ|Iraq|العراق
IE|Ireland|أيرلندا
IM|Isle of Man|جزيرة مان
IT|Italy|إيطاليا
JM|Jamaica|جامايكا
JP|Japan|اليابان
JE|Jersey|جيرسي
JO|Jordan|الأردن
KZ|Kazakhstan|كازاخستان
KE|Kenya|كينيا
KI|Kiribati|كيريباتي
KW|Kuwait|الكويت
KG|Kyrgyzstan|قيرغيزستان
LA|Laos|لاوس
LV|Latvia|لاتفيا
LB|Lebanon|لبنان
LS|Lesotho|ليسوتو
LR|Liberia|ليبيريا
LY|Libya|ليبيا
LI|Liechtenstein|ليختنشتاين
LT|Lithuania|ليتوانيا
LU|Luxembourg|لوكسمبورغ
MO|Macao|ماكاو
MG|Madagascar|مدغشقر
MW|Malawi|ملاوي
MY|Malaysia|ماليزيا
MV|Maldives|جزر المالديف
ML|Mali|مالي
MT|Malta|مالطا
MH|Marshall Islands|جزر مارشال
MQ|Martinique|جزر المارتينيك
MR|Mauritania|موريتانيا
MU|Mauritius|موريشيوس
YT|Mayotte|مايوت
MX|Mexico|المكسيك
FM|Micronesia|ميكرونيزيا
MD|Moldova|مولدوفا
MC|Monaco|موناكو
MN|Mongolia|منغوليا
ME|Montenegro|الجبل الأسود
MS|Montserrat|مونتسرات
MA|Morocco|المغرب
MZ|Mozambique|موزمبيق
MM|Myanmar|ميانمار
NA|Namibia|ناميبيا
NR|Nauru|ناورو
NP|Nepal|نيبال
NL|Netherlands|هولندا
NC|New Caledonia|كاليدونيا الجديدة
NZ|New Zealand|نيوزيلندا
NI|Nicaragua|نيكاراغوا
NE|Niger|النيجر
NG|Nigeria|نيجيريا
NU|Niue|نيوي
NF|Norfolk Island|جزيرة نورفولك
KP|North Korea|كوريا الشمالية
MK|North Macedonia|مقدونيا الشمالية
MP|Northern Mariana Islands|جزر ماريانا الشمالية
NO|Norway|النرويج
OM|Oman|عُمان
PK|Pakistan|باكستان
PW|Palau|بالاو
PS|Palestine|فلسطين
PA|Panama|بنما
PG|Papua New Guinea|بابوا غينيا الجديدة
PY|Paraguay|باراغواي
PE|Peru|بيرو
PH|Philippines|الفلبين
PL|Poland|بولندا
PT|Portugal|البرتغال
PR|Puerto Rico|بورتوريكو
QA|Qatar|قطر
RE|Réunion|روينيون
RO|Romania|رومانيا
RU|Russia|روسيا
RW|Rwanda|رواندا
WS|Samoa|ساموا
SM|San Marino|سان مارينو
ST|São Tomé & Príncipe|ساو تومي وبرينسيبي
SA|Saudi Arabia|السعودية
SN|Senegal|السنغال
RS|Serbia|صربيا
SC|Seychelles|سيشل
SL|Sierra Leone|سيراليون
SG|Singapore|سنغافورة
SX|Sint Maarten|سانت مارتن
SK|Slovakia|سلوفاكيا
SI|Slovenia|سلوفينيا
SB|Solomon Islands|جزر سليمان
SO|Somalia|الصومال
ZA|South Africa|جنوب أفريقيا
KR|South Korea|كوريا الجنوبية
SS|South Sudan|جنوب السودان
ES|Spain|إسبانيا
LK|Sri Lanka|سريلانكا
BL|St. Barthélemy|سان بارتليمي
SH|St. Helena|سانت هيلينا
KN|St. Kitts & Nevis|سانت كيتس ونيفيس
LC|St. Lucia|سانت لوسيا
MF|St. Martin|سان مارتن
PM|St. Pierre & Miquelon|سان بيير ومكويلون
VC|St. Vincent & Grenadines|سانت فنسنت وجزر غرينادين
SD|Sudan|السودان
SR|Suriname|سورينام
SJ|Svalbard & Jan Mayen|سفالبارد وجان ماين
SE|Sweden|السويد
CH|Switzerland|سويسرا
SY|Syria|سوريا
TW|Taiwan|تايوان
TJ|Tajikistan|طاجيكستان
TZ|Tanzania|تنزانيا
TH|Thailand|تايلاند
TL|Timor-Leste|تيمور - ليشتي
TG|Togo|توغو
TK|Tokelau|توكيلاو
TO|Tonga|تونغا
TT|Trinidad & Tobago|ترينيداد وتوباغو
TN|Tunisia|تونس
TR|Türkiye|تركيا
TM|Turkmenistan|تركمانستان
TC|Turks & Caicos Islands|جزر توركس وكايكوس
TV|Tuvalu|توفالو
VI|U.S. Virgin Islands|جزر فيرجن الأمريكية
UG|Uganda|أوغندا
UA|Ukraine|أوكرانيا
AE|United Arab Emirates|الإمارات
GB|United Kingdom|المملكة المتحدة
US|United States|الولايات المتحدة
UY|Uruguay|أورغواي
UZ|Uzbekistan|أوزبكستان
VU|Vanuatu|فانواتو
VA|Vatican City|الفاتيكان
VE|Venezuela|فنزويلا
VN|Vietnam|فيتنام
WF|Wallis & Futuna|جزر والس وفوتونا
EH|Western Sahara|الصحراء الغربية
YE|Yemen|اليمن
ZM|Zambia|زامبيا
ZW|Zimbabwe|زيمبابوي`

export const nationalities = readTable()
