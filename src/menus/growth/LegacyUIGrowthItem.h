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
    std::int32_t tag = 0; // the id of what it stands for
    std::string name, explanation;
    std::string buttonText;               // none: nothing can be done with it
    bool hasButton = true;                // else only the panel has one
    bool isUndo = false;                  // the button takes back what was chosen
    std::int32_t rank = 0, maxRank = 0;   // stars; 0 for none
    std::int32_t level = 0, maxLevel = 0; // 0: it has none yet
    bool enabled = true;                  // else it is grey
    bool equipped = false, hasHelp = false;
};

// Where their parts are.
struct UIGrowthRowLayout {
    float plateHeight = 140;
    float lineX = 24, lineWidth = 440;
    float nameX = 64;
    float levelTextX = -75, levelX = -45; // the middle of what levels are called, and that of the digits
    bool isLevelTextLeft = false;         // it begins where its box does; else it ends there
};

class LegacyUIGrowthItem final : public LegacyUITableViewItemBase {
public:
    enum class PushedButtonType : std::int32_t { Base = 0, Use = 1, Help = 2 };

    static constexpr std::int32_t Width = 512, Height = 136;

    // `levelText` is what levels are called.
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
