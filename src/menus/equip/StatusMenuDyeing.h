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

// Dyes something that is worn: the player tries on it the dyes that are in the bag, and may use one up. Otherwise the
// item gets its old colour back.
class StatusMenuDyeing {
public:
    explicit StatusMenuDyeing(StatusMenuMain& menu) : _menuMain(menu) {}
    ~StatusMenuDyeing();

    void OpenDyeingMenu(std::shared_ptr<UniqueItemData> item, std::int32_t subColorIndex);
    void Update(); // once a frame
    void Close();  // does nothing if it isn't open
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
    std::shared_ptr<UniqueItemData> _item; // null while this isn't open
    std::size_t _dyeingIndex = 0;          // of its colours
    engine::Color32 _prevDyeingColor, _colorBeforeUse;
    bool _wasCustomized = false;
    std::shared_ptr<UniqueItemData> _dyeingItemData; // the dye that is to be used up
    std::shared_ptr<UIFieldTrade> _uiTradeMenu;      // null while nobody is asked
};

} // namespace game
