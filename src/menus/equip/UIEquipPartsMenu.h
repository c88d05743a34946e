#pragma once

#include "core/const/EquipmentTypes.h"
#include "menus/equip/UIEquipItemTile.h"
#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

// The equipment of the displayed character, arranged around the model: a button for each slot, one of them selected.
class UIEquipPartsMenu final : public LegacyUIObjectBase {
public:
    static constexpr float Width = 520, Height = 450;

    enum class MenuMode {
        Normal,
        Avatar, // cosmetic items
        Adjust, // real and cosmetic items that are visible and adjustable on the model
    };

    UIEquipPartsMenu(engine::RectTransform& parent, const StatusMenuContext& context);
    void Update(); // call once per frame
    void SetEnableControl(bool enabled) override;

    void SetData(MenuMode mode);       // call it whenever the equipment has changed
    EquipsIndex GetPushedPart() const; // the pressed slot, unless it is already selected; otherwise None
    void SelectParts(EquipsIndex part);
    EquipsIndex GetSelectedPart() const { return _selected; }
    engine::RectTransform& GetPartTransform(EquipsIndex part) const {
        return _equipParts[static_cast<std::size_t>(part)].baseButton.GetTransform();
    }
    const std::shared_ptr<UniqueItemData>& GetItem(EquipsIndex part) const; // null for an empty slot

private:
    struct Part {
        LegacyUIRawImageButton baseButton;
        LegacyUIRawImage partsIconImage; // shown while the slot is empty
        UIEquipItemTile tile;
        std::shared_ptr<UniqueItemData> item;
    };

    void SetAdjustData();
    void SetAvailable(std::size_t index, bool isShown, bool isEnabled);
    void SetItem(std::size_t index, std::shared_ptr<UniqueItemData> item);

    const StatusMenuContext& _context;
    UIResourceManager _uiResourceManager{20};
    std::vector<Part> _equipParts; // indexed by EquipsIndex
    EquipsIndex _selected = EquipsIndex::None;
    bool _enableControl = true;
};

} // namespace game
