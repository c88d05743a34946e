#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <memory>

namespace game {

class StatusMenuMain;
class UIFieldTrade;
struct InventoryUpdateEvent;
struct ItemData;
struct UniqueItemData;

// Dyes an equipped item. The player can preview the dyes in the inventory, and consume one. Otherwise, the item's
// previous colour is restored.
class StatusMenuDyeing {
public:
    explicit StatusMenuDyeing(StatusMenuMain& menu) : _menuMain(menu) {}
    ~StatusMenuDyeing();

    void OpenDyeingMenu(std::shared_ptr<UniqueItemData> item, std::int32_t subColorIndex);
    void Update(); // call once per frame
    void Close();  // does nothing if already closed
    bool IsOpen() const { return _item != nullptr; }
    void OnChangedPossessions();
    void OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event);

private:
    engine::Color32 GetColor(const ItemData& dye) const;
    void ChangeDyeingColor(engine::Color32 color);
    void RestoreDyeing();
    void RestoreItem();
    void UpdateItemList();
    void AskForUse(std::shared_ptr<UniqueItemData> dye);
    void CloseTrade();

    StatusMenuMain& _menuMain;
    std::shared_ptr<UniqueItemData> _item; // null while closed
    std::size_t _dyeingIndex = 0;          // index of the colour being dyed
    engine::Color32 _prevDyeingColor, _colorBeforeUse;
    bool _wasCustomized = false;
    std::shared_ptr<UniqueItemData> _dyeingItemData; // the dye to be consumed
    std::shared_ptr<UIFieldTrade> _uiTradeMenu;      // null while there is no prompt
};

} // namespace game
