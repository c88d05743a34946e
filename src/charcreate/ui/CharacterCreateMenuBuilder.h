/*
 * Offers one factory method for each kind of widget in character creation, and hides the shared
 * steps behind private overloads. A caller makes a builder with loaded resources, calls the public
 * methods in the order in which the widgets should be stacked, and keeps the references that they
 * return. The methods are const because they change the scene and not the builder.
 */
#pragma once

#include "core/util/RectTransformExtension.h"
#include "engine/canvas/Sprite.h"
#include "engine/math/Vector.h"

#include <cstdint>
#include <memory>
#include <string_view>

namespace engine {
// Forward declarations are enough here, as these types appear just as references or inside a
// shared_ptr. Sprite is held by value, so its header is included.
class RawImage;
class SceneObject;
class Texture;
class Transform;
} // namespace engine

namespace game {

class CharacterCreateResourceLoader;
class LegacyUIAlertController;
class LegacyUIButton;
class LegacyUICharacterCreateBodyShape;
class LegacyUICharacterCreateButtons;
class LegacyUICharacterCreateHelp;
class LegacyUICharacterCreateName;
class LegacyUICharacterCreateSideButtons;
class LegacyUICharacterCreateSlider;
class LegacyUICharacterCreateSliders;
class LegacyUICharacterCreateSquareSlider;
class LegacyUICharacterCreateTitle;
class LegacyUICreator;
class LegacyUIPageControl;
class LegacyUIScrollButtons;

// The pictures of a button by state. Callers fill it by position, as in {normal, selected,
// disabled}, so a change in the order of the fields would swap pictures without an error. An entry
// left as {} means no picture for that state.
struct CharacterCreateButtonSprites {
    engine::Sprite normal, selected, disabled;
};

// Creates the widgets of character creation from templates, and cuts their sprites from the atlas. All widgets are in a
// single layout. If a resource is missing, they have no images.
class CharacterCreateMenuBuilder {
public:
    CharacterCreateMenuBuilder(const CharacterCreateResourceLoader& resources, const LegacyUICreator& uiCreator,
                               engine::Transform& layout);

    // `area`: in pixels from the upper left corner of the atlas.
    engine::Sprite Cut(engine::Rect area, engine::Vector4 border = {}) const;
    // Measured like Cut, but in the texture with the localized pictures.
    engine::Sprite CutLocalized(engine::Rect area) const;

    LegacyUICharacterCreateSideButtons& CreateSideButtons(const CharacterCreateButtonSprites& left,
                                                          const CharacterCreateButtonSprites& right) const;
    LegacyUICharacterCreateButtons& CreateLabelButtons(std::int32_t num) const;
    LegacyUICharacterCreateButtons& CreateLabelButtonsForPreset(std::int32_t num, const engine::Sprite& reload,
                                                                const engine::Sprite& reloadHighlight) const;
    LegacyUICharacterCreateButtons& CreateCategoryButtons(std::int32_t num) const;
    // The buttons come without distinct colours; the caller sets them one by one through GetView.
    LegacyUIScrollButtons& CreateColorButtons(std::int32_t num) const;
    // `icon`: index of the first icon's resource; it is advanced to the one after the last icon.
    LegacyUIScrollButtons& CreateIconButtons(std::size_t num, std::int32_t& icon) const;

    // Puts a lone slider directly into the layout. The private overload puts it into a window with
    // several.
    LegacyUICharacterCreateSlider& CreateSlider() const { return CreateSlider(_layout); }
    LegacyUICharacterCreateSliders& CreateSliders(std::int32_t num) const;
    // With num = 3, the gloss slider is left out.
    LegacyUICharacterCreateSliders& CreateColorSliders(std::int32_t num) const; // hue, saturation, value and gloss
    LegacyUICharacterCreateSquareSlider& CreateSquareSlider() const;

    LegacyUIPageControl& CreatePageDot() const;
    // The image is returned without a size or position, so it must be laid out before it is shown.
    engine::RawImage& CreateHelpBg() const;
    LegacyUICharacterCreateHelp& CreateHelp() const;
    LegacyUICharacterCreateTitle& CreateTitle() const;
    LegacyUICharacterCreateBodyShape& CreateBodyShape() const;
    LegacyUICharacterCreateName& CreateNameWindow() const;
    LegacyUICharacterCreateSideButtons& CreatePageControl() const;
    LegacyUIButton& CreateOKButton() const { return CreateOKButton(_layout); }
    // `anchor` is fixed here, but the position is left to the caller.
    LegacyUIButton& CreateSmallButton(float width, RectTransformAnchor anchor, std::int32_t fontSize) const;
    LegacyUIAlertController& CreateAlert() const;

private:
    engine::SceneObject& CreateElement(std::string_view name) const;
    // Gives the bare object, for templates that still need a component. The template version below
    // gives a component that is already there.
    engine::SceneObject& Instantiate(std::int32_t resource, engine::Transform& parent) const;
    // Defined in the source file, so it can be used only there. It must stay private, or other
    // files would fail to link.
    template <class T>
    T& Instantiate(std::int32_t resource, engine::Transform& parent) const;
    LegacyUIButton& CreateButton(std::int32_t resource, engine::Transform& parent, engine::Vector2 size,
                                 const CharacterCreateButtonSprites& sprites) const;
    LegacyUIButton& CreateLabelButton(engine::Transform& parent) const;
    LegacyUIButton& CreateOKButton(engine::Transform& parent) const;
    // Shared by the colour and icon pickers, which differ just in the pictures that they set.
    LegacyUIScrollButtons& CreateButtons(std::int32_t num) const;
    LegacyUICharacterCreateSlider& CreateSlider(engine::Transform& parent) const;

    // The builder doesn't own these three, so they must live at least as long as it does.
    const CharacterCreateResourceLoader& _resources;
    const LegacyUICreator& _uiCreator;
    engine::Transform& _layout;
    // Shared ownership keeps the textures alive while the builder exists. Either can be null.
    std::shared_ptr<const engine::Texture> _atlas, _localizedAtlas;
};

} // namespace game
