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
    // Copy the look of a model, or give a model a look. Faces and hairs are indices in the wardrobe, and clothes stay.
    static void StoreAvatarData(const CharacterCreateModel& model, HumanAvatarData& look);
    static void ApplyAvatarData(CharacterCreateModel& model, const HumanAvatarData& look);
    // Copies a look that has ids, and replaces those of its face and hairs by indices.
    static HumanAvatarData CopyAvatarData(const HumanAvatarData& from, const CharacterCreateWardrobe& wardrobe);

    // A colour as looks store it; what sliders can choose comes back unchanged.
    static engine::Color32 ToLookColor(engine::Color color);
    // Components from 0 to 1; the gloss, in alpha, stays. The result is one that looks can store.
    static engine::Color HSVToRGB(engine::Color hsv);
    static std::string GetHSVColorValueText(float value, std::int32_t index); // text for a slider; `index` is its axis

    static LegacyUIFade& CreateFade(engine::Transform& parent, const LegacyUICreator& uiCreator);

    // These lay out panels. `select` is called with the index of the button that was chosen, by fingers or by keys.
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
