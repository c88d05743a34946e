/*
 * Builds the texts shown to the player from message templates, numbers and dates, and reads
 * commands typed into the chat. Most formatters fetch a template from a Message and pass it to
 * Replace(), which walks over the text and lets ReplaceTag() handle known tags and AddText() copy
 * the rest. The words for the numbered tags are static and shared by all callers, and a call of
 * Replace() with arguments overwrites all of them. Initialize() must run before a text with a name
 * tag is replaced. The chat functions share GetCommandArgument() and ParseArgument(), which treat
 * bad input as a missing value.
 */
#include "data/text/TextUtil.h"

#include "core/const/ErrorCode.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ShopMsgNo.h"
#include "core/message/Message.h"
#include "core/text/CharCode.h"
#include "core/util/TimeUtil.h"
#include "data/master/social/MasterEmotionData.h"
#include "data/master/social/MasterStampData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/text/LineBreak.h"
#include "engine/text/Utf.h"
#include "net/ServerTime.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdlib>
#include <iterator>

namespace game {
namespace {

// The positions of x0 to x6 are also their indices in _replaceWords, so the order matters.
// kNameTag must remain the position of "name".
constexpr std::string_view kTextTags[] = {"x0", "x1", "x2", "x3", "x4", "x5", "x6", "name"};
constexpr std::size_t kNameTag = 7;

// Not owned: the SaveData passed to Initialize() must stay alive as long as name tags are
// replaced.
const SaveData* names = nullptr; // contains the names of the player and the partner

constexpr char32_t kBroken = 0xFFFD; // represents an invalid or incomplete character

// Uses AddText() and not Replace(), so a tag inside a replacement word is copied as it is and not
// expanded in the same pass. AddText() advances the index.
void AppendFiltered(std::string& sb, std::string_view word) {
    for (std::size_t i = 0; i < word.size();)
        TextUtil::AddText(sb, word, i);
}

// Any other value gives an empty name, so that the tag disappears from the text.
std::string_view GetCharacterName(std::string_view which) {
    if (which == "player")
        return names->GetPlayer().name;
    if (which == "partner")
        return names->GetPartner().name;
    return {};
}

std::string WithTwoDigits(std::int32_t number) { return TextUtil::GetNumberTextwWithZoroFill(number, 2); }

// Returns the text after the command's name, or nullopt if the line doesn't start with it.
std::optional<std::string_view> GetCommandArgument(std::string_view text, std::string_view command) {
    // The separator stays in the result: "/stamp 5" gives " 5", and ParseArgument() trims the
    // space.
    return text.starts_with(command) ? std::optional(text.substr(command.size())) : std::nullopt;
}

// Converts a string to a number. Returns nullopt if it contains anything else except surrounding whitespace.
template <class Number>
std::optional<Number> ParseArgument(std::string_view text) {
    constexpr std::string_view blanks = " \t\n\v\f\r";
    // For blank text the search returns npos, which min() limits to the size, because
    // remove_prefix() must not go beyond the end.
    text.remove_prefix(std::min(text.find_first_not_of(blanks), text.size()));
    // If nothing is found, npos + 1 wraps around to 0 and the text becomes empty.
    text = text.substr(0, text.find_last_not_of(blanks) + 1);
    // from_chars doesn't accept a leading plus sign, so it is removed here. "+-5" keeps its plus
    // and is rejected, instead of being read as -5.
    if (text.starts_with('+') && !text.starts_with("+-"))
        text.remove_prefix(1);
    Number number{};
    const char* const end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, number);
    // Empty text and numbers out of range set the error. For "12a" there is no error, but parsing
    // stops at the "a" before the end, so this is rejected as well.
    return error == std::errc() && stop == end ? std::optional(number) : std::nullopt;
}

// Another command, a missing number and an unreadable number all end up as 0, because the empty
// string can't be parsed.
std::int32_t GetNumberOfCommand(std::string_view text, std::string_view command) {
    return ParseArgument<std::int32_t>(GetCommandArgument(text, command).value_or("")).value_or(0);
}

} // namespace

std::array<std::string, 7> TextUtil::_replaceWords;

// Tags and their replacements

void TextUtil::Initialize(const SaveData& saveData) {
    // Only the address is stored. The words are cleared so that none remain from earlier calls.
    names = &saveData;
    _replaceWords = {};
}

// at() throws std::out_of_range for an index above 6, and also for a negative one, which becomes a
// huge unsigned value.
void TextUtil::SetReplaceWord(std::int32_t index, std::string_view word) { _replaceWords.at(index) = word; }

// Exactly one of the two functions advances the index in each round. If ReplaceTag() returns false
// it leaves the index alone, and AddText() copies the "<" like any other character, which
// preserves the tags meant for the renderer.
std::string TextUtil::Replace(std::string_view text) {
    std::string result;
    result.reserve(text.size());
    for (std::size_t i = 0; i < text.size();)
        if (!ReplaceTag(result, text, i))
            AddText(result, text, i);
    return result;
}

// Replaces all seven words, so omitted arguments become empty and their tags vanish, whatever
// SetReplaceWord() stored before.
std::string TextUtil::Replace(std::string_view text, std::string_view word_0, std::string_view word_1,
                              std::string_view word_2, std::string_view word_3, std::string_view word_4,
                              std::string_view word_5, std::string_view word_6) {
    const std::string_view words[] = {word_0, word_1, word_2, word_3, word_4, word_5, word_6};
    std::ranges::copy(words, _replaceWords.begin());
    return Replace(text);
}

// If there is a tag at `index`, appends its replacement and moves `index` behind the tag. Otherwise returns false.
bool TextUtil::ReplaceTag(std::string& sb, std::string_view text, std::size_t& index) {
    if (text[index] != '<')
        return false;
    std::size_t begin = index + 1;
    const bool closing = text.substr(begin).starts_with('/');
    begin += closing;
    const auto isHere = [&](std::string_view name) { return text.substr(begin).starts_with(name); };
    // Compares only the beginning of the tag, directly behind "<" or "</".
    const auto name = std::ranges::find_if(kTextTags, isHere);
    if (name == std::end(kTextTags))
        return false;
    const std::size_t value = begin + name->size();
    const std::size_t end = text.find('>', value);
    if (end == text.npos)
        return false;

    // A closing tag is removed without output, as is a name tag without "=". In "<name=player>"
    // the value index is 5 and the end is 12, so the 6 characters from index 6 on are looked up:
    // "player".
    const std::size_t tag = name - std::begin(kTextTags);
    if (!closing && tag != kNameTag)
        AppendFiltered(sb, _replaceWords[tag]);
    else if (!closing && text[value] == '=')
        AppendFiltered(sb, GetCharacterName(text.substr(value + 1, end - value - 1)));
    index = end + 1;
    return true;
}

// NextCodePoint() moves the index behind the character, so the bytes from start to index are
// exactly this character. Broken input becomes a question mark, and variation selectors are
// dropped.
void TextUtil::AddText(std::string& sb, std::string_view text, std::size_t& index) {
    const std::size_t start = index;
    const char32_t c = engine::NextCodePoint(text, index);
    if (c == kBroken)
        sb += '?';
    else if (!CharCode::IsVariationSelector(c))
        sb.append(text, start, index - start);
}

// Inserts an invisible character into each tag, so that it isn't interpreted.
std::string TextUtil::EscapeTags(std::string_view s) {
    constexpr std::string_view zeroWidthSpace = "\u200B";
    std::string text;
    // Going byte by byte is fine in UTF-8, where the byte of "<" never occurs inside a longer
    // character. "<x0>" gets the invisible character before the "x", so ReplaceTag() no longer
    // finds a known name there.
    for (const char c : s) {
        text += c;
        if (c == '<')
            text += zeroWidthSpace;
    }
    return text;
}

// Formatting numbers

std::string TextUtil::CommonFraction(std::int32_t numerator, std::int32_t denominator) {
    return std::to_string(numerator) + "/" + std::to_string(denominator);
}

std::string TextUtil::GetNumberTextWithComma(std::int64_t number) {
    std::string text = std::to_string(number);
    // Is 1 for negative numbers, so that no comma follows the sign: for -123456 a comma is
    // inserted at 4, and the loop ends at 1 with "-123,456". Working from the back keeps the
    // remaining positions valid.
    const std::ptrdiff_t first = number < 0;
    for (std::ptrdiff_t i = std::ssize(text) - 3; i > first; i -= 3)
        text.insert(i, 1, ',');
    return text;
}

std::string TextUtil::GetNumberTextwWithZoroFill(std::int32_t number, std::int32_t digit) {
    // The number is widened first because the absolute value of the smallest 32-bit number doesn't
    // fit into 32 bits. The sign doesn't count as a digit, so -5 with two digits becomes "-05",
    // and longer numbers aren't cut.
    const std::string digits = std::to_string(std::abs(std::int64_t{number}));
    const std::ptrdiff_t zeros = std::max<std::ptrdiff_t>(digit - std::ssize(digits), 0);
    return (number < 0 ? "-" : "") + std::string(zeros, '0') + digits;
}

std::string TextUtil::GetDownloadSizeText(std::int64_t downloadSize, const Message& commonMessage) {
    if (downloadSize < 1)
        return {};
    // The size is shifted to one unit below the chosen one, and the division by 1024 further down
    // does the last step and keeps the fraction. For example, 1572864 bytes become 1536 KB, then
    // 1.5 and finally "1.50" MB.
    std::int32_t unit = CommonMsgNo::COMMON_MSG_SIZE_BY_KB;
    if (downloadSize >= 1 << 30) {
        unit = CommonMsgNo::COMMON_MSG_SIZE_BY_GB;
        downloadSize >>= 20;
    } else if (downloadSize >= 1 << 20) {
        unit = CommonMsgNo::COMMON_MSG_SIZE_BY_MB;
        downloadSize >>= 10;
    }
    // Rounding before splitting lets a carry reach the whole part: 2047 bytes are 199.9
    // hundredths, rounded to 200, which gives "2.00" and not "1.100".
    const std::int64_t hundredths = std::llround(static_cast<double>(downloadSize) / 1024 * 100);
    const std::string value =
        std::to_string(hundredths / 100) + "." + WithTwoDigits(static_cast<std::int32_t>(hundredths % 100));
    // The inner call finishes before the outer one stores its own words, so sharing _replaceWords
    // does no harm here.
    return Replace(commonMessage.GetMessage(CommonMsgNo::TITLE_MSG_ALERT_ASSET_DOWNLOAD_ALL_CONTENT_DOWNLOAD_SIZE),
                   Replace(commonMessage.GetMessage(unit), value));
}

std::string TextUtil::GetCommonErrorMsg(ErrorCode errorCode, const Message& commonMessage) {
    // The messages are in the same order as the error codes. The last few codes have no message.
    constexpr std::int32_t unknown = CommonMsgNo::COMMON_MSG_ALERT_ERROR_UNKNOWN_CONTENT;
    const auto code = static_cast<std::uint32_t>(errorCode);
    // Codes outside this range use distance 0 and thus the message for unknown errors. The text
    // still receives the real code in hexadecimal.
    const bool known = errorCode > ErrorCode::Unknown && errorCode <= ErrorCode::NetworkDisconnectByServerLogic;
    const std::uint32_t place = known ? code - static_cast<std::uint32_t>(ErrorCode::Unknown) : 0;
    return Replace(commonMessage.GetMessage(unknown + static_cast<std::int32_t>(place)),
                   CharCode::IntToHex(static_cast<std::int32_t>(code)));
}

// Formatting dates and times

std::string TextUtil::GetLeftTimeText(std::int64_t limitUnixTime, DateTime serverTime,
                                      const FieldMessageResource& message) {
    // Both times must be on the server's clock before they are subtracted, so the limit is
    // converted to UTC and from there to server time.
    const DateTime limit = TimeUtil::UnixTime2DateTime(limitUnixTime).ToUniversalTime();
    const std::int64_t ticks = ServerTime::UtcTicksToServerTime(limit.ticks).ticks - serverTime.ticks;
    // An expired limit counts as 0 hours. Hours and days are rounded down: 90 minutes give 1 hour,
    // and 47 hours give 1 day.
    const std::int64_t hours = std::max<std::int64_t>(ticks, 0) / DateTime::TicksPerHour;
    if (hours < 24)
        return Replace(message.shopMessage.GetMessage(ShopMsgNo::SHOP_LEFT_TIME), std::to_string(hours));
    return Replace(message.shopMessage.GetMessage(ShopMsgNo::SHOP_LEFT_DAY), std::to_string(hours / 24));
}

std::string TextUtil::GetDateString(DateTime currentDate, DateTime targetDate, const Message& fieldMessage) {
    const std::int32_t year = targetDate.GetYear(), month = targetDate.GetMonth(), day = targetDate.GetDay();
    const bool sameYear = year == currentDate.GetYear();
    if (sameYear && month == currentDate.GetMonth()) {
        if (day == currentDate.GetDay())
            return Replace(fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_FRIEND_TALK_8));
        if (day == currentDate.GetDay() - 1)
            return Replace(fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_FRIEND_TALK_9));
    }
    const std::string week = GetDayOfWeekStr(targetDate.GetDayOfWeek(), fieldMessage);
    // Here the month is the word for <x0>. In the message with the year below, the year takes <x0>
    // and the other words move up by one.
    if (sameYear)
        return Replace(fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_FRIEND_TALK_10), std::to_string(month),
                       std::to_string(day), week);
    return Replace(fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_FRIEND_TALK_11), std::to_string(year),
                   std::to_string(month), std::to_string(day), week);
}

// Relies on the messages of the seven days having consecutive numbers, beginning with Sunday.
// Other values give an empty string.
std::string TextUtil::GetDayOfWeekStr(std::int32_t week, const Message& fieldMessage) {
    return week >= 0 && week <= 6 ? fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_FRIEND_TALK_12 + week) : "";
}

std::string TextUtil::GetTimeStringYMD(std::int32_t year, std::int32_t month, std::int32_t day) {
    return std::to_string(year) + "/" + WithTwoDigits(month) + "/" + WithTwoDigits(day);
}

std::string TextUtil::GetTimeStringHM(std::int32_t hour, std::int32_t minute) {
    return WithTwoDigits(hour) + ":" + WithTwoDigits(minute);
}

// Minutes are neither padded nor carried over into hours, so 75 minutes and 7 seconds give
// "75:07".
std::string TextUtil::GetTimeStringMS(std::int32_t minute, std::int32_t second) {
    return std::to_string(minute) + ":" + WithTwoDigits(second);
}

std::string TextUtil::ReplaceTime(std::string_view text, const DateTime& time) {
    return Replace(text, GetTimeStringYMD(time.GetYear(), time.GetMonth(), time.GetDay()),
                   GetTimeStringHM(time.GetHour(), time.GetMinute()));
}

// Filtering and wrapping strings

std::string TextUtil::RemoveEmoji(std::string_view s) {
    std::string result;
    result.reserve(s.size());
    for (std::size_t i = 0; i < s.size();) {
        const std::size_t start = i;
        // Decides by code point but copies the original bytes. Removed characters leave nothing
        // behind, whereas broken ones leave a question mark.
        const char32_t c = engine::NextCodePoint(s, i);
        if (c == kBroken)
            result += '?';
        else if (!CharCode::IsControl(c) && !CharCode::IsVariationSelector(c) && !CharCode::IsEmoji(c))
            result.append(s, start, i - start);
    }
    return result;
}

std::string TextUtil::WordWrap(std::string_view message, std::int32_t messageWidth) {
    std::string result;
    result.reserve(message.size());
    // The width of the current line, and the part of it behind the gap. If the line is broken at
    // the gap, that part becomes the beginning of the next line.
    std::int32_t width = 0, widthBehindGap = 0;
    std::size_t gap = 0; // last position where the line can be broken, or 0
    // Starting with a line break prevents a gap before the first character, which is why 0 can
    // stand for no gap.
    char32_t last = U'\n';
    for (std::size_t i = 0; i < message.size();) {
        const std::size_t start = i;
        const char32_t c = engine::NextCodePoint(message, i);
        // The text's own line break starts a new line. The old gap must be forgotten, or a later
        // break would be inserted into the finished line.
        if (c == U'\n') {
            width = 0;
            gap = 0;
        } else if (c != U'\r') {
            const std::int32_t length = CharCode::GetLengthByte(c);
            // Spaces at the end of a line can exceed the width.
            const auto isFull = [&] { return c != U' ' && width + length > messageWidth; };
            if (last != U'\n' && engine::CanBreakBetween(last, c)) {
                // A position in the result and not in the message, as inserted breaks make the
                // result longer.
                gap = result.size();
                widthBehindGap = 0;
            }
            // Moves the whole last word to the next line. With a width of 4 and "ab cd", the "d"
            // would be the fifth column, so if a break is allowed before the "c", one is inserted
            // at 3 and the new line starts with width 1.
            if (gap > 0 && isFull()) {
                result.insert(gap, 1, '\n');
                width = widthBehindGap;
                gap = 0;
            }
            // Checked again because the width may have changed. If the line is still full, there
            // is no gap left, as in a word longer than a line, and the word is cut before this
            // character.
            if (isFull()) {
                result += '\n';
                width = 0;
            }
            width += length;
            widthBehindGap += length;
        }
        last = c;
        result.append(message, start, i - start);
    }
    return result;
}

// Parsing chat commands

const EmotionData* TextUtil::TextCommandAnalysisForEmotion(std::string_view text, const MasterEmotionData& emotions) {
    // The whole text must equal the command. The result points into the records of the emotions,
    // so it is valid only as long as they are.
    if (!text.starts_with('/'))
        return nullptr;
    const auto found = std::ranges::find(emotions.records, text, &EmotionData::command);
    return found != emotions.records.end() ? &*found : nullptr;
}

// The target is written in any case, and is 0 if it is missing or unreadable. The return value
// only says whether the text starts with the command.
bool TextUtil::TextCommandAnalysisForActionEvent(std::string_view text, std::int32_t& outTargetId) {
    outTargetId = GetNumberOfCommand(text, "/actionevent");
    return text.starts_with("/actionevent");
}

const StampData* TextUtil::TextCommandAnalysisForStamp(std::string_view text, const MasterStampData& stamps) {
    // Keeps the optional, unlike GetNumberOfCommand(), so that an unreadable number gives null and
    // isn't looked up as ID 0.
    const auto id = ParseArgument<std::int32_t>(GetCommandArgument(text, "/stamp").value_or(""));
    return id ? stamps.GetById(*id) : nullptr;
}

// The argument isn't trimmed, so "/pvp_win 3" gives " 3". The bare command gives an empty string,
// which differs from nullopt.
std::optional<std::string> TextUtil::TextCommandAnalysisForPvPWin(std::string_view text) {
    const auto argument = GetCommandArgument(text, "/pvp_win");
    return argument ? std::optional(std::string(*argument)) : std::nullopt;
}

float TextUtil::TextCommandAnalysisForRotate(std::string_view text) {
    std::string argument(GetCommandArgument(text, "/rotation").value_or(""));
    std::erase(argument, ','); // remove thousands separators
    const auto angle = ParseArgument<float>(argument);
    // from_chars also reads "inf" and "nan" as numbers, so these are turned into -1000 here like a
    // missing angle.
    return angle && std::isfinite(*angle) ? *angle : -1000;
}

std::int32_t TextUtil::TextCommandAnalysisForFishingMotion(std::string_view text) {
    return GetNumberOfCommand(text, "/fishingMotion");
}

std::int32_t TextUtil::TextCommandAnalysisForMiningMotion(std::string_view text) {
    return GetNumberOfCommand(text, "/miningMotion");
}

// Counts in base 26 without a zero digit, from the last letter to the first; the -1 accounts for
// that. Index 27 gives Ｂ for the remainder 1, then 27 / 26 - 1 = 0 puts Ａ in front, and the next
// step reaches -1 and ends with ＡＢ. A negative index gives an empty name.
std::string TextUtil::CreateDisplayNameByIndex(std::int32_t displayIndex) {
    std::string name;
    for (std::int64_t rest = displayIndex; rest >= 0; rest = rest / 26 - 1)
        name.insert(0, CharCode::ConvertFromUtf32(U'Ａ' + static_cast<char32_t>(rest % 26)));
    return name;
}

} // namespace game
