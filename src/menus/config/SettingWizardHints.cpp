/*
 * Draws the hints of the setting wizard: the touch area with a circle and an optional gesture
 * effect, and a text that runs across a band at the top. Begin shows everything for one type of
 * area, Update advances the text each frame, and End hides it all again without destroying it.
 * ShowArea and HideArea can also be used alone to display just the area. Locate computes the
 * positions from the current canvas size in each update, so a changed screen size needs no extra
 * handling for the band, text and gesture.
 */
#include "menus/config/SettingWizardHints.h"

#include "core/text/CharCode.h"
#include "data/player/ConfigData.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "engine/text/TextGenerator.h"
#include "platform/Hardware.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/wrap/UIWrapEffect.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

constexpr std::int32_t hintFontSize = 22;
constexpr float hintSpeed = 300; // virtual pixels per second

} // namespace

SettingWizardHints::SettingWizardHints(UICanvas& canvas, const Message& configMessage, const LegacyUICreator& uiCreator,
                                       std::shared_ptr<const engine::Template> gesture)
    : _canvas(canvas),
      _area(configMessage, uiCreator),
      _circle(_area.GetTransform(),
              {.slot = UIPreset::GetCommonTexture(), .part = {288, 744, 128, 128}, .size = {256, 256}}, uiCreator),
      _band(LegacyUIRawImage::ImageType::Normal, uiCreator) {
    _area.SetActive(false);
    // Without a gesture, _gesture stays null, which is why each later use checks it. The effect is
    // suspended right after it has been added, so that it doesn't play before Begin.
    if (gesture) {
        _gesture = std::make_shared<UIWrapEffect>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_CONTROL_STICK));
        _gesture->setPrefab(std::move(gesture));
        UIGlobal::uiManager->instantiateAndAdd(_gesture);
        _gesture->setSuspendImmediately();
    }
    _band.SetParent(canvas.getTransform());
    _band.SetAnchor(RectTransformAnchor::Top);
    _band.SetPart(UIPreset::GetCommonTexture(), 432, 264, 8, 24);
    _text = CustomTextExtension::Place(uiCreator.CreateText(), canvas.getTransform(),
                                       {.anchor = RectTransformAnchor::Top,
                                        .pivot = {0, 0.5f},
                                        .alignment = engine::TextAnchor::MiddleLeft,
                                        .fontSize = hintFontSize,
                                        .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
    // Leaves all hints hidden after construction. It uses _text and _band, so it has to come last.
    End();
}

SettingWizardHints::~SettingWizardHints() {
    _area.Destroy();
    _band.Destroy();
    if (_text)
        _text->GetObject().DestroyImmediate();
    if (_gesture)
        _gesture->setDestroyImmediately();
}

// Copies the current settings into the view and then arranges it; LocateObjects comes last so that
// it works with the new values.
void SettingWizardHints::ShowArea(ShowType type, const ConfigData& config) {
    _area.SetActive(true);
    _area.SetShowType(type);
    _area.SetCameraArea(config.GetCameraAreaValue());
    _area.SetInvert(config.IsInvertMoveAndCamera());
    // Landscape and portrait have separate split settings, so the result changes when the device
    // is rotated.
    _area.SetLocateType(Hardware::IsLandscape() ? config.IsSplitMoveAndCameraLandscape()
                                                : config.IsSplitMoveAndCameraPortrait());
    _area.LocateObjects();
}

void SettingWizardHints::HideArea() { _area.SetActive(false); }

void SettingWizardHints::Begin(ShowType type, const ConfigData& config, const std::string& text) {
    // Locate reads _type to find the area under the gesture, so it is set before the call at the
    // end.
    _type = type;
    ShowArea(type, config);
    // The circle moves to the area of the requested type, since an earlier Begin may have attached
    // it to another one.
    _circle.SetParent(_area.GetAreaTransform(type));
    _circle.SetActive(true);
    SetText(text);
    _band.SetActive(true);
    _text->SetActive(true);
    if (_gesture)
        _gesture->resume();
    Locate();
}

void SettingWizardHints::End() {
    HideArea();
    _circle.SetActive(false);
    _band.SetActive(false);
    _text->SetActive(false);
    if (_gesture)
        _gesture->setSuspendImmediately();
}

// The new text slides in from the right again.
void SettingWizardHints::SetText(const std::string& text) {
    _text->SetText(text);
    _offset = 0;
    // An estimate instead of a measurement: each unit of the counted length takes half the font
    // size. A count of 10 gives 10 * 22 / 2 = 110.
    _width = static_cast<float>(CharCode::GetStringLengthByte(text) * hintFontSize) / 2;
}

void SettingWizardHints::Update() {
    _offset += hintSpeed * engine::Time::GetDelta();
    // Restarts once the end of the text has left the screen on the left. With a canvas width of
    // 720 and a text width of 110, this happens when the offset exceeds 830, after about 2.8
    // seconds.
    if (_offset - _width > static_cast<float>(_canvas.getWidth()))
        _offset = 0;
    Locate();
}

void SettingWizardHints::Locate() {
    const UICoordinateSystem& coords = _canvas.getCoords();
    const auto width = static_cast<float>(coords.getWidth());
    // The band covers the inset at the top of the screen plus a strip for the text. If getTopY()
    // is 40, the band is 65 high and placed at -31, and the text at -52.
    _band.SetSize(width, coords.getTopY() + 25);
    _band.SetPosition(0, -coords.getTopY() / 2 - 11);
    // The text has its pivot at its left edge and is anchored to the middle, so offset 0 puts its
    // beginning exactly at the right edge of the screen.
    _text->SetPosition(width / 2 - _offset, -coords.getTopY() - 12);
    if (_gesture) {
        // The area's position is relative to the centre with y pointing up, while the effect
        // counts from the corner with y pointing down. On a 720 x 1280 canvas, (100, -200) becomes
        // (460, 840).
        const engine::Vector2 middle = _area.GetAreaTransform(_type).GetAnchoredPosition();
        _gesture->setPosition(coords.getWidth() / 2 + static_cast<std::int32_t>(middle.x),
                              coords.getHeight() / 2 - static_cast<std::int32_t>(middle.y));
    }
}

} // namespace game
