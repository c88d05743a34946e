/*
 * Places a small plate with a bet's rate over a point of the 3D scene. The plate and its text are
 * built once under _root and start hidden; afterwards SetRate changes just the text, SetPosition
 * moves the root, and the owner switches the root on and off with SetActive.
 */
#include "menus/casino/roulette/LegacyUIRouletteAreaInfo.h"

#include "camera/CameraManager.h"
#include "core/const/msgno/CasinoMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {

LegacyUIRouletteAreaInfo::LegacyUIRouletteAreaInfo(const FieldContext& context)
    : _context(context),
      _root(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(), "RouletteAreaInfo") {
    _root.SetSize(92, 180);
    // The plate is anchored to the top of the 180 high root, while SetPosition moves the root as a
    // whole; this keeps the plate above the point.
    const LegacyUIRawImage image(_root.GetTransform(),
                                 {.type = LegacyUIRawImage::ImageType::NinePatch,
                                  .slot = UIPreset::GetCommonTexture(),
                                  .part = {680, 352, 80, 48},
                                  .border = {24, 16, 24, 16},
                                  .anchor = RectTransformAnchor::Top,
                                  .size = {92, 92}},
                                 *context.uiCreator);
    _rateText = CustomTextExtension::Place(context.uiCreator->CreateText(), image.GetRectTransform(),
                                           {.size = {72, 24},
                                            .alignment = engine::TextAnchor::MiddleCenter,
                                            .fontSize = 24,
                                            .color = UIGlobal::NORMAL_TEXT_COLOR_BLACK});
    _root.SetActive(false);
}

void LegacyUIRouletteAreaInfo::SetPosition(engine::Vector3 worldPosition) {
    const UICanvas& canvas = UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU);
    engine::Vector3 view;
    CameraManager::GetViewPosition(worldPosition, view);
    // View coordinates have the middle of the screen at 0.5, the canvas offset has it at 0. With a
    // canvas width of 1000, a view.x of 0.75 gives 250, a quarter of the width right of the
    // centre.
    _root.SetPosition((view.x - 0.5f) * static_cast<float>(canvas.getWidth()),
                      (view.y - 0.5f) * static_cast<float>(canvas.getHeight()));
}

void LegacyUIRouletteAreaInfo::SetRate(std::int32_t rate) {
    _rateText->SetText(
        TextUtil::Replace(_context.messageResource->casinoMessage.GetMessage(CasinoMsgNo::ROULETTE_AREA_INFO_RATE),
                          std::to_string(rate)));
}

} // namespace game
