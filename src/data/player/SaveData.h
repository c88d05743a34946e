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
    // Returns the map's ID in the master tables. The ID of a map instance contains additional bits.
    static std::int32_t GetDisplayId(std::int32_t mapId) { return mapId & GameConstant::FieldMask; }

    std::int32_t mapId = 0; // 0 until the first map has been loaded

    std::int32_t respawnMapId = 0;
    engine::Vector3 respawnPosition;
    float respawnRotationY = 0;
};

// The player's progress and local state. A single instance exists until the client exits. A new login replaces its
// data.
//
// The server stores the progress: a byte array that scripts and menus address by bit numbers, and the accepted quests.
// The client receives the whole progress, and sends all of it back after a change. Before it has been received, and
// beyond its end, flags are false, values are 0, and setting them has no effect.
class SaveData {
public:
    SaveData();

    void ClearCharacterSaveData(); // resets settings that only apply to one character
    void FromPacket(const StoryProgressPacket& packet);
    StoryProgressPacket ToStoryProgressPacket() const;

    void SetGlobalFlag(std::int32_t bit, bool on);
    bool IsGlobalFlag(std::int32_t bit) const { return FlagUtil::IsFlag(flags, bit); }
    // Functions for integers stored in the flags. Each integer begins at the byte that contains the bit.
    void SetGlobalFlagS8(std::int32_t bit, std::int32_t value) { SetValue(bit, value, 1); }
    void SetGlobalFlagS16(std::int32_t bit, std::int32_t value) { SetValue(bit, value, 2); }
    void SetGlobalFlagS32(std::int32_t bit, std::int32_t value) { SetValue(bit, value, 4); }
    std::int8_t GetGlobalFlagS8(std::int32_t bit) const { return static_cast<std::int8_t>(GetValue(bit, 1)); }
    std::uint8_t GetGlobalFlagU8(std::int32_t bit) const { return static_cast<std::uint8_t>(GetValue(bit, 1)); }
    std::int16_t GetGlobalFlagS16(std::int32_t bit) const { return static_cast<std::int16_t>(GetValue(bit, 2)); }
    std::uint16_t GetGlobalFlagU16(std::int32_t bit) const { return static_cast<std::uint16_t>(GetValue(bit, 2)); }
    std::int32_t GetGlobalFlagS32(std::int32_t bit) const { return static_cast<std::int32_t>(GetValue(bit, 4)); }
    std::uint32_t GetGlobalFlagU32(std::int32_t bit) const { return GetValue(bit, 4); }

    // Functions for the flags of quests, faces, hairstyles and emotes, by their bit numbers in the master tables.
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

    // Functions for data of other classes that is stored in the flags. Data that is too long is truncated.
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

    // Functions for accepted quests.
    const OfferQuestData* GetOfferQuest(std::int32_t questId) const; // null if the quest isn't accepted
    bool IsQuestOffer(std::int32_t questId) const { return GetOfferQuest(questId); }
    bool SetQuestOffer(std::int32_t questId); // false if the player can't accept more quests
    void SetQuestCancel(std::int32_t questId);
    void SetQuestCancel(OfferQuestData& offerQuest);
    void FlushQuestData(std::int32_t questId, const QuestWork& work);
    void ClearQuestData(std::int32_t questId) { FlushQuestData(questId, {}); }
    std::int32_t GetMarginQuest() const; // number of quests that can still be accepted

    // Functions for the player's own characters. Index 0 is the player, 1 the partner.
    void SetCharacter(std::int32_t index, std::int32_t id, std::string name, const HumanAvatarData& humanAvatar,
                      std::shared_ptr<CharacterStatus> status);
    // Returns the ID of the character that has equipped the item, or 0 if there is none. Sets the kind of equipment and
    // the slot.
    std::int32_t GetEquipCharacterId(std::int64_t itemUniqueId, ItemEquipType& equipType,
                                     std::int32_t& equipIndex) const;
    std::int32_t GetEquipCharacterId(std::int64_t itemUniqueId) const;
    const CharacterData* GetCharacterData(std::int32_t id) const; // null if it isn't the player's character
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

    // Functions for the party's members. Slots 0 to 3 contain their character IDs, or 0.
    void SetPartyMemberId(std::int32_t index, std::int32_t id);
    std::int32_t GetPartyMemberId(std::int32_t index) const;
    std::int32_t GetPartyMemberCount() const;
    std::int32_t GetPartyMemberIndex(std::int32_t id) const; // -1 if not in the party
    bool IsPartyMember(std::int32_t id) const { return GetPartyMemberIndex(id) != -1; }
    void AddPartyMemberId(std::int32_t id);
    void RemovePartyMemberId(std::int32_t id);
    void RemoveAllPartyMember() { partyMemberIds = {}; }

    // Returns the path of a localised file: folder, language folder, file name.
    static std::string GetLanguagePath(std::string_view path, std::string_view filename, Language language);
    std::string GetLanguagePath(std::string_view path, std::string_view filename) const {
        return GetLanguagePath(path, filename, language);
    }
    static std::string GetLanguagePath(std::string_view filename, Language language) {
        return GetLanguagePath("", filename, language);
    }
    std::string GetLanguagePath(std::string_view filename) const { return GetLanguagePath(filename, language); }
    static std::string_view GetLanguageName(Language language); // name of the language's folder
    std::string_view GetLanguageName() const { return GetLanguageName(language); }
    static Language GetSystemLanguageToLanguage(engine::SystemLanguage systemLanguage);

    std::array<std::int32_t, GameConstant::SaveDataPartyMemberMax> partyMemberIds{};
    FieldData fieldData;
    CharacterData characterDatas[2];       // player and partner
    std::int32_t leaderCharacterIndex = 0; // index of the character that the player controls
    ConfigData configData;
    bool configDataLoaded = false; // whether the settings were loaded from a valid file
    UserContactListData contactListData;
    ChatMessageList chatLogMessages; // kept until the client returns to the title screen
    std::vector<std::int32_t> achievementIdListForLog;
    VRType vrButtonType = VRType::Off;
    WebTopicList webTopicList;
    ComebackTopicList comebackTopicList;
    InGameTopicList ingameTopicList;
    Language language = Language::Japanese;
    engine::SystemLanguage currentSystemLanguage; // language of the operating system when the title screen was opened
    ItemSortType itemSortType{};
    CommunityFirendSortFilterType friendListSortType{};
    HaveSkillSortType haveSkillSortType{};
    PresentBoxSortType presentBoxSortType{};
    bool autoBattleEnabled = false;
    std::vector<std::uint8_t> flags;
    std::vector<OfferQuestData> offerQuests;

private:
    using Place = StoryProgressConstant;
    // Returns the bit number of a flag in a group of flags that begins at the byte `start`, or -1 if `number` is out of
    // range.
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
