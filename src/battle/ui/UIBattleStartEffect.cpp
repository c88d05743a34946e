/*
 * Shows the battle's title as one or four fading images that start at the screen's centre and move
 * to places along a horizontal line. createObjects() fills two parallel lists, the images and
 * their movements, and afterInstantiateOrResume() uses both with the same index to start the
 * movement.
 */
#include "battle/ui/UIBattleStartEffect.h"

#include "battle/ui/BattleScreenParts.h"
#include "core/util/Language.h"
#include "data/player/SaveData.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/wrap/UIWrapImage.h"

namespace game {
namespace {

// Four letters of 104 fill the word's 416, so the loop below runs four times for Japanese and once
// otherwise.
constexpr std::int32_t kLetterWidth = 104, kWordWidth = 416;
constexpr float kSpreadFrames = 20; // at 60 FPS

} // namespace

UIBattleStartEffect::UIBattleStartEffect(UICanvas& canvas, const SaveData& newSaveData)
    : UIBase(canvas), saveData(newSaveData) {
    setOpeningCloseingUpdateFlag(true, false);
}

// Creates an image for each of the four letters of the Japanese text, so that they can move apart. In other languages,
// the whole text is one image.
void UIBattleStartEffect::createObjects() {
    const std::int32_t width = saveData.language == Language::Japanese ? kLetterWidth : kWordWidth;
    for (std::int32_t left = 0; left < kWordWidth; left += width) {
        const auto letter = BattleScreenParts::CreateImage(
            *uiCanvas,
            {.x = 512 + left, .y = 0, .width = width, .height = 104, .sheet = UIResource::COMMON_LOCALIZE_2});
        letter->setOpenCloseAnimation(FADE);
        letter->setOpenCloseAnimationtime(TEXT_ANIMATION_TIME);
        auto movable = std::make_unique<UIOptFuncMovableTimeBase>(*letter);
        // The raw pointer is taken before ownership passes to the letter, which must therefore
        // outlive its use.
        optFuncMovable.push_back(movable.get());
        letter->addOptionalfunction(std::move(movable));
        uiImageText.push_back(addOptionalUIAndInstantiate(letter));
    }
}

void UIBattleStartEffect::afterInstantiateOrResume(bool instantiate) {
    UIBase::afterInstantiateOrResume(instantiate);
    const std::int32_t centerX = UIGlobal::uiScreen->getCenterX(), centerY = UIGlobal::uiScreen->getCenterY();
    const auto last = static_cast<float>(uiImageText.size()) - 1;
    for (std::size_t i = 0; i < uiImageText.size(); ++i) {
        // Four images get offsets of about -200, -67, 67 and 200. A single image stays centred,
        // which also avoids dividing by zero.
        const float way = last == 0 ? 0 : (2 * static_cast<float>(i) / last - 1) * 200;
        uiImageText[i]->setPosition(centerX, centerY);
        // Speed grows with distance, so all arrive together: 200 pixels take 20 frames at 10 each.
        optFuncMovable[i]->setMoveSpeedTimeBase(std::abs(way) / kSpreadFrames);
        optFuncMovable[i]->setDestinationPosition(centerX + static_cast<std::int32_t>(way), centerY);
    }
}

} // namespace game
