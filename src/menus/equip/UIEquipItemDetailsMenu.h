#pragma once

#include "menus/equip/UIEquipItemStatus.h"
#include "menus/equip/UIEquipListItem.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <array>
#include <cstdint>
#include <optional>

namespace game {

// Shows details and actions of an item, over the list in which it was selected.
class UIEquipItemDetailsMenu final : private IUIAnimationLoop {
public:
    UIEquipItemDetailsMenu(engine::RectTransform& parent, const StatusMenuContext& context, UIResourceManager& icons);
    void Destroy();
    void Update();
    void SetSize(float width, float height);
    void SetEnableControl(bool enabled);

    void Open(const UIEquipListItemData& row);
    void UpdateItemData(const UIEquipListItemData& row); // call it when the item or its wearer has changed
    void StartCloseAnimation() { _animObject.StartCloseAnimation(); }
    void CloseImmediate() { _animObject.CloseImmediate(); }
    bool IsOpen() const { return _animObject.IsOpen(); }
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    const UIEquipListItemData& GetSelectedData() const { return *_itemData; } // only valid after the first call of Open

    bool GetEquipButtonPushedFlag() const { return _equipButton.GetPushedFlag(); }
    bool GetOptionButtonPushedFlag() const { return _optionButton.GetPushedFlag(); }
    bool GetItemLockedButtonPushedFlag() const { return _itemLockedButton.GetPushedFlag(); }
    bool GetCloseButtonPushedFlag() const;     // also true for the back key
    std::int32_t GetPushedDyeingIndex() const; // index of the colour whose button was pressed, or -1

private:
    static constexpr std::size_t colorCount = 2;

    struct Dyeing {
        LegacyUIRawImage baseImage, dyeingBaseImage; // background, and the item's current colour on it
        LegacyUIRawImageButton button;
    };
    Dyeing CreateDyeing(float y) const;
    void SetLevel(const UniqueItemData& item, const ItemData& master);
    void SetDyeing();
    std::int32_t GetColorBit() const;
    void UpdateLoopAnimation(float t) override { _itemStatus.UpdateLoopAnimation(t); }

    const StatusMenuContext& _context;
    std::optional<UIEquipListItemData> _itemData;
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIRawImage _baseImage;
    LegacyUIRawImageButton _equipButton, _closeButton, _optionButton, _itemLockedButton;
    engine::Ref<CustomText> _nameText;
    UIEquipItemIcon _equipIcon;
    LegacyUIRawImage _equipTypeImage, _elementImage;
    LegacyUIRarity _rarity;
    LegacyUIRawImage _levelBaseImage;
    engine::Ref<CustomText> _levelText;
    LegacyUIRawImage _limitBreakBaseImage;
    std::array<LegacyUIRawImage, 4> _limitBreakImage;
    std::array<Dyeing, colorCount> _dyeings;
    LegacyUIEquipSlot _equipSlot;
    UIEquipItemStatus _itemStatus;
};

} // namespace game
