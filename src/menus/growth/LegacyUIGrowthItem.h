#pragma once

#include "ui/menuwidgets/itemlist/ItemBadges.h"
#include "ui/menuwidgets/itemlist/LegacyUILevelImage.h"
#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string>

namespace game {

class CustomText;

// A row of the lists of runes, mounts and titles.
struct UIGrowthItemData {
    std::int32_t tag = 0; // the id of the rune, mount or title
    std::string name, explanation;
    std::string buttonText;               // empty when nothing can be done with the row
    bool hasButton = true;                // false when only the panel has a button
    bool isUndo = false;                  // the button takes back what was chosen
    std::int32_t rank = 0, maxRank = 0;   // stars; 0 for none
    std::int32_t level = 0, maxLevel = 0; // 0 when it has no level
    bool enabled = true;                  // a disabled row is grey
    bool equipped = false, hasHelp = false;
};

// Where the parts of a row stand.
struct UIGrowthRowLayout {
    float plateHeight = 140;
    float lineX = 24, lineWidth = 440;
    float nameX = 64;
    float levelTextX = -75, levelX = -45; // the middles of the word for levels and of the digits
    bool isLevelTextLeft = false; // the word for levels is aligned to the left of its place, and not to the right
};

class LegacyUIGrowthItem final : public LegacyUITableViewItemBase {
public:
    enum class PushedButtonType : std::int32_t { Base = 0, Use = 1, Help = 2 };

    static constexpr std::int32_t Width = 512, Height = 136;

    // `levelText` is the word for levels.
    LegacyUIGrowthItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator, const std::string& levelText,
                       const UIGrowthRowLayout& layout = {});

    void SetData(const UIGrowthItemData& data);
    void SetSelected(bool selected) { _selectedImage.SetActive(selected); }
    void SetSelectCursor(bool show);
    PushedButtonType GetPushedButtonType(const engine::PointerEvent& event) const;

    std::int32_t allIndex = 0; // the row that it shows

private:
    bool _enabled = true;

    // From the lowest up.
    LegacyUIRawImage _baseImage, _lineImage;
    LegacyUILimitBreakRank _rank;
    LegacyUIRowButton _button;
    LegacyUIRawImage _helpButton, _equippedImage, _selectedImage;
    engine::Ref<CustomText> _nameText, _explanationText, _levelText;
    LegacyUILevelImage _levelImage;
};

} // namespace game
