/*
 * Turns each request into a number widget that lives for one second. A request creates the widget
 * and records it with its start position; Update moves and fades it, then destroys it and drops
 * the record. What is still listed at the end is destroyed by the destructor.
 */
#include "menus/casino/LegacyUICasinoGetMedal.h"

#include "core/math/EaseHelper.h"
#include "core/util/RectTransformExtension.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/image/NumberImage.h"

#include <algorithm>
#include <string>

namespace game {

LegacyUICasinoGetMedal::~LegacyUICasinoGetMedal() {
    for (const GetMedalInfo& info : _getMedalInfo)
        if (info.number)
            LegacyUIRawImage(*info.number).Destroy();
}

void LegacyUICasinoGetMedal::RequestCreateGetMedalInfo(engine::Vector2 position, std::int32_t medalNum) {
    NumberRawImage& number = _context.uiCreator->CreateNumberRawImage();
    // The digit count sets the width: 250 has three digits, so the image is 34 * 3 = 102 wide
    // before scaling.
    const auto digits = static_cast<std::int32_t>(std::to_string(medalNum).size());
    number.SetBaseUV({0, 72});
    number.SetBaseSize({32, 48});
    number.SetAnchor(NumberRawImageAnchor::Center);
    number.SetDigit(digits);
    number.SetValue(medalNum);
    const GetMedalInfo& info = _getMedalInfo.emplace_back(&number, position + engine::Vector2{30, -40});
    LegacyUIRawImage image(number);
    image.SetParent(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform());
    image.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Top);
    image.SetImage(UIResource::getResource(UIResource::COMMON_NUMBER));
    image.SetSize(34.f * static_cast<float>(digits), 48);
    image.SetScale(0.7f);
    image.SetPosition(info.start.x, info.start.y);
}

void LegacyUICasinoGetMedal::Update() {
    constexpr float wholeTime = 1, rise = 60;
    for (GetMedalInfo& info : _getMedalInfo) {
        info.time += engine::Time::GetUnscaledDelta();
        // The ease keeps the number readable at first: at half time t is about 0.03, a rise of 2
        // units.
        const float t = EaseHelper::QuintEaseIn(std::min(info.time / wholeTime, 1.f));
        LegacyUIRawImage image(*info.number);
        image.SetPosition(info.start.x, info.start.y + rise * t);
        image.SetAlphaColor(1 - t);
        if (info.time >= wholeTime)
            image.Destroy();
    }
    // Erased after the loop, since erasing inside it would invalidate the iteration. The condition
    // matches the one for Destroy, so no destroyed widget stays listed.
    std::erase_if(_getMedalInfo, [](const GetMedalInfo& info) { return info.time >= wholeTime; });
}

} // namespace game
