#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class FieldMessageResource;
class MasterDatas;
class MasterEmotionData;
class MasterStampData;
class Message;
class SaveData;
struct AbilityEffectData;
struct DateTime;
struct EmotionData;
struct FishData;
struct ItemData;
struct MapData;
struct RecipeData;
struct RideCharacterData;
struct RideOpenLookData;
struct StampData;
struct UniqueItemData;
enum class ErrorCode : std::uint32_t;
enum class ItemCategory;

// Formats messages, numbers and dates, and parses chat commands.
//
// Messages contain tags as placeholders: <x0> to <x6> for the arguments of the call, <name=player> and <name=partner>
// for the names of the two characters. The text renderer handles all other tags.
//
//     TextUtil::Replace("<x0> of <x1>", "3", "10") // 3 of 10
class TextUtil {
public:
    static void Initialize(const SaveData& saveData); // `saveData` contains the names of the player and the partner

    // Sets the replacement for the tag <x0> to <x6> with this index. Calls of Replace without arguments use these
    // words.
    static void SetReplaceWord(std::int32_t index, std::string_view word);
    static std::string Replace(std::string_view text);
    static std::string Replace(std::string_view text, std::string_view word_0, std::string_view word_1 = {},
                               std::string_view word_2 = {}, std::string_view word_3 = {}, std::string_view word_4 = {},
                               std::string_view word_5 = {}, std::string_view word_6 = {});
    // Appends the character at `index` if it can be displayed, and advances `index`.
    static void AddText(std::string& sb, std::string_view text, std::size_t& index);

    static std::string CommonFraction(std::int32_t numerator, std::int32_t denominator); // e.g. 3/10
    static std::string GetNumberTextWithComma(std::int64_t number);                      // e.g. 1,234,567
    static std::string GetNumberTextwWithZoroFill(std::int32_t number, std::int32_t digit);
    static std::string GetDownloadSizeText(std::int64_t downloadSize, const Message& commonMessage);
    static std::string GetCommonErrorMsg(ErrorCode errorCode, const Message& commonMessage);

    static std::string GetLeftTimeText(std::int64_t limitUnixTime, DateTime serverTime,
                                       const FieldMessageResource& message);
    static std::string GetDateString(DateTime currentDate, DateTime targetDate, const Message& fieldMessage);
    static std::string GetDayOfWeekStr(std::int32_t week, const Message& fieldMessage);           // 0 is Sunday
    static std::string GetTimeStringYMD(std::int32_t year, std::int32_t month, std::int32_t day); // e.g. 2024/03/05
    static std::string GetTimeStringHM(std::int32_t hour, std::int32_t minute);                   // e.g. 09:05
    static std::string GetTimeStringMS(std::int32_t minute, std::int32_t second);                 // e.g. 5:07
    static std::string ReplaceTime(std::string_view text, const DateTime& time); // <x0>: date, <x1>: time

    static std::string RemoveEmoji(std::string_view s); // also removes control characters
    static std::string EscapeTags(std::string_view s);  // call this for texts written by players
    // Inserts line breaks. The width is in half-width characters, as in CharCode.
    static std::string WordWrap(std::string_view message, std::int32_t messageWidth);

    // Functions that parse a chat command. They return null, false or an empty value if the text isn't this command.
    static const EmotionData* TextCommandAnalysisForEmotion(std::string_view text, const MasterEmotionData& emotions);
    static bool TextCommandAnalysisForActionEvent(std::string_view text, std::int32_t& outTargetId);
    static const StampData* TextCommandAnalysisForStamp(std::string_view text, const MasterStampData& stamps);
    static std::optional<std::string> TextCommandAnalysisForPvPWin(std::string_view text);
    static float TextCommandAnalysisForRotate(std::string_view text);               // degrees, or -1000 for other texts
    static std::int32_t TextCommandAnalysisForFishingMotion(std::string_view text); // 0 for other texts
    static std::int32_t TextCommandAnalysisForMiningMotion(std::string_view text);  // 0 for other texts

    // Returns Ａ to Ｚ, ＡＡ, ＡＢ and so on. Distinguishes rooms of a house, and enemies of the same kind.
    static std::string CreateDisplayNameByIndex(std::int32_t displayIndex);

    // Returns the item's name, with its level if it has one.
    static std::string GetItemName(const ItemData& item, std::int32_t buildup, const FieldMessageResource& message);

    // The name and description of a recipe, fish or mount. If their own tables contain no name, that of the produced
    // item, the fish item or the mount's first appearance is used. The pointers can be null.
    struct NameAndExplanation {
        std::string name, explanation;
    };
    static std::string GetRecipeName(const RecipeData& recipe, const ItemData* finishedItem,
                                     const FieldMessageResource& message);
    static std::string GetRecipeName(const RecipeData& recipe, const MasterDatas& masterDatas,
                                     const FieldMessageResource& message);
    static std::string GetRecipeExplanation(const RecipeData& recipe, const ItemData* finishedItem);
    static NameAndExplanation GetRecipeNameAndExplanation(const RecipeData& recipe, const MasterDatas& masterDatas,
                                                          const FieldMessageResource& message);
    static std::string GetFishName(const FishData& fish, const ItemData* item);
    static std::string GetFishExplanation(const FishData& fish, const ItemData* item);
    static NameAndExplanation GetFishNameAndExplanation(const FishData& fish, const MasterDatas& masterDatas);
    static std::string GetRideCharacterName(const RideCharacterData& ride, const RideOpenLookData* openLook);
    static std::string GetRideCharacterName(const RideCharacterData& ride, const MasterDatas& masterDatas);
    static std::string GetRideCharacterExplanation(const RideCharacterData& ride, const RideOpenLookData* openLook);
    static NameAndExplanation GetRideCharacterNameAndExplanation(const RideCharacterData& ride,
                                                                 const MasterDatas& masterDatas);

    static std::string GetPlaceName(std::int32_t nameId, std::int32_t floor, const Message& placeNameMessage);
    static std::string GetPlaceName(const MapData& map, const Message& placeNameMessage);

    // Returns the effects that a core adds to equipment, or a message that it has none.
    static std::vector<std::string> GetCorePassiveNames(const ItemData& core, std::int32_t buildupValue,
                                                        const FieldMessageResource& message,
                                                        const MasterDatas& masterDatas);
    // Returns the same as GetCorePassiveNames, with one name per line.
    static std::string GetCorePassiveName(const ItemData& core, std::int32_t buildupValue,
                                          const FieldMessageResource& message, const MasterDatas& masterDatas);
    static std::string GetCorePassiveName(const UniqueItemData* core, const FieldMessageResource& message,
                                          const MasterDatas& masterDatas);

    // Functions that describe one effect of an ability, in full ("Attack +10%") or only its value.
    static std::string GetAbilityEffectName(const AbilityEffectData& effect, const Message& statusMenuMessage);
    static std::string GetAbillityEffectValue(const AbilityEffectData& effect, const Message& statusMenuMessage);
    static std::string GetWeaponFamilyName(ItemCategory category, const Message& statusMenuMessage);

    // Functions that return the file name of an image.
    static std::string GetSkillIconFilename(std::int32_t skillId) { return WithId("102skill_", skillId); }
    static std::string GetJobIconFilename(std::int32_t jobId) { return WithId("103jobicon_", jobId); }
    static std::string GetJobIcon2Filename(std::int32_t jobId) { return WithId("103jobicon2_", jobId); }
    static std::string GetJobImageFileName(std::int32_t jobId) { return WithId("103jobimage_", jobId); }
    static std::string GetRuneFilename(std::int32_t jobId) { return WithId("103jobrune_", jobId); }
    static std::string GetAdvertiseBannerName(std::int32_t bannerId) { return WithId("009_bana2_", bannerId); }
    static std::string GetCampaignBannerName(std::int32_t bannerId) { return WithId("009_attentionbana_", bannerId); }
    static std::string GetPanelMissionBannerName(std::int32_t bannerId) { return WithId("017_bana_", bannerId); }
    static std::string GetAchieveIconFilename(std::int32_t iconId) {
        return WithId("000_achievement_", std::int64_t{iconId} + 1);
    }
    static std::string GetGroupFinderBannerFileName(std::int32_t bannerId) { return WithId("105_bana_", bannerId); }
    static std::string GetZephCardImageFilename(std::int32_t imageId) { return WithId("106_card_", imageId); }
    static std::string GetZephCardImageAlphaFilename(std::int32_t imageId) {
        return GetZephCardImageFilename(imageId) + "a";
    }
    static std::string GetZephCardFrameFilename(std::int32_t rank) { return WithId("106_zeph_card_frame_", rank); }
    static std::string GetCampaignIconFilename(std::int32_t iconId) { return WithId("109_icon_", iconId); }

private:
    static std::string WithId(const char* name, std::int64_t id) { return name + std::to_string(id); }
    static bool ReplaceTag(std::string& sb, std::string_view text, std::size_t& index);

    static std::array<std::string, 7> _replaceWords;
};

} // namespace game
