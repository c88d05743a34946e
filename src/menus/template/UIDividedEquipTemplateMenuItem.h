#pragma once

#include "ui/widgets/image/LegacyUILoadedImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

class CustomText;
class UIResourceManager;

// A list row with a saved equipment set, a saved appearance, or the free slot for another one.
struct UIDividedEquipTemplateMenuItemData {
    enum class JobChangeState : std::int32_t { Enable = 0, DisableByMap = 2, DisableByRune = 3 };

    std::int32_t allIndex = 0; // the server's index of the set
    std::string name;
    bool used = true; // false for the free slot
    // Only for equipment sets:
    std::int32_t jobId = 0; // 0 for none
    std::vector<std::int32_t> skillIds;
    JobChangeState jobChangeState{}; // whether the character can currently change to the set's job
};

class UIDividedEquipTemplateMenuItem final : public LegacyUITableViewItemBase {
public:
    enum class PushedButtonType : std::int32_t { None = 0, Base = 1, Button = 2, Preview = 3 };

    static constexpr std::int32_t Width = 500, Height = 72;

    UIDividedEquipTemplateMenuItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    // `used` and `free` are the captions of the row's button, for a saved set and for the free slot. `hint` is shown
    // below the name of a saved set. Tapping the hint opens a preview of the set.
    struct Texts {
        std::string used, free, hint;
    };
    void SetData(const UIDividedEquipTemplateMenuItemData& row, const Texts& texts, UIResourceManager& icons);
    void SetSelected(bool selected);
    void Update(UIResourceManager& icons) { _uiJobIcon.Update(icons); }
    PushedButtonType GetPushedButtonType(const engine::PointerEvent& event) const;

    std::int32_t itemIndex = 0; // index of the displayed row

private:
    bool _isUsed = false;

    // In drawing order, back to front.
    LegacyUIRawImage _uiBase, _uiLine, _buttonImage, _selectedImage;
    LegacyUILoadedImage _uiJobIcon;
    engine::Ref<CustomText> _numberText, _nameText, _hintText, _buttonText;
};

} // namespace game
