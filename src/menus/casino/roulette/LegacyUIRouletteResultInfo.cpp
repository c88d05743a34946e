/*
 * Presents the winning number on a coloured plate with an odd or even label, and makes it pop up.
 * SetRouletteResult chooses the images and texts, rewinds the animation to scale 0 and activates
 * _root; Update must then be called repeatedly, or the plate stays at that scale and can't be
 * seen. Hide ends the display until the next result.
 */
#include "menus/casino/roulette/LegacyUIRouletteResultInfo.h"

#include "core/const/msgno/CasinoMsgNo.h"
#include "core/math/EaseHelper.h"
#include "data/rules/casino/RouletteUtility.h"
#include "data/text/FieldMessageResource.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "menus/casino/roulette/RouletteImage.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/image/NumberImage.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>

namespace game {

LegacyUIRouletteResultInfo::LegacyUIRouletteResultInfo(const FieldContext& context,
                                                       const CasinoUIResourceCache& resources)
    : _context(context),
      _root(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(), "RouletteResult"),
      _baseImage(MakeRouletteImage(_root.GetTransform(), context, resources, {.size = {224, 256}})),
      _infoBack(_root.GetTransform(),
                {.type = LegacyUIRawImage::ImageType::NinePatch,
                 .slot = UIResource::COMMON_2,
                 .part = {144, 328, 40, 40},
                 .border = {16, 0, 16, 0},
                 .position = {50, -40},
                 .size = {80, 40}},
                *context.uiCreator),
      _numberImage(context.uiCreator->CreateNumberRawImage()),
      _infoText(CustomTextExtension::Place(context.uiCreator->CreateText(), _infoBack.GetRectTransform(),
                                           {.size = {80, 40},
                                            .alignment = engine::TextAnchor::MiddleCenter,
                                            .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE})) {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    _root.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Bottom);
    _root.SetPosition(-168 - coords.getRightX(), coords.getBottomY() + 130);
    // A temporary wrapper that gives access to the general image functions; _numberImage keeps the
    // reference to the number itself.
    LegacyUIRawImage number(*_numberImage);
    number.SetParent(_root.GetTransform());
    number.SetImage(UIResource::getResource(UIResource::COMMON_NUMBER));
    number.SetPosition(0, 24);
    number.SetSize(48, 48);
    _numberImage->SetBaseUV({0, 72});
    _numberImage->SetBaseSize({32, 48});
    _numberImage->SetAnchor(NumberRawImageAnchor::Center);
    Hide();
}

void LegacyUIRouletteResultInfo::SetRouletteResult(std::int32_t rouletteResult) {
    constexpr std::int32_t red = 0, black = 224, green = 448;
    const bool isZero = rouletteResult == 0;
    // The digit count has to follow the value: 7 takes one digit, 17 takes two.
    _numberImage->SetDigit(rouletteResult < 10 ? 1 : 2);
    _numberImage->SetValue(rouletteResult);
    // The three plates lie side by side in the texture, each 224 wide. Zero is tested first
    // because it is neither red nor black.
    _baseImage.SetUVPixel(isZero ? green : RouletteUtility::IsRed(rouletteResult) ? red : black, 488, 224, 256);
    // Zero counts as neither odd nor even in roulette. The label is a child of _infoBack and
    // disappears with it, so the text set for 0 is not seen.
    _infoBack.SetActive(!isZero);
    _infoText->SetText(_context.messageResource->casinoMessage.GetMessage(
        RouletteUtility::IsOdd(rouletteResult) ? CasinoMsgNo::ROULETTE_RESULT_ODD : CasinoMsgNo::ROULETTE_RESULT_EVEN));
    _animTimeCount = 0;
    // Without this the plate would show at the size left by the last animation until the next
    // Update.
    _root.SetScale(0, 0);
    _root.SetActive(true);
}

void LegacyUIRouletteResultInfo::Update() {
    _animTimeCount += engine::Time::GetUnscaledDelta();
    // Doubling the time makes the animation last half a second: 0.25 seconds give an input of 0.5,
    // and from 0.5 seconds on it stays at 1. The back easing swings slightly past the final size
    // before it settles.
    const float scale = EaseHelper::BackEaseInOut(std::min(2 * _animTimeCount, 1.f));
    _root.SetScale(scale, scale);
}

} // namespace game
