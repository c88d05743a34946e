/*
 * Checks the general text functions of TextUtil: placeholder replacement, number, size, date and
 * error formatting, line wrapping and the parsing of chat commands. Most tests are tables of input
 * and expected output, with the edge cases next to the ordinary ones. Replacement words and the
 * save data given to Initialize are state shared by all calls, so the placeholder tests call
 * Initialize first and the order of their checks matters.
 */
#include "core/BuildMessage.h"
#include "core/const/ErrorCode.h"
#include "core/util/TimeUtil.h"
#include "data/master/social/MasterEmotionData.h"
#include "data/master/social/MasterStampData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "net/ServerTime.h"

#include <limits>

namespace game {
namespace {

TEST(TextUtil, ReplacesWordPlaceholders) {
    const SaveData nobody;
    TextUtil::Initialize(nobody);
    // Only the digit right after the x counts, so "<x10>" is word 1. Words run from 0 to 6, which
    // is why "<x6>" is replaced by its empty word while "<x7>" stays as written, like other
    // unknown or unclosed tags. The variation selector vanishes, but the surrogate yields one
    // question mark for each of its three bytes.
    const struct {
        std::string_view text, result;
    } cases[] = {
        {"<x1>/<x0>", "b/a"},
        {"</x0>abc<x0>", "abca"},
        {"<x10><x0 of many>", "ba"},
        {"<x6>", ""},
        {"<x7><color=#ffff00>", "<x7><color=#ffff00>"},
        {"1 < 2, <x0", "1 < 2, <x0"},
        {"<<x0>", "<a"},
        {"<", "<"},
        {"</", "</"},
        {"剣☺\uFE0F\xED\xA0\x80", "剣☺???"}, // a variation selector, and an unpaired surrogate
    };
    for (const auto& c : cases)
        EXPECT_EQ(TextUtil::Replace(c.text, "a", "b"), c.result) << c.text;

    // Words outlive the call: this "b" was left by the last call in the loop, so no other Replace
    // may come between.
    EXPECT_EQ(TextUtil::Replace("<x1>"), "b");
    // The inserted "<x1>" is not replaced in turn, as the result is not scanned again.
    EXPECT_EQ(TextUtil::Replace("<x0><x1>", "<x1>"), "<x1>"); // missing arguments are replaced by nothing
    TextUtil::SetReplaceWord(6, "\uFE0Fz");
    EXPECT_EQ(TextUtil::Replace("<x6>"), "z");
}

TEST(TextUtil, ReplacesNamePlaceholders) {
    SaveData saveData;
    TextUtil::Initialize(saveData);
    EXPECT_EQ(TextUtil::Replace("(<name=player>)"), "()");
    // The names are set after Initialize and still appear, so TextUtil reads saveData at the time
    // of Replace, and saveData has to outlive those calls.
    saveData.characterDatas[0].name = "Ann";
    saveData.characterDatas[1].name = "Bo<x0>";
    // The "<x0>" in the partner's name stays, even though word 0 is "x".
    EXPECT_EQ(TextUtil::Replace("<name=player>&<name=partner>", "x"), "Ann&Bo<x0>");
    EXPECT_EQ(TextUtil::Replace("(<name=players><name=other><name><name ></name=player>)"), "()");
}

TEST(TextUtil, FormatsNumbers) {
    // The smallest value has no positive counterpart in 64 bits, so simply negating it before
    // grouping the digits would overflow.
    constexpr std::int64_t kSmallest = std::numeric_limits<std::int64_t>::min();
    // Zero fill counts digits without the sign and never cuts a longer number. Display names count
    // like spreadsheet columns: 675 is 25 * 26 + 25, giving the 25th and 26th letters, and after
    // the 26 + 676 names of one or two letters, index 702 is the first with three.
    const std::pair<std::string, std::string> cases[] = {
        {TextUtil::CommonFraction(3, 10), "3/10"},
        {TextUtil::GetNumberTextWithComma(0), "0"},
        {TextUtil::GetNumberTextWithComma(-123), "-123"},
        {TextUtil::GetNumberTextWithComma(1234567), "1,234,567"},
        {TextUtil::GetNumberTextWithComma(kSmallest), "-9,223,372,036,854,775,808"},
        {TextUtil::GetNumberTextwWithZoroFill(7, 3), "007"},
        {TextUtil::GetNumberTextwWithZoroFill(-7, 3), "-007"},
        {TextUtil::GetNumberTextwWithZoroFill(1234, 3), "1234"},
        {TextUtil::GetTimeStringYMD(2024, 3, 5), "2024/03/05"},
        {TextUtil::GetTimeStringHM(9, 15), "09:15"},
        {TextUtil::GetTimeStringMS(5, 7), "5:07"},
        {TextUtil::CreateDisplayNameByIndex(-1), ""},
        {TextUtil::CreateDisplayNameByIndex(0), "Ａ"},
        {TextUtil::CreateDisplayNameByIndex(25), "Ｚ"},
        {TextUtil::CreateDisplayNameByIndex(26), "ＡＡ"},
        {TextUtil::CreateDisplayNameByIndex(675), "ＹＺ"},
        {TextUtil::CreateDisplayNameByIndex(676), "ＺＡ"},
        {TextUtil::CreateDisplayNameByIndex(702), "ＡＡＡ"},
    };
    for (const auto& [text, expected] : cases)
        EXPECT_EQ(text, expected);
}

TEST(TextUtil, WritesDownloadSizes) {
    const Message message = BuildMessage({{108, "<x0> KB"}, {109, "<x0> MB"}, {110, "<x0> GB"}, {1028, "Size: <x0>"}});
    // The unit is chosen before rounding, so 1023 bytes stay in KB although they read 1.00. 128 /
    // 1024 is 0.125 and rounds up to 0.13. GB is the largest unit, hence 1280.00 GB, and sizes of
    // zero or less give no text.
    const std::pair<std::int64_t, std::string_view> cases[] = {
        {-1, ""},
        {0, ""},
        {128, "Size: 0.13 KB"},
        {1023, "Size: 1.00 KB"},
        {1'048'576, "Size: 1.00 MB"},
        {1'572'864, "Size: 1.50 MB"},
        {1LL << 30, "Size: 1.00 GB"},
        {5LL << 38, "Size: 1280.00 GB"},
    };
    for (const auto& [size, text] : cases)
        EXPECT_EQ(TextUtil::GetDownloadSizeText(size, message), text) << size;
}

TEST(TextUtil, FormatsErrorMessages) {
    const Message message = BuildMessage({{10000, "Error <x0>"}, {10001, "Offline <x0>"}, {10010, "Kicked <x0>"}});
    // The code is printed as unsigned hexadecimal without padding. Codes ending in 1 and 0xa use
    // messages 10001 and 10010; the others here use the general text 10000.
    const std::pair<ErrorCode, std::string_view> cases[] = {
        {ErrorCode::Unknown, "Error 0x80000000"},
        {ErrorCode::NetworkError, "Offline 0x80000001"},
        {ErrorCode::NetworkDisconnectByServerLogic, "Kicked 0x8000000a"},
        {ErrorCode::NetworkDnsExceptionOnConnect, "Error 0x8000000d"},
        {static_cast<ErrorCode>(5), "Error 0x5"},
    };
    for (const auto& [code, text] : cases)
        EXPECT_EQ(TextUtil::GetCommonErrorMsg(code, message), text);
}

TEST(TextUtil, FormatsRemainingTime) {
    FieldMessageResource resource;
    resource.shopMessage = BuildMessage({{113, "<x0> h"}, {114, "<x0> d"}});
    const std::int64_t limit = 1'700'000'000;
    // Hours and days are rounded down: 86399 seconds are still 23 hours, and 200000 / 86400 gives
    // 2 days. A limit already past reads as 0 hours.
    const std::pair<std::int64_t, std::string_view> cases[] = {{-90000, "0 h"}, {3599, "0 h"},  {3600, "1 h"},
                                                               {86399, "23 h"}, {86400, "1 d"}, {200'000, "2 d"}};
    for (const auto& [seconds, text] : cases) {
        // The limit is in Unix seconds, so the moment is built in UTC ticks and then converted to
        // the server's time, which GetLeftTimeText expects for now.
        const DateTime now =
            ServerTime::UtcTicksToServerTime(TimeUtil::UnixEpoch.ticks + (limit - seconds) * DateTime::TicksPerSecond);
        EXPECT_EQ(TextUtil::GetLeftTimeText(limit, now, resource), text);
    }
}

TEST(TextUtil, FormatsDates) {
    const Message message = BuildMessage({{1916, "today"},
                                          {1917, "yesterday"},
                                          {1918, "<x0>/<x1> <x2>"},
                                          {1919, "<x0>-<x1>-<x2> <x3>"},
                                          {1920, "Sun"},
                                          {1926, "Sat"}});
    // Only the calendar day counts, so 23:00 is "today" even when seen from 01:00. The year is
    // written only when it differs from the current one.
    const struct {
        DateTime now, then;
        std::string_view text;
    } cases[] = {
        {DateTime(2026, 3, 2, 1), DateTime(2026, 3, 2, 23), "today"},
        {DateTime(2026, 3, 2), DateTime(2026, 3, 1), "yesterday"},
        {DateTime(2026, 3, 1), DateTime(2026, 2, 28), "2/28 Sat"}, // the previous day is in another month
        {DateTime(2026, 3, 1), DateTime(2025, 3, 1), "2025-3-1 Sat"},
    };
    for (const auto& c : cases)
        EXPECT_EQ(TextUtil::GetDateString(c.now, c.then, message), c.text);
    // Weekdays start with 0 for Sunday; 7 is out of range and gives an empty text.
    EXPECT_EQ(TextUtil::GetDayOfWeekStr(0, message), "Sun");
    EXPECT_EQ(TextUtil::GetDayOfWeekStr(7, message), "");
}

TEST(TextUtil, RemovesEmojiAndWrapsText) {
    // Tabs and line breaks are dropped along with the emoji, and the invalid byte becomes a
    // question mark.
    EXPECT_EQ(TextUtil::RemoveEmoji("a😀\tb☺\uFE0F剣\n1\xFF"), "ab剣1?");
    // Width counts ASCII as 1 and Japanese characters and emoji as 2. A closing bracket may not
    // start a line, so the character before it moves down too. A space may hang over the end:
    // "hello world" fills all 11 columns and still keeps its space. Width 0 breaks before each
    // letter, even the first.
    const struct {
        std::string_view text;
        std::int32_t width;
        std::string_view wrapped;
    } cases[] = {
        {"あいうえお", 4, "あい\nうえ\nお"},
        {"あいab\ncd\r\nefghi", 4, "あい\nab\ncd\r\nefgh\ni"},
        {"a😀b", 2, "a\n😀\nb"},
        {"「あい」う", 6, "「あ\nい」う"},
        {"to the lake", 8, "to the \nlake"},
        {"hello world again", 11, "hello world \nagain"},
        {"a\nb\r", 0, "\na\n\nb\r"},
        {"", 4, ""},
    };
    for (const auto& c : cases)
        EXPECT_EQ(TextUtil::WordWrap(c.text, c.width), c.wrapped);
}

TEST(TextUtil, FindsEmotionForChatCommand) {
    MasterEmotionData emotions;
    for (const char* command : {"/wave", "bow", "/bow"})
        emotions.records.emplace_back().command = command;
    // The whole text must match and start with a slash: the stored "bow" is passed over, and the
    // result points into records.
    EXPECT_EQ(TextUtil::TextCommandAnalysisForEmotion("/bow", emotions), &emotions.records[2]);
    for (const char* other : {"bow", "/bow ", "/", ""})
        EXPECT_EQ(TextUtil::TextCommandAnalysisForEmotion(other, emotions), nullptr) << other;

    MasterStampData stamps;
    for (const std::int32_t id : {3, 12})
        stamps.records.emplace_back().id = id;
    // Spaces around the number are allowed, but a trailing letter or an id without a record gives
    // null.
    EXPECT_EQ(TextUtil::TextCommandAnalysisForStamp("/stamp 12 ", stamps), &stamps.records[1]);
    for (const char* other : {"/stamp12a", "/stamp4", "/stamp", "12", ""})
        EXPECT_EQ(TextUtil::TextCommandAnalysisForStamp(other, stamps), nullptr) << other;

    std::int32_t target = 1;
    EXPECT_TRUE(TextUtil::TextCommandAnalysisForActionEvent("/actionevent+7", target));
    EXPECT_EQ(target, 7);
    // A number too large for 32 bits is still recognised as the command, but the target becomes 0.
    EXPECT_TRUE(TextUtil::TextCommandAnalysisForActionEvent("/actionevent 99999999999", target));
    EXPECT_EQ(target, 0);
    EXPECT_FALSE(TextUtil::TextCommandAnalysisForActionEvent(" /actionevent7", target));

    EXPECT_EQ(TextUtil::TextCommandAnalysisForPvPWin("/pvp_winAnn"), "Ann");
    // An empty name after the command differs from nullopt, which means that the text is another
    // command.
    EXPECT_EQ(TextUtil::TextCommandAnalysisForPvPWin("/pvp_win"), "");
    EXPECT_EQ(TextUtil::TextCommandAnalysisForPvPWin("/pvp"), std::nullopt);

    // -1000 is the answer for text that is no valid rotation. One sign, an exponent and thousands
    // commas are accepted; a double sign and "nan" are not.
    const std::pair<std::string_view, float> angles[] = {{"/rotation-90", -90},
                                                         {"/rotation +1.5e1 ", 15},
                                                         {"/rotation1,000", 1000},
                                                         {"/rotation", -1000},
                                                         {"/rotation+-90", -1000},
                                                         {"/rotationnan", -1000},
                                                         {"90", -1000},
                                                         {"", -1000}};
    for (const auto& [text, angle] : angles)
        EXPECT_EQ(TextUtil::TextCommandAnalysisForRotate(text), angle) << text;

    EXPECT_EQ(TextUtil::TextCommandAnalysisForFishingMotion("/fishingMotion 3"), 3);
    // Here 0 stands for a failure, so it can't be told apart from a typed 0.
    EXPECT_EQ(TextUtil::TextCommandAnalysisForFishingMotion("/fishingMotion"), 0);
    EXPECT_EQ(TextUtil::TextCommandAnalysisForMiningMotion("/miningMotion-2"), -2);
    EXPECT_EQ(TextUtil::TextCommandAnalysisForMiningMotion("/fishingMotion3"), 0);
}

} // namespace
} // namespace game
