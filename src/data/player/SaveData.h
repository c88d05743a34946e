#pragma once

#include "core/const/ProgressFlags.h"
#include "core/stream/ByteArrayInputStream.h"
#include "core/util/FlagUtil.h"
#include "core/util/Language.h"
#include "data/player/CharacterData.h"
#include "data/player/ConfigData.h"
#include "data/player/quest/OfferQuestData.h"
#include "data/player/save/TopicLists.h"
#include "data/player/social/ChatMessageList.h"
#include "data/player/social/UserContactListData.h"
#include "engine/math/Vector.h"

#include <array>
#include <cstddef>
#include <cstdint>
#include <limits>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {
enum class SystemLanguage;
}

namespace game {

class ByteBuffer;
struct StoryProgressPacket;
enum class CommunityFirendSortFilterType : std::int32_t;
enum class HaveSkillSortType : std::int32_t;
enum class ItemEquipType;
enum class ItemSortType : std::int32_t;
enum class PresentBoxSortType : std::int32_t;

struct FieldData {
    // The map's number in the master tables; an instance of a map has more in its id.
    static std::int32_t GetDisplayId(std::int32_t mapId) { return mapId & GameConstant::FieldMask; }

    std::int32_t mapId = 0; // 0 until the first map of the field has loaded

    // The home point.
    std::int32_t respawnMapId = 0;
    engine::Vector3 respawnPosition;
    float respawnRotationY = 0;
};

// The player's progress and local state. One lives for the whole run; what belongs to a login is replaced in place.
//
// The server keeps the progress: a row of bytes that scripts and menus address by bit numbers, and the quests that the
// player has taken. It comes as a whole, and the field sends it back as a whole after a change. Until it has come, and
// behind its end, flags are clear, values are 0, and nothing can be set.
class SaveData {
public:
    SaveData();

    void ClearCharacterSaveData(); // what one character chose in its lists
    void FromPacket(const StoryProgressPacket& packet);
    StoryProgressPacket ToStoryProgressPacket() const;

    void SetGlobalFlag(std::int32_t bit, bool on);
    bool IsGlobalFlag(std::int32_t bit) const { return FlagUtil::IsFlag(flags, bit); }
    // Values begin at the byte that the bit lies in.
    void SetGlobalFlagS8(std::int32_t bit, std::int32_t value) { SetValue(bit, value, 1); }
    void SetGlobalFlagS16(std::int32_t bit, std::int32_t value) { SetValue(bit, value, 2); }
    void SetGlobalFlagS32(std::int32_t bit, std::int32_t value) { SetValue(bit, value, 4); }
    std::int8_t GetGlobalFlagS8(std::int32_t bit) const { return static_cast<std::int8_t>(GetValue(bit, 1)); }
    std::uint8_t GetGlobalFlagU8(std::int32_t bit) const { return static_cast<std::uint8_t>(GetValue(bit, 1)); }
    std::int16_t GetGlobalFlagS16(std::int32_t bit) const { return static_cast<std::int16_t>(GetValue(bit, 2)); }
    std::uint16_t GetGlobalFlagU16(std::int32_t bit) const { return static_cast<std::uint16_t>(GetValue(bit, 2)); }
    std::int32_t GetGlobalFlagS32(std::int32_t bit) const { return static_cast<std::int32_t>(GetValue(bit, 4)); }
    std::uint32_t GetGlobalFlagU32(std::int32_t bit) const { return GetValue(bit, 4); }

    // Flags by the numbers that the master tables give to quests, faces, hair styles and emotions.
    void SetQuestComplete(std::int32_t clearBitNum, bool on) {
        SetGlobalFlag(ToBit(Place::FlagQuestCompleteStart, clearBitNum), on);
    }
    bool IsQuestComplete(std::int32_t clearBitNum) const {
        return IsGlobalFlag(ToBit(Place::FlagQuestCompleteStart, clearBitNum));
    }
    void SetFaceUnlockFlag(std::int32_t bitNum, bool on) { SetGlobalFlag(ToBit(Place::FlagFaceStart, bitNum), on); }
    bool IsFaceUnlockFlag(std::int32_t bitNum) const { return IsGlobalFlag(ToBit(Place::FlagFaceStart, bitNum)); }
    void SetHairUnlockFlag(std::int32_t bitNum, bool on) { SetGlobalFlag(ToBit(Place::FlagHairStart, bitNum), on); }
    bool IsHairUnlockFlag(std::int32_t bitNum) const { return IsGlobalFlag(ToBit(Place::FlagHairStart, bitNum)); }
    void SetEmotionUnlockFlag(std::int32_t bitNum, bool on) {
        SetGlobalFlag(ToBit(Place::FlagEmotionStart, bitNum), on);
    }
    bool IsEmotionUnlockFlag(std::int32_t bitNum) const { return IsGlobalFlag(ToBit(Place::FlagEmotionStart, bitNum)); }

    // Records that other classes keep among the flags. One that is too long for its place is cut off.
    void GetStoreReviewFlags(std::span<std::uint8_t, 2> out) const { GetBytes(Place::FlagStoreReviewStart, out); }
    void SetStoreReviewFlags(std::span<const std::uint8_t, 2> bytes) { SetBytes(Place::FlagStoreReviewStart, bytes); }
    void GetPvPFlags(std::span<std::uint8_t, 21> out) const { GetBytes(Place::FlagPvPStart, out); }
    void SetPvPFlags(std::span<const std::uint8_t, 21> bytes) { SetBytes(Place::FlagPvPStart, bytes); }
    ByteArrayInputStream GetQuestEventFlags() const;
    void SetQuestEventFlags(const ByteBuffer& buffer);
    ByteArrayInputStream GetQuestEventDailyFlags() const;
    void SetQuestEventDailyFlags(const ByteBuffer& buffer);

    bool HasFlagChanged() const { return _flagChanged; }
    void ClearFlagChanged() { _flagChanged = false; }

    // The quests that the player has taken.
    const OfferQuestData* GetOfferQuest(std::int32_t questId) const; // null when it isn't taken
    bool IsQuestOffer(std::int32_t questId) const { return GetOfferQuest(questId); }
    bool SetQuestOffer(std::int32_t questId); // false when there is no place left
    void SetQuestCancel(std::int32_t questId);
    void SetQuestCancel(OfferQuestData& offerQuest);
    void FlushQuestData(std::int32_t questId, const QuestWork& work);
    void ClearQuestData(std::int32_t questId) { FlushQuestData(questId, {}); }
    std::int32_t GetMarginQuest() const; // how many more can be taken

    // The player's own characters: 0 is the player's, and 1 the partner.
    void SetCharacter(std::int32_t index, std::int32_t id, std::string name, const HumanAvatarData& humanAvatar,
                      std::shared_ptr<CharacterStatus> status);
    // Who of them wears an item, and where; 0 for nobody.
    std::int32_t GetEquipCharacterId(std::int64_t itemUniqueId, ItemEquipType& equipType,
                                     std::int32_t& equipIndex) const;
    std::int32_t GetEquipCharacterId(std::int64_t itemUniqueId) const;
    const CharacterData* GetCharacterData(std::int32_t id) const; // null for one that isn't the player's own
    CharacterData* GetCharacterData(std::int32_t id) {
        return const_cast<CharacterData*>(std::as_const(*this).GetCharacterData(id));
    }
    CharacterStatus* GetCharacterStatus(std::int32_t id) const;
    const CharacterData& GetPlayer() const { return characterDatas[0]; }
    CharacterData& GetPlayer() { return characterDatas[0]; }
    const CharacterData& GetPartner() const { return characterDatas[1]; }
    CharacterData& GetPartner() { return characterDatas[1]; }
    const CharacterData& GetLeader() const { return characterDatas[leaderCharacterIndex == 1 ? 1 : 0]; }
    const CharacterData& GetFollowingCharacter() const { return characterDatas[leaderCharacterIndex == 1 ? 0 : 1]; }

    // The party's places, from 0 to 3, hold the ids of its members in the field, or 0.
    void SetPartyMemberId(std::int32_t index, std::int32_t id);
    std::int32_t GetPartyMemberId(std::int32_t index) const;
    std::int32_t GetPartyMemberCount() const;
    std::int32_t GetPartyMemberIndex(std::int32_t id) const; // -1 for nobody of the party
    bool IsPartyMember(std::int32_t id) const { return GetPartyMemberIndex(id) != -1; }
    void AddPartyMemberId(std::int32_t id);
    void RemovePartyMemberId(std::int32_t id);
    void RemoveAllPartyMember() { partyMemberIds = {}; }

    // Where a file lies whose content depends on the language: folder, code of the language, name.
    static std::string GetLanguagePath(std::string_view path, std::string_view filename, Language language);
    std::string GetLanguagePath(std::string_view path, std::string_view filename) const {
        return GetLanguagePath(path, filename, language);
    }
    static std::string GetLanguagePath(std::string_view filename, Language language) {
        return GetLanguagePath("", filename, language);
    }
    std::string GetLanguagePath(std::string_view filename) const { return GetLanguagePath(filename, language); }
    static std::string_view GetLanguageName(Language language); // its folder
    std::string_view GetLanguageName() const { return GetLanguageName(language); }
    static Language GetSystemLanguageToLanguage(engine::SystemLanguage systemLanguage);

    std::array<std::int32_t, GameConstant::SaveDataPartyMemberMax> partyMemberIds{};
    FieldData fieldData;
    CharacterData characterDatas[2];       // the player's, and the partner
    std::int32_t leaderCharacterIndex = 0; // which of them the player controls, 0 or 1
    ConfigData configData;
    bool configDataLoaded = false; // from a file that was good
    UserContactListData contactListData;
    ChatMessageList chatLogMessages; // kept across maps and logins until the title
    std::vector<std::int32_t> achievementIdListForLog;
    VRType vrButtonType = VRType::Off;
    WebTopicList webTopicList;
    ComebackTopicList comebackTopicList;
    InGameTopicList ingameTopicList;
    Language language = Language::Japanese;
    engine::SystemLanguage currentSystemLanguage; // the phone's, as the title found it
    ItemSortType itemSortType{};
    CommunityFirendSortFilterType friendListSortType{};
    HaveSkillSortType haveSkillSortType{};
    PresentBoxSortType presentBoxSortType{};
    bool autoBattleEnabled = false;
    std::vector<std::uint8_t> flags;
    std::vector<OfferQuestData> offerQuests;

private:
    using Place = StoryProgressConstant;
    // The bit of a flag by its number, where flags of its kind begin at the byte `start`; -1 if there can't be such a
    // bit.
    static std::int32_t ToBit(std::int32_t start, std::int32_t number) {
        return number < 0 || number > std::numeric_limits<std::int32_t>::max() - 8 * start ? -1 : 8 * start + number;
    }

    void SetValue(std::int32_t bit, std::int32_t value, std::int32_t size);
    std::uint32_t GetValue(std::int32_t bit, std::int32_t size) const;
    void SetBytes(std::size_t offset, std::span<const std::uint8_t> bytes);
    void SetRecord(std::size_t start, std::size_t end, const ByteBuffer& buffer);
    void GetBytes(std::size_t offset, std::span<std::uint8_t> out) const;
    OfferQuestData* FindOfferQuest(std::int32_t questId);

    bool _flagChanged = false;
};

} // namespace game
