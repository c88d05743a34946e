/*
 * Holds one page of presents together with two totals, which arrive in different packets and are
 * both reduced when a present is removed.
 */
#include "data/player/item/PresentBox.h"

#include "data/master/MasterTable.h"

#include <algorithm>

namespace game {

void PresentBox::FromPacket(const ReferenceDeliveryBoxEvent& packet) {
    _items = packet.BonusItems;
    _filterdItemNum = packet.FilterdDeliveryBoxNum;
}

void PresentBox::RemoveItem(std::int64_t boxId) {
    const auto found = std::ranges::find(_items, boxId, &LoginBonusParameter::BoxId);
    if (found == _items.end())
        return;
    _items.erase(found);
    // Either total may still be 0 while the page has items, because each comes from its own
    // packet.
    for (std::int32_t* num : {&_maxNum, &_filterdItemNum})
        if (*num > 0)
            --*num;
}

const LoginBonusParameter* PresentBox::GetByIndex(std::int32_t index) const {
    return index >= 0 && index < GetItemCount() ? &_items[static_cast<std::size_t>(index)] : nullptr;
}

const LoginBonusParameter* PresentBox::GetById(std::int64_t boxId) const {
    return FindRow(_items, &LoginBonusParameter::BoxId, boxId);
}

} // namespace game
