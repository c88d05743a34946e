/*
 * Declares the two views of a placeable object in the selection menu, the cell in the scrolling
 * list and the detail panel above it. Neither keeps the block passed to SetData, so a changed
 * quantity appears only after another SetData. Both hold references to an icon manager and to the
 * messages, which must outlive them.
 */
#pragma once

#include "ui/widgets/LegacyUIObjectBase.h"
#include "ui/widgets/image/LegacyUILoadedImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <functional>

namespace game {

class CustomText;
class FieldMessageResource;
struct HousingBlockItemData;

// A placeable object: its icon and quantity.
class LegacyUIHousingBlockListItem final : public LegacyUITableViewItemBase {
public:
    // Three rows of 96 fill the height of 288 exactly. Four cells fit into the width of 400, with
    // 16 left over.
    static constexpr std::int32_t Width = 96, Height = 96, ScrollAreaWidth = 400, ScrollAreaHeight = 288,
                                  ScrollAreaY = -100;

    LegacyUIHousingBlockListItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                 const std::reference_wrapper<UIResourceManager>& icons,
                                 const FieldMessageResource& message);

    void SetData(const HousingBlockItemData* block);
    void SetSelected(bool selected);
    void Update() { _iconImage.Update(_icons); } // call once per frame

    std::int32_t allIndex = 0;

private:
    // A reference, so that the cells of a list can share one manager.
    UIResourceManager& _icons;
    const FieldMessageResource& _message;
    // Members are initialised in the order of their declaration, so the background is created
    // before the icon and the quantity.
    LegacyUIRawImage _baseImage;
    LegacyUILoadedImage _iconImage;
    engine::Ref<CustomText> _stackText;
};

// Details of the selected object, above the list.
class LegacyUIHousingBlockDetail final : public LegacyUIObjectBase {
public:
    LegacyUIHousingBlockDetail(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                               UIResourceManager& icons, const FieldMessageResource& message);

    void SetData(const HousingBlockItemData* block); // null hides the details
    void Update() { _iconImage.Update(_icons); }     // call once per frame

private:
    UIResourceManager& _icons;
    const FieldMessageResource& _message;
    LegacyUIRawImage _baseImage, _lineImage;
    LegacyUILoadedImage _iconImage;
    engine::Ref<CustomText> _itemName, _itemStack, _itemExplanation;
};

} // namespace game
