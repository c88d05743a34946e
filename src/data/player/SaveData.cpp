/*
 * Holds the player's progress in memory and converts it from and to the server's packet. Scripts'
 * flags and integers share one byte array, which the bounds-checked setters leave untouched when
 * the target lies outside it. Accepted quests live in a list of slots, where ID 0 marks a free
 * one. Successful edits to either set _flagChanged, and loading a packet clears it. The rest looks
 * up characters, their equipment and party members by ID, and builds paths of localised files.
 */
#include "data/player/SaveData.h"

#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"
#include "data/player/status/CharacterStatus.h"
#include "engine/app/Application.h"
#include "net/message/activity/QuestMessages.h"

#include <algorithm>

namespace game {
namespace {

// Indexed by the numeric value of Language, so the order must match that enum.
constexpr std::string_view kLanguagePath[] = {"ja", "en", "zh_cn", "ko", "zh_tw", "fr",
                                              "es", "de", "pt",    "ru", "id",    "th"};

// Size of an accepted quest in a StoryProgressPacket, in bytes.
constexpr std::size_t kOfferQuestSize = 8 + StoryProgressConstant::QuestDataSize;

} // namespace

SaveData::SaveData() : currentSystemLanguage(engine::SystemLanguage::Japanese) {}

void SaveData::ClearCharacterSaveData() {
    autoBattleEnabled = false;
    itemSortType = {};
    friendListSortType = {};
    haveSkillSortType = {};
    presentBoxSortType = {};
}

void SaveData::FromPacket(const StoryProgressPacket& packet) {
    flags = packet.flags;
    // The division drops an incomplete quest at the end of the data.
    const std::size_t count = packet.offerQuests.size() / kOfferQuestSize;
    // The list has at least QuestOfferMax slots, so there is room to accept quests, and more if
    // the packet holds more.
    offerQuests.assign(std::max<std::size_t>(count, Place::QuestOfferMax), {});
    ByteArrayInputStream stream(packet.offerQuests);
    for (std::size_t i = 0; i < count; ++i) {
        offerQuests[i].questId = stream.ReadInt();
        offerQuests[i].version = stream.ReadInt();
        for (std::uint8_t& byte : offerQuests[i].data)
            byte = stream.ReadByte();
    }
    // The data now equals what the server sent, so there is nothing to send back.
    _flagChanged = false;
}

// Writes every slot, including free ones, in the field order that FromPacket reads. It leaves
// _flagChanged set; that is cleared separately through ClearFlagChanged.
StoryProgressPacket SaveData::ToStoryProgressPacket() const {
    ByteBuffer buffer(static_cast<std::int32_t>(offerQuests.size() * kOfferQuestSize));
    ByteArrayOutputStream stream(buffer);
    for (const OfferQuestData& offerQuest : offerQuests) {
        stream.WriteInt(offerQuest.questId);
        stream.WriteInt(offerQuest.version);
        buffer.Write(offerQuest.data);
    }
    StoryProgressPacket packet;
    packet.flags = flags;
    packet.offerQuests = buffer.ToArray();
    return packet;
}

void SaveData::SetGlobalFlag(std::int32_t bit, bool on) {
    // The sign needs its own test: -1 / 8 is 0 in C++, so the -1 that ToBit returns for a bad
    // number would otherwise pass as byte 0.
    if (bit < 0 || static_cast<std::size_t>(bit / 8) >= flags.size())
        return;
    FlagUtil::SetFlag(flags, bit, on);
    _flagChanged = true;
}

void SaveData::SetValue(std::int32_t bit, std::int32_t value, std::int32_t size) {
    if (bit < 0)
        return;
    std::uint8_t bytes[4];
    // Splits the value with the lowest byte first, so a shorter size keeps the low part: 0x1234
    // with size 2 stores 0x34, then 0x12. Size must not exceed 4.
    for (std::int32_t i = 0; i < 4; ++i)
        bytes[i] = static_cast<std::uint8_t>(static_cast<std::uint32_t>(value) >> (8 * i));
    SetBytes(bit / 8, std::span(bytes).first(size));
}

std::uint32_t SaveData::GetValue(std::int32_t bit, std::int32_t size) const {
    // Bytes beyond size stay 0, so small values arrive without a sign. The signed getters restore
    // it by casting: -1 stored in one byte is read as 255 and becomes -1 again.
    std::uint8_t bytes[4] = {};
    if (bit >= 0)
        GetBytes(bit / 8, std::span(bytes).first(size));
    return ByteArrayInputStream::ReadUInt(bytes, 0);
}

void SaveData::SetBytes(std::size_t offset, std::span<const std::uint8_t> bytes) {
    // Writes all or nothing, so a value is never cut in half at the end. With 10 bytes of flags, 4
    // bytes at offset 8 would end at 12 and are ignored.
    if (offset + bytes.size() > flags.size())
        return;
    std::ranges::copy(bytes, flags.begin() + offset);
    _flagChanged = true;
}

void SaveData::GetBytes(std::size_t offset, std::span<std::uint8_t> out) const {
    if (offset + out.size() <= flags.size())
        std::copy_n(flags.begin() + offset, out.size(), out.begin());
    else
        std::ranges::fill(out, 0);
}

ByteArrayInputStream SaveData::GetQuestEventFlags() const {
    return ByteArrayInputStream(flags, Place::FlagQuestEventStart);
}
void SaveData::SetQuestEventFlags(const ByteBuffer& buffer) {
    SetRecord(Place::FlagQuestEventStart, Place::FlagQuestEventEnd, buffer);
}
ByteArrayInputStream SaveData::GetQuestEventDailyFlags() const {
    return ByteArrayInputStream(flags, Place::FlagQuestEventDailyStart);
}
void SaveData::SetQuestEventDailyFlags(const ByteBuffer& buffer) {
    SetRecord(Place::FlagQuestEventDailyStart, Place::FlagQuestEventDailyEnd, buffer);
}

// The end is exclusive. Content longer than the record is cut so that it can't overwrite the next
// one; shorter content leaves the record's remaining bytes as they were.
void SaveData::SetRecord(std::size_t start, std::size_t end, const ByteBuffer& buffer) {
    const std::span<const std::uint8_t> content = buffer.AsArraySegment();
    SetBytes(start, content.first(std::min(content.size(), end - start)));
}

// Passing 0 finds the first free slot, which SetQuestOffer relies on. The pointer refers into the
// list, so don't keep it across FromPacket, which refills the list.
const OfferQuestData* SaveData::GetOfferQuest(std::int32_t questId) const {
    const auto found = std::ranges::find(offerQuests, questId, &OfferQuestData::questId);
    return found == offerQuests.end() ? nullptr : &*found;
}

OfferQuestData* SaveData::FindOfferQuest(std::int32_t questId) {
    return const_cast<OfferQuestData*>(GetOfferQuest(questId));
}

bool SaveData::SetQuestOffer(std::int32_t questId) {
    // Before the first packet the list is empty, so this finds no slot and the offer fails.
    OfferQuestData* free = FindOfferQuest(0);
    if (!free)
        return false;
    free->questId = questId;
    // Cancelling only resets the ID, so the slot can still hold the previous quest's data.
    free->data = {};
    _flagChanged = true;
    return true;
}

void SaveData::SetQuestCancel(std::int32_t questId) {
    if (OfferQuestData* offerQuest = FindOfferQuest(questId))
        SetQuestCancel(*offerQuest);
}

// Expects an element of offerQuests. The entry stays in the list as a free slot, so the list keeps
// its length and GetMarginQuest counts it.
void SaveData::SetQuestCancel(OfferQuestData& offerQuest) {
    offerQuest.questId = 0;
    _flagChanged = true;
}

// Work for a quest that is no longer accepted is dropped without marking a change.
void SaveData::FlushQuestData(std::int32_t questId, const QuestWork& work) {
    if (OfferQuestData* offerQuest = FindOfferQuest(questId)) {
        offerQuest->data = work;
        _flagChanged = true;
    }
}

std::int32_t SaveData::GetMarginQuest() const {
    return static_cast<std::int32_t>(std::ranges::count(offerQuests, 0, &OfferQuestData::questId));
}

// Replaces the character in this slot, including its inventory. The status must not be null,
// because its equipment is read here; an index out of range is ignored.
void SaveData::SetCharacter(std::int32_t index, std::int32_t id, std::string name, const HumanAvatarData& humanAvatar,
                            std::shared_ptr<CharacterStatus> status) {
    if (index < 0 || static_cast<std::size_t>(index) >= std::size(characterDatas))
        return;
    CharacterData& character = characterDatas[index];
    character.id = id;
    character.name = std::move(name);
    character.humanAvatar = character.saveHumanAvatar = humanAvatar;
    character.voiceType = humanAvatar.Voice;
    character.innerTopId = humanAvatar.topId;
    character.innerBottomId = humanAvatar.bottomId;
    character.inventory = {};
    character.inventory.AddTemporaryDresser(status->dresserEquipItems, status->avatarData);
    // Moved last, since the inventory line above still needs the pointer.
    character.status = std::move(status);
}

std::int32_t SaveData::GetEquipCharacterId(std::int64_t itemUniqueId, ItemEquipType& equipType,
                                           std::int32_t& equipIndex) const {
    // Set before the search, so both outputs have defined values even when nothing is found.
    equipType = ItemEquipType::Equip;
    equipIndex = 0;
    if (itemUniqueId == 0) // 0 would match empty slots
        return 0;
    for (const CharacterData& character : characterDatas) {
        // A slot has no status until a character has been set.
        if (!character.status)
            continue;
        const std::pair<ItemEquipType, const EquipData&> worn[] = {
            {ItemEquipType::Equip, character.status->equipData},
            {ItemEquipType::Avatar, character.status->avatarData},
            {ItemEquipType::SubEquip, character.status->subEquipData},
        };
        // The first match wins: the player comes before the partner, and within a character the
        // order is Equip, Avatar, SubEquip.
        for (const auto& [type, equipData] : worn) {
            const auto& ids = equipData.itemUniqueIds;
            const auto found = std::ranges::find(ids, itemUniqueId);
            if (found == ids.end())
                continue;
            equipType = type;
            equipIndex = static_cast<std::int32_t>(found - ids.begin());
            return character.id;
        }
    }
    return 0;
}

std::int32_t SaveData::GetEquipCharacterId(std::int64_t itemUniqueId) const {
    ItemEquipType equipType;
    std::int32_t equipIndex;
    return GetEquipCharacterId(itemUniqueId, equipType, equipIndex);
}

const CharacterData* SaveData::GetCharacterData(std::int32_t id) const {
    const auto found = std::ranges::find(characterDatas, id, &CharacterData::id);
    return found == std::end(characterDatas) ? nullptr : &*found;
}

// The character keeps ownership, so the pointer may become invalid once SetCharacter replaces the
// status.
CharacterStatus* SaveData::GetCharacterStatus(std::int32_t id) const {
    const CharacterData* character = GetCharacterData(id);
    return character ? character->status.get() : nullptr;
}

void SaveData::SetPartyMemberId(std::int32_t index, std::int32_t id) {
    if (index >= 0 && index < GameConstant::SaveDataPartyMemberMax)
        partyMemberIds[index] = id;
}

std::int32_t SaveData::GetPartyMemberId(std::int32_t index) const {
    return index >= 0 && index < GameConstant::SaveDataPartyMemberMax ? partyMemberIds[index] : 0;
}

std::int32_t SaveData::GetPartyMemberCount() const {
    // Counts the slots that aren't 0: {7, 9, 0, 0} gives 4 - 2 = 2.
    return GameConstant::SaveDataPartyMemberMax - static_cast<std::int32_t>(std::ranges::count(partyMemberIds, 0));
}

// Passing 0 returns the first free slot, or -1 if the party is full.
std::int32_t SaveData::GetPartyMemberIndex(std::int32_t id) const {
    const auto found = std::ranges::find(partyMemberIds, id);
    return found == partyMemberIds.end() ? -1 : static_cast<std::int32_t>(found - partyMemberIds.begin());
}

void SaveData::AddPartyMemberId(std::int32_t id) {
    // In a full party the free index is -1, which SetPartyMemberId ignores, so the new member
    // isn't added.
    if (!IsPartyMember(id))
        SetPartyMemberId(GetPartyMemberIndex(0), id);
}

void SaveData::RemovePartyMemberId(std::int32_t id) {
    const std::int32_t index = GetPartyMemberIndex(id);
    if (index == -1)
        return;
    // Closes the gap so that later members keep their order. Removing 7 from {5, 7, 9, 4} shifts
    // to {5, 9, 4, 4}, and clearing the last slot removes the duplicate: {5, 9, 4, 0}.
    std::shift_left(partyMemberIds.begin() + index, partyMemberIds.end(), 1);
    partyMemberIds.back() = 0;
}

// No separator is added after the folder, so a path that isn't empty must end with a slash: "ui/"
// and "a.png" give "ui/ko/a.png" for the "ko" folder.
std::string SaveData::GetLanguagePath(std::string_view path, std::string_view filename, Language language) {
    return std::string(path).append(GetLanguageName(language)).append("/").append(filename);
}

std::string_view SaveData::GetLanguageName(Language language) {
    // The value isn't checked, so it must be below the table's 12 entries.
    return kLanguagePath[static_cast<std::size_t>(language)];
}

Language SaveData::GetSystemLanguageToLanguage(engine::SystemLanguage systemLanguage) {
    switch (systemLanguage) {
        case engine::SystemLanguage::Japanese:
            return Language::Japanese;
        case engine::SystemLanguage::Korean:
            return Language::Korean;
        case engine::SystemLanguage::ChineseTraditional:
            return Language::ChineseTraditional;
        // Other system languages give English, even those that have a folder of their own, such as
        // French.
        default:
            return Language::English;
    }
}

} // namespace game
