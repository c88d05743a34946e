/*
 * Pairs a price with what the player owns, to check whether it can be paid and to list it as text.
 * The item vectors run in parallel, one index per item. The owned amounts are copied by the
 * constructor, so a new object is needed after the inventory changes.
 */
#include "menus/growth/GrowthCost.h"

#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/item/Inventory.h"
#include "data/player/item/MaterialUtil.h"
#include "data/text/TextUtil.h"

namespace game {

GrowthCost::GrowthCost(std::int32_t gold, const Items& items, const MasterDatas& masterDatas,
                       const Inventory& inventory) {
    costGold = gold;
    costExistGold = inventory.gold.money;
    for (const auto& [id, count] : items) {
        // An item without master data keeps its place as a null pointer, so the indices still
        // match; GetText skips it.
        costItemDatas.push_back(masterDatas.masterItemData->GetById(id));
        costItemNums.push_back(count);
        costExistItemNums.push_back(MaterialUtil::CountFree(id, inventory.bag));
    }
}

bool GrowthCost::HasEnough() const {
    // Owning exactly the price is enough.
    if (costExistGold < costGold)
        return false;
    for (std::size_t i = 0; i < costItemNums.size(); ++i)
        if (costExistItemNums[i] < costItemNums[i])
            return false;
    return true;
}

std::string GrowthCost::GetText(const std::string& goldText, const std::string& countText) const {
    std::string text = costGold > 0 ? TextUtil::Replace(goldText, TextUtil::GetNumberTextWithComma(costGold)) : "";
    for (std::size_t i = 0; i < costItemDatas.size(); ++i) {
        if (!costItemDatas[i])
            continue;
        // The break goes before an item, and only if there is text already, so a cost without gold
        // doesn't start with a blank line.
        text += text.empty() ? "" : "\n";
        text += costItemDatas[i]->name;
        if (!countText.empty())
            text += " " + TextUtil::Replace(countText, std::to_string(costItemNums[i]));
    }
    return text;
}

} // namespace game
