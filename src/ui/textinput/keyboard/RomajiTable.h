/*
 * Maps typed Latin letters to kana as one flat list that can be searched in both directions. From
 * romaji to kana, a spelling has a single row. From kana to romaji, there can be several, and the
 * first match in list order is the preferred one: for し, "si" comes before "ci" and "shi". The
 * rows are not in alphabetical order, so a binary search would fail, and moving rows can change
 * which spelling is preferred.
 */
#pragma once

#include <string_view>

namespace game {

// Both views point to string literals, which live as long as the program, so rows can be copied
// and kept freely.
struct RomajiRow {
    // One to four lower-case letters, so input in capitals must be lowered before comparing. No
    // spelling is the beginning of another, so a match from the front is final: "n" and "ny" match
    // nothing, then "nya" gives にゃ. From the back this doesn't hold, as "kya" also ends with "ya"
    // and "a". A single "n" and doubled consonants such as "kka" have no rows; ん is "nn" or "xn".
    std::string_view romaji;
    // One or two characters, one per element. A pair such as きゃ has its own row, "kya", but its
    // parts have rows too, "ki" and "lya", so a search for the shortest spelling must try two
    // characters before one. The characters are hiragana except for ヴ, ヵ and ヶ, so "va" gives a
    // katakana ヴ followed by a hiragana ぁ.
    std::u32string_view kana;
};

// Kana with the Latin letters (romaji) to type them. If there are several ways to type a kana, the most common one
// comes first.
inline constexpr RomajiRow RomajiTable[] = {
    // clang-format off
    {"a", U"あ"}, {"i", U"い"}, {"u", U"う"}, {"e", U"え"}, {"o", U"お"}, {"ka", U"か"}, {"ki", U"き"},
    {"ku", U"く"}, {"ke", U"け"}, {"ko", U"こ"}, {"sa", U"さ"}, {"si", U"し"}, {"su", U"す"}, {"se", U"せ"},
    {"so", U"そ"}, {"ta", U"た"}, {"ti", U"ち"}, {"tu", U"つ"}, {"te", U"て"}, {"to", U"と"}, {"na", U"な"},
    {"ni", U"に"}, {"nu", U"ぬ"}, {"ne", U"ね"}, {"no", U"の"}, {"nn", U"ん"}, {"ha", U"は"}, {"hi", U"ひ"},
    {"hu", U"ふ"}, {"he", U"へ"}, {"ho", U"ほ"}, {"ma", U"ま"}, {"mi", U"み"}, {"mu", U"む"}, {"me", U"め"},
    {"mo", U"も"}, {"ya", U"や"}, {"yi", U"い"}, {"yu", U"ゆ"}, {"ye", U"いぇ"}, {"yo", U"よ"}, {"ra", U"ら"},
    {"ri", U"り"}, {"ru", U"る"}, {"re", U"れ"}, {"ro", U"ろ"}, {"wa", U"わ"}, {"wi", U"うぃ"}, {"wu", U"う"},
    {"we", U"うぇ"}, {"wo", U"を"}, {"ca", U"か"}, {"ci", U"し"}, {"cu", U"く"}, {"ce", U"せ"}, {"co", U"こ"},
    {"ga", U"が"}, {"gi", U"ぎ"}, {"gu", U"ぐ"}, {"ge", U"げ"}, {"go", U"ご"}, {"za", U"ざ"}, {"zi", U"じ"},
    {"zu", U"ず"}, {"ze", U"ぜ"}, {"zo", U"ぞ"}, {"da", U"だ"}, {"di", U"ぢ"}, {"du", U"づ"}, {"de", U"で"},
    {"do", U"ど"}, {"ba", U"ば"}, {"bi", U"び"}, {"bu", U"ぶ"}, {"be", U"べ"}, {"bo", U"ぼ"}, {"pa", U"ぱ"},
    {"pi", U"ぴ"}, {"pu", U"ぷ"}, {"pe", U"ぺ"}, {"po", U"ぽ"}, {"la", U"ぁ"}, {"li", U"ぃ"}, {"lu", U"ぅ"},
    {"le", U"ぇ"}, {"lo", U"ぉ"}, {"xa", U"ぁ"}, {"xi", U"ぃ"}, {"xu", U"ぅ"}, {"xe", U"ぇ"}, {"xo", U"ぉ"},
    {"ltu", U"っ"}, {"ltsu", U"っ"}, {"lka", U"ヵ"}, {"lke", U"ヶ"}, {"lwa", U"ゎ"}, {"lya", U"ゃ"}, {"lyi", U"ぃ"},
    {"lyu", U"ゅ"}, {"lye", U"ぇ"}, {"lyo", U"ょ"}, {"xya", U"ゃ"}, {"xyi", U"ぃ"}, {"xyu", U"ゅ"}, {"xye", U"ぇ"},
    {"xyo", U"ょ"}, {"wha", U"うぁ"}, {"whi", U"うぃ"}, {"whu", U"う"}, {"whe", U"うぇ"}, {"who", U"うぉ"},
    {"kya", U"きゃ"}, {"kyi", U"きぃ"}, {"kyu", U"きゅ"}, {"kye", U"きぇ"}, {"kyo", U"きょ"}, {"qa", U"くぁ"},
    {"qi", U"くぃ"}, {"qu", U"く"}, {"qe", U"くぇ"}, {"qo", U"くぉ"}, {"qya", U"くゃ"}, {"qyi", U"くぃ"},
    {"qyu", U"くゅ"}, {"qye", U"くぇ"}, {"qyo", U"くょ"}, {"sya", U"しゃ"}, {"syi", U"しぃ"}, {"syu", U"しゅ"},
    {"sye", U"しぇ"}, {"syo", U"しょ"}, {"sha", U"しゃ"}, {"shi", U"し"}, {"shu", U"しゅ"}, {"she", U"しぇ"},
    {"sho", U"しょ"}, {"tya", U"ちゃ"}, {"tyi", U"ちぃ"}, {"tyu", U"ちゅ"}, {"tye", U"ちぇ"}, {"tyo", U"ちょ"},
    {"cya", U"ちゃ"}, {"cyi", U"ちぃ"}, {"cyu", U"ちゅ"}, {"cye", U"ちぇ"}, {"cyo", U"ちょ"}, {"cha", U"ちゃ"},
    {"chi", U"ち"}, {"chu", U"ちゅ"}, {"che", U"ちぇ"}, {"cho", U"ちょ"}, {"tha", U"てゃ"}, {"thi", U"てぃ"},
    {"thu", U"てゅ"}, {"the", U"てぇ"}, {"tho", U"てょ"}, {"tsa", U"つぁ"}, {"tsi", U"つぃ"}, {"tsu", U"つ"},
    {"tse", U"つぇ"}, {"tso", U"つぉ"}, {"nya", U"にゃ"}, {"nyi", U"にぃ"}, {"nyu", U"にゅ"}, {"nye", U"にぇ"},
    {"nyo", U"にょ"}, {"hya", U"ひゃ"}, {"hyi", U"ひぃ"}, {"hyu", U"ひゅ"}, {"hye", U"ひぇ"}, {"hyo", U"ひょ"},
    {"fa", U"ふぁ"}, {"fi", U"ふぃ"}, {"fu", U"ふ"}, {"fe", U"ふぇ"}, {"fo", U"ふぉ"}, {"mya", U"みゃ"},
    {"myi", U"みぃ"}, {"myu", U"みゅ"}, {"mye", U"みぇ"}, {"myo", U"みょ"}, {"rya", U"りゃ"}, {"ryi", U"りぃ"},
    {"ryu", U"りゅ"}, {"rye", U"りぇ"}, {"ryo", U"りょ"}, {"gya", U"ぎゃ"}, {"gyi", U"ぎぃ"}, {"gyu", U"ぎゅ"},
    {"gye", U"ぎぇ"}, {"gyo", U"ぎょ"}, {"ja", U"じゃ"}, {"ji", U"じ"}, {"ju", U"じゅ"}, {"je", U"じぇ"},
    {"jo", U"じょ"}, {"jya", U"じゃ"}, {"jyi", U"じぃ"}, {"jyu", U"じゅ"}, {"jye", U"じぇ"}, {"jyo", U"じょ"},
    {"zya", U"じゃ"}, {"zyi", U"じぃ"}, {"zyu", U"じゅ"}, {"zye", U"じぇ"}, {"zyo", U"じょ"}, {"dya", U"ぢゃ"},
    {"dyi", U"ぢぃ"}, {"dyu", U"ぢゅ"}, {"dye", U"ぢぇ"}, {"dyo", U"ぢょ"}, {"dha", U"でゃ"}, {"dhi", U"でぃ"},
    {"dhu", U"でゅ"}, {"dhe", U"でぇ"}, {"dho", U"でょ"}, {"bya", U"びゃ"}, {"byi", U"びぃ"}, {"byu", U"びゅ"},
    {"bye", U"びぇ"}, {"byo", U"びょ"}, {"pya", U"ぴゃ"}, {"pyi", U"ぴぃ"}, {"pyu", U"ぴゅ"}, {"pye", U"ぴぇ"},
    {"pyo", U"ぴょ"}, {"va", U"ヴぁ"}, {"vi", U"ヴぃ"}, {"vu", U"ヴ"}, {"ve", U"ヴぇ"}, {"vo", U"ヴぉ"},
    {"vya", U"ヴゃ"}, {"vyi", U"ヴぃ"}, {"vyu", U"ヴゅ"}, {"vye", U"ヴぇ"}, {"vyo", U"ヴょ"}, {"qwa", U"くぁ"},
    {"qwi", U"くぃ"}, {"qwu", U"くぅ"}, {"qwe", U"くぇ"}, {"qwo", U"くぉ"}, {"swa", U"すぁ"}, {"swi", U"すぃ"},
    {"swu", U"すぅ"}, {"swe", U"すぇ"}, {"swo", U"すぉ"}, {"twa", U"とぁ"}, {"twi", U"とぃ"}, {"twu", U"とぅ"},
    {"twe", U"とぇ"}, {"two", U"とぉ"}, {"fwa", U"ふぁ"}, {"fwi", U"ふぃ"}, {"fwu", U"ふぅ"}, {"fwe", U"ふぇ"},
    {"fwo", U"ふぉ"}, {"gwa", U"ぐぁ"}, {"gwi", U"ぐぃ"}, {"gwu", U"ぐぅ"}, {"gwe", U"ぐぇ"}, {"gwo", U"ぐぉ"},
    {"dwa", U"どぁ"}, {"dwi", U"どぃ"}, {"dwu", U"どぅ"}, {"dwe", U"どぇ"}, {"dwo", U"どぉ"}, {"fya", U"ふゃ"},
    {"fyi", U"ふぃ"}, {"fyu", U"ふゅ"}, {"fye", U"ふぇ"}, {"fyo", U"ふょ"}, {"kwa", U"くぁ"}, {"xwa", U"ゎ"},
    {"xn", U"ん"}, {"wyi", U"ゐ"}, {"wye", U"ゑ"}, {"xka", U"ヵ"}, {"xke", U"ヶ"}, {"xtu", U"っ"}, {"xtsu", U"っ"}, // clang-format on
};

} // namespace game
