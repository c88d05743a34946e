#pragma once

#include "charcreate/CharacterCreateLook.h"
#include "core/util/RectTransformExtension.h"

#include <cstdint>
#include <functional>
#include <string>

namespace engine {
class Transform;
}

namespace game {

class CharacterCreateModel;
class HumanAvatarData;
class LegacyUIButton;
class LegacyUICharacterCreateButtons;
class LegacyUICharacterCreateSideButtons;
class LegacyUICharacterCreateSliders;
class LegacyUICreator;
class LegacyUIFade;
class LegacyUIScrollButtons;
class LegacyUISlider;
struct CharacterCreateWardrobe;

struct CharacterCreateUtil {
    // Between a model and a look whose faces and hairs are places in the wardrobe. Garments stay.
    static void StoreAvatarData(const CharacterCreateModel& model, HumanAvatarData& look);
    static void ApplyAvatarData(CharacterCreateModel& model, const HumanAvatarData& look);
    // From a look that names them by their ids.
    static HumanAvatarData CopyAvatarData(const HumanAvatarData& from, const CharacterCreateWardrobe& wardrobe);

    // A colour as looks store it; what sliders can choose comes back unchanged.
    static engine::Color32 ToLookColor(engine::Color color);
    // Components from 0 to 1; the gloss, in alpha, stays. The result is one that looks can store.
    static engine::Color HSVToRGB(engine::Color hsv);
    static std::string GetHSVColorValueText(float value, std::int32_t index); // of a slider, with its axis

    static LegacyUIFade& CreateFade(engine::Transform& parent, const LegacyUICreator& uiCreator);

    // Lay panels out, and say whom they tell of what is chosen: by its number, for fingers and keys alike.
    using Select = std::function<void(std::int32_t index)>;
    static void InitButton(LegacyUIButton& button, std::int32_t index, const Select& select);
    static void InitSideButtons(LegacyUICharacterCreateSideButtons& window, const Select& select);
    static void InitGrid(LegacyUICharacterCreateButtons& window, RectTransformAnchor anchor, engine::Vector2 size,
                         engine::Vector2 margin, std::int32_t column, std::int32_t fontSize, const Select& select);
    static void InitButtons(LegacyUIScrollButtons& window, const Select& select);
    // The view tag of a slider is its row.
    using GetSliderRange = std::function<CharacterCreateRange(std::int32_t row)>;
    using ValueChanged = std::function<void(LegacyUISlider& slider)>;
    static void InitSliders(LegacyUICharacterCreateSliders& window, const GetSliderRange& getRange,
                            const ValueChanged& valueChanged);
    static void InitSlider(LegacyUISlider& slider, CharacterCreateRange range, const ValueChanged& valueChanged);
};

} // namespace game
