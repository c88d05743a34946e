/*
 * Sets which images of the rarity, limit break and equipment slot badges show and what they look
 * like. UIEquipSlotItemData::Create prepares slot states in the form that
 * LegacyUIEquipSlot::SetSlot displays, spreading a core over as many slots as it consumes.
 */
#include "ui/menuwidgets/itemlist/ItemBadges.h"

#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipCoreData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/item/UniqueItemData.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <algorithm>

namespace game {
namespace {

std::int32_t GetSlotConsumption(std::int64_t coreId, const MasterDatas& masterDatas,
                                const UIEquipSlotItemData::ItemsById& items) {
    const auto core = items.find(coreId);
    const EquipCoreData* const data =
        core != items.end() ? masterDatas.masterEquipCoreData->GetById(core->second->itemId) : nullptr;
    // An unknown core still takes up the slot that it is in.
    return data ? data->GetSlotConsumption() : 1;
}

} // namespace

void LegacyUIRarity::SetRareRank(std::int32_t rareRank) {
    for (std::int32_t i = 0; i < RareRankMax; ++i)
        _images[static_cast<std::size_t>(i)].SetActive(i < rareRank);
}

void LegacyUIRarity::SetAwaken(ItemAwakenType type) {
    for (LegacyUIRawImage& image : _images)
        if (type == ItemAwakenType::None)
            image.SetUVPixel(927, 136, 24, 24);
        else
            image.SetUVPixel(888, 336, 24, 24);
}

void LegacyUILimitBreakRank::SetRareRank(std::int32_t rareRank, std::int32_t maxRareRank) {
    const auto capacity = static_cast<std::int32_t>(_images.size());
    // Negative or too high ranks are cut to the range of the images.
    const auto reached = static_cast<std::size_t>(std::clamp(rareRank, 0, capacity)),
               highest = static_cast<std::size_t>(std::clamp(maxRareRank, 0, capacity));
    _firstSlot = reached;
    PlaceImages();
    for (std::size_t i = 0; i < _images.size(); ++i) {
        // Images are assigned to slots in rotated order. With five images and a reached rank of 2,
        // for example, images 0 to 4 take slots 2, 3, 4, 0 and 1, so the last images draw the
        // reached slots.
        const std::size_t slot = (i + reached) % _images.size();
        _images[i].SetActive(slot < highest);
        if (slot < reached)
            _images[i].SetUVPixel(927, 136, 24, 24);
        else
            _images[i].SetUVPixel(416, 840, 24, 24);
    }
}

std::vector<UIEquipSlotItemData> UIEquipSlotItemData::Create(std::span<const ItemSlotData> itemSlotDatas,
                                                             const MasterDatas& masterDatas, const ItemsById& items) {
    std::vector<UIEquipSlotItemData> slots;
    std::int32_t taken = 0; // number of slots that the current core still occupies
    for (const ItemSlotData& slot : itemSlotDatas) {
        // While a core still occupies slots, the ID of the slot itself is ignored. A core that
        // consumes 2 slots marks its own and the next one as attached, as taken goes from 2 to 1
        // to 0.
        if (taken == 0 && slot.uniqueId != 0)
            taken = GetSlotConsumption(slot.uniqueId, masterDatas, items);
        slots.push_back({slot.slotType, slot.opened, taken > 0, slot.openType});
        // Stopping at 0 matters, as a negative value would keep the next core from being counted.
        taken = std::max(taken - 1, 0);
    }
    return slots;
}

void LegacyUIEquipSlot::SetSlot(std::span<const UIEquipSlotItemData> slots) {
    // Slots beyond the number of images aren't shown.
    for (std::size_t i = 0; i < _images.size(); ++i)
        if (i < slots.size())
            LegacyUIUtil::SetSlotType(slots[i].slotType, slots[i].opened, slots[i].attached, slots[i].openType,
                                      _images[i]);
        else
            _images[i].SetActive(false);
}

} // namespace game
