#pragma once

#include "menus/equip/UIEquipItemTile.h"
#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <cstdint>
#include <functional>
#include <memory>

namespace game {

// Shows the slots for additional equipment, which is invisible but strengthens the character. The player selects one of
// them.
class UIEquipSubEquipMenu final : public LegacyUIObjectBase, private LegacyUITableViewListener {
public:
    static constexpr float Width = 500, Height = 390;

    UIEquipSubEquipMenu(engine::RectTransform& parent, const StatusMenuContext& context);
    void Destroy() override;
    void Update(); // call once per frame
    void SetEnableControl(bool enabled) override { _scrollArea.SetEnableControl(enabled); }

    std::function<void(std::int32_t slot)> pointerUpButtonCallBack; // called when another slot is selected

    void SetData(); // call it whenever the equipment has changed
    std::int32_t GetSlotCount() const { return _scrollArea.GetDataCount(); }
    void SelectSlot(std::int32_t slot); // -1 deselects the current slot

private:
    class Cell;

    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;

    const StatusMenuContext& _context;
    UIResourceManager _uiResourceManager{100};
    LegacyUIRawImage _baseImage;
    LegacyUIListBase<std::shared_ptr<UniqueItemData>, Cell> _scrollArea; // entries are null for empty slots
    std::int32_t _selectedIndex = -1;
};

} // namespace game
