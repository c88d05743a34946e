/*
 * Holds one accepted quest, with its variables packed into a byte array that is saved as a whole.
 * Byte 0 is the main sequence, bytes 1 to 10 the sub counts, 11 to 15 the key item counts and 16
 * to 35 five integers. The texts load in the background, and IsReady must be polled to take them
 * over.
 */
#include "field/quest/OfferQuest.h"

#include "core/resource/ResourceManager.h"
#include "core/stream/ByteArrayInputStream.h"
#include "core/stream/ByteArrayOutputStream.h"
#include "data/master/quest/MasterQuestData.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

// Without this check, setting sub count 10 would overwrite byte 11, the first key item count.
bool IsQuestIndex(std::int32_t index, std::size_t count) {
    return index >= 0 && static_cast<std::size_t>(index) < count;
}

} // namespace

OfferQuest::OfferQuest(const QuestData& data, ScriptEventPlayer player)
    : id(data.id), questData(data), scriptEventPlayer(std::move(player)) {}

// A resource is left here only if the quest is destroyed before IsReady has taken over its texts.
OfferQuest::~OfferQuest() { ResourceManager::Unload(messageResource); }

void OfferQuest::LoadMessage(std::string_view filename) { messageResource = ResourceManager::Load(filename); }

bool OfferQuest::IsReady() {
    if (!messageResource)
        return true;
    if (!messageResource->IsReady())
        return false;
    // The texts must be read before the resource is unloaded. Resetting the pointer makes later
    // calls return true at once.
    message.Load(messageResource->GetResource().get());
    ResourceManager::UnloadImmidiate(messageResource);
    messageResource.reset();
    return true;
}

void OfferQuest::SetSubCount(std::int32_t index, std::int32_t value) {
    if (IsQuestIndex(index, SubCountMax))
        saveWork[SubCountStartIndex + index] = static_cast<std::uint8_t>(value);
}
std::int32_t OfferQuest::GetSubCount(std::int32_t index) const {
    return IsQuestIndex(index, SubCountMax) ? saveWork[SubCountStartIndex + index] : 0;
}
void OfferQuest::ClearSubCountAll() { std::fill_n(saveWork.begin() + SubCountStartIndex, SubCountMax, 0); }

void OfferQuest::SetKeyItemCount(std::int32_t index, std::int32_t value) {
    if (IsQuestIndex(index, KeyItemCountMax))
        saveWork[KeyItemCountStartIndex + index] = static_cast<std::uint8_t>(value);
}
std::int32_t OfferQuest::GetKeyItemCount(std::int32_t index) const {
    return IsQuestIndex(index, KeyItemCountMax) ? saveWork[KeyItemCountStartIndex + index] : 0;
}

// Each value takes four bytes, so index 2 is stored in bytes 24 to 27 and keeps its full range,
// unlike the counters.
void OfferQuest::SetExtensionValue(std::int32_t index, std::int32_t value) {
    if (IsQuestIndex(index, ExtensionValueMax))
        ByteArrayOutputStream::WriteInt(saveWork, ExtensionValueStartIndex + 4 * index, value);
}
std::int32_t OfferQuest::GetExtensionValue(std::int32_t index) const {
    return IsQuestIndex(index, ExtensionValueMax)
               ? ByteArrayInputStream::ReadInt(saveWork, ExtensionValueStartIndex + 4 * index)
               : 0;
}

// These values live outside saveWork, so they start at 0 whenever the quest is created again.
void OfferQuest::SetTmpWork(std::int32_t index, std::int32_t value) {
    if (IsQuestIndex(index, tmpWork.size()))
        tmpWork[index] = value;
}
std::int32_t OfferQuest::GetTmpWork(std::int32_t index) const {
    return IsQuestIndex(index, tmpWork.size()) ? tmpWork[index] : 0;
}

} // namespace game
