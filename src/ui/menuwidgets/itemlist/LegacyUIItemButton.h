#pragma once

#include "ui/menuwidgets/itemlist/LegacyUILevelImage.h"
#include "ui/menuwidgets/itemlist/UIItemListData.h"
#include "ui/menuwidgets/smithing/LegacyUIBlackSmithLimitBreak.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <optional>
#include <string_view>

namespace engine {
enum class TextAnchor;
}

namespace game {

class CustomText;
class FieldMessageResource;
class MasterDatas;
enum class ElementalType;

// A row of an item list, with a button for the list's action. The list must set itemData first, then call the functions
// for the content that the row should show.
class LegacyUIItemButton : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 136;

    enum class PushedButtonType : std::int32_t { None = 0, Base = 1, Use = 2, Help = 3 };
    enum class ButtonType : std::int32_t {
        Use = 0,
        Select = 1,
        Remove = 2,
        EquipAttach = 3,
        EquipDetach = 4,
        TradeIn = 5,
        Detail = 6,
        ToWarehouse = 7,
        Locked = 8,
        Dresser = 9,
        Exhibit = 10,
    };

    LegacyUIItemButton(engine::RectTransform& parent, const FieldMessageResource& message,
                       const LegacyUICreator& uiCreator);

    std::optional<UIItemListData> itemData;

    // Functions that show data of the row's item.
    void SetIcon();
    void SetItemLevel(const MasterDatas& masterDatas);
    void SetSlot();
    void SetAcceAdjust(bool adjusted);
    void SetItemLocked();

    void SetItemName(std::string_view text);
    void SetItemStack(std::string_view text);
    void SetItemExplanation(std::string_view text);
    void SetRareRank(std::int32_t rank) { _rarity.SetRareRank(rank); }
    void SetAwaken(ItemAwakenType type) { _rarity.SetAwaken(type); }
    bool SetIcon(std::int32_t itemId, const MasterDatas& masterDatas); // false if the item is unknown
    void SetElementalIcon(ElementalType type);
    void SetEquipPlayerType(UIItemListData::EquipPlayerType type);
    // Shows the level. Hides it if the maximum level is below 1.
    void SetItemLevel(std::int32_t level, std::int32_t levelMax);
    // Shows the current and the maximum level. The maximum has a different colour if no limit break remains.
    void SetItemLevelOf(std::int32_t level, std::int32_t levelMax, bool isLastLimit);
    void SetLimitBreak(std::int32_t overLimit, std::int32_t levelMax) {
        _limitBreak.SetLimitBreak(overLimit, levelMax);
    }
    void SetItemLevelPosition(float x, float y); // relative to the default position
    void SetTopmost(bool topmost);               // shows the badge of the treasure map in use
    void SetTopmostInfo(std::string_view text);

    void SetEnabled(bool enabled); // whether to show the use button
    bool IsEnabled() const { return _enabled; }
    void SetButtonType(ButtonType type);
    ButtonType GetButtonType() const { return _buttonType; }
    void SetButtonText(std::string_view text, bool isCancel = false);
    LegacyUIRawImage& GetUseButtonImage() { return _useButton; }
    void SetHelp(bool shown) { _helpButton.SetActive(shown); }

    void SetTextColor(engine::Color color);
    void SetColor(engine::Color color);
    void SetSelectCursor(bool show, engine::Color color); // `color`: colour of the row without the cursor
    void SetSelected(bool selected) { _selectedImage.SetActive(selected); }

    PushedButtonType GetPushedButtonType(const engine::PointerEvent& event) const;
    bool GetPushedButtonFlag(const engine::PointerEvent& event) const; // whether the row's button was tapped
    bool GetPushedFlag(const engine::PointerEvent& event) const { return Contains(event); }

protected:
    enum class Texture { Common, Localize };

    void SetButtonWidth(float width); // a wider button extends to the left

    LegacyUIRawImage CreateImage(LegacyUIRawImage::ImageType type, Texture texture, engine::Vector2 size,
                                 RectTransformAnchor anchor, engine::Vector2 position);
    CustomText& CreateText(engine::Vector2 size, RectTransformAnchor anchor, engine::TextAnchor alignment,
                           engine::Vector2 position, engine::Color color);

private:
    void SetButtonLook(bool isCancel);
    bool IsItem() const { return itemData && itemData->IsItem(); }

    const FieldMessageResource& _message;
    const LegacyUICreator& _uiCreator;
    ButtonType _buttonType = ButtonType::Use;
    bool _enabled = true;

    // Widgets in drawing order, from back to front.
    LegacyUIRawImage _baseImage, _lineImage, _useButton;
    LegacyUIRarity _rarity;
    LegacyUIRawImage _itemLockedImage;
    LegacyUIBlackSmithLimitBreak _limitBreak;
    LegacyUIRawImage _topmostItemInfoBase;
    LegacyUIEquipSlot _equipSlot;
    LegacyUILevelImage _itemLevelImage;
    std::optional<LegacyUILevelImage> _itemLevelMaxImage; // created by the first SetItemLevelOf
    LegacyUIRawImage _iconImage, _equipImage, _helpButton, _acceAdjustImage, _elementalIconImage, _selectedImage;
    engine::Ref<CustomText> _itemName, _itemStack, _itemExplanation, _useButtonText, _lvText, _levelSlashText,
        _topmostItemInfoText;
};

} // namespace game
