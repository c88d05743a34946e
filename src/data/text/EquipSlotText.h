#pragma once

#include <string>
#include <string_view>

namespace game {

class FieldMessageResource;
class ItemBag;
class MasterDatas;
struct UniqueItemData;

class EquipSlotText {
public:
    // A line for each slot of the equipment: its colour, and the core in it, which lies in that bag.
    static std::string List(const UniqueItemData& equipment, const ItemBag& cores, const FieldMessageResource& message,
                            const MasterDatas& masterDatas, std::string_view lineStart = "\n");
};

} // namespace game
