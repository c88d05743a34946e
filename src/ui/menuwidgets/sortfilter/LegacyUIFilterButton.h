#pragma once

#include "data/player/item/SortFilterTypeData.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

namespace game {

class CustomText;

// The data of an entry in a sort or filter popup. Filters also have entries that select all others or none.
struct UIFilterButtonData {
    enum class SelectType : std::int32_t { Normal = 0, SelectAll = 1, DeselectAll = 2 };

    std::int32_t allIndex = 0; // index of the entry in the popup
    SelectType selectType = SelectType::Normal;
    engine::Vector2 position; // centre of the entry, from the content's upper left corner; y points down
    SortFilterTypeData sortFilterType;
};

// Toggles a filter in the sort and filter popup, or selects or deselects all filters.
class LegacyUIFilterButton final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 192, Height = 72;

    LegacyUIFilterButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIFilterButtonData& data); // hides the button if sortFilterType.type is below 0
    void SetSelected(bool selected);
    void SetSelectCursor(bool show);

    UIFilterButtonData itemData;

private:
    LegacyUIRawImage _image, _selectedImage;
    engine::Ref<CustomText> _text;
};

} // namespace game
