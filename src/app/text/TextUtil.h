#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace game {

class FieldMessageResource;
class MasterEmotionData;
class MasterStampData;
class Message;
struct DateTime;
struct EmotionData;
struct StampData;
enum class ErrorCode : std::uint32_t;

// Turns message texts, numbers and dates into what the player reads, and reads the commands of the chat line.
//
// Message texts have tags where something is to be put in: <x0> to <x6> for the words that come with the call,
// <name=player> and <name=partner> for the names of the two characters. Other markup is the text renderer's.
//
//     TextUtil::Replace("<x0> of <x1>", "3", "10") // 3 of 10
class TextUtil {
public:
    static void Initialize();

    // The words stay until others are set, and serve the calls without any.
    static void SetReplaceWord(std::int32_t index, std::string_view word);
    static std::string Replace(std::string_view text);
    static std::string Replace(std::string_view text, std::string_view word_0, std::string_view word_1 = {},
                               std::string_view word_2 = {}, std::string_view word_3 = {}, std::string_view word_4 = {},
                               std::string_view word_5 = {}, std::string_view word_6 = {});
    // Adds the character at `index` if it can be shown, and moves behind it.
    static void AddText(std::string& sb, std::string_view text, std::size_t& index);

    static std::string CommonFraction(std::int32_t numerator, std::int32_t denominator); // 3/10
    static std::string GetNumberTextWithComma(std::int64_t number);                      // 1,234,567
    static std::string GetNumberTextwWithZoroFill(std::int32_t number, std::int32_t digit);
    static std::string GetDownloadSizeText(std::int64_t downloadSize, const Message& commonMessage);
    static std::string GetCommonErrorMsg(ErrorCode errorCode, const Message& commonMessage);

    static std::string GetLeftTimeText(std::int64_t limitUnixTime, DateTime serverTime,
                                       const FieldMessageResource& message);
    static std::string GetDateString(DateTime currentDate, DateTime targetDate, const Message& fieldMessage);
    static std::string GetDayOfWeekStr(std::int32_t week, const Message& fieldMessage);           // 0 is Sunday
    static std::string GetTimeStringYMD(std::int32_t year, std::int32_t month, std::int32_t day); // 2024/03/05
    static std::string GetTimeStringHM(std::int32_t hour, std::int32_t minute);                   // 09:05
    static std::string GetTimeStringMS(std::int32_t minute, std::int32_t second);                 // 5:07

    static std::string RemoveEmoji(std::string_view s); // and control characters
    // The width is in half-width characters, like CharCode's.
    static std::string WordWrap(std::string_view message, std::int32_t messageWidth);

    // What a line typed into the chat commands. Null, false or empty for a line that is no such command.
    static const EmotionData* TextCommandAnalysisForEmotion(std::string_view text, const MasterEmotionData& emotions);
    static bool TextCommandAnalysisForActionEvent(std::string_view text, std::int32_t& outTargetId);
    static const StampData* TextCommandAnalysisForStamp(std::string_view text, const MasterStampData& stamps);
    static std::optional<std::string> TextCommandAnalysisForPvPWin(std::string_view text);
    static float TextCommandAnalysisForRotate(std::string_view text);               // degrees; -1000 if it is none
    static std::int32_t TextCommandAnalysisForFishingMotion(std::string_view text); // 0 if it is none
    static std::int32_t TextCommandAnalysisForMiningMotion(std::string_view text);  // likewise

    // Ａ to Ｚ, ＡＡ, ＡＢ and so on, for the rooms of a house and for enemies of one kind.
    static std::string CreateDisplayNameByIndex(std::int32_t displayIndex);

private:
    static bool ReplaceTag(std::string& sb, std::string_view text, std::size_t& index);

    static std::array<std::string, 7> _replaceWords;
};

} // namespace game
