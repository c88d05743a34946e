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
    // Returns one line per slot of the equipment, with its colour and inserted core. `cores` is the bag that contains
    // the cores.
    static std::string List(const UniqueItemData& equipment, const ItemBag& cores, const FieldMessageResource& message,
                            const MasterDatas& masterDatas, std::string_view lineStart = "\n");
};

} // namespace game
