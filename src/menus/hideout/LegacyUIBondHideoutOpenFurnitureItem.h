#pragma once

#include "menus/hideout/UIBondHideoutOpenFurnitureData.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

namespace game {

class CustomText;
class FieldMessageResource;

// A row with a piece of furniture to unlock. The hideout can have only one piece of each type.
class LegacyUIBondHideoutOpenFurnitureItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 136;

    LegacyUIBondHideoutOpenFurnitureItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                         const FieldMessageResource& message);

    void SetData(const UIBondHideoutOpenFurnitureItemData& data);
    void SetSelected(bool selected) { _selectedFrame.SetActive(selected); }
    void SetSelectCursor(bool show);

    std::int32_t allIndex = 0;

private:
    const FieldMessageResource& _message;

    // In drawing order, from back to front.
    LegacyUIRawImage _baseImage, _lineImage, _limitTimeBaseImage, _selectedFrame;
    engine::Ref<CustomText> _nameText, _remainTitleText, _remainText, _limitTimeText;
};

} // namespace game
