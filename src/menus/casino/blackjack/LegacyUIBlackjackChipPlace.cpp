/*
 * Keeps a pile of chip models that matches the bet, and slides it across the table when the game
 * is decided. SetBetMedalCost stores the bet and adds or removes chips until each stack has the
 * wanted height. All chips hang under one root object, so the animation moves only that.
 * StartAnimation picks the direction, UpdateAnimation moves the pile and ends the animation, and
 * the pile then stays where it arrived until the next SetBetMedalCost brings it back.
 */
#include "menus/casino/blackjack/LegacyUIBlackjackChipPlace.h"

#include "core/const/SceneConstants.h"
#include "core/math/EaseHelper.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "field/FieldContext.h"
#include "menus/casino/CasinoResourceCaches.h"
#include "menus/casino/blackjack/BlackjackGame.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>
#include <string>

namespace game {
namespace {

using engine::Vector3;

constexpr Vector3 betChipCenter = BlackjackGame::BLACKJACK_TABLE_POSITION + Vector3{0, 0, -0.7f};
// Distances from the betting area, not positions on the table. The player sits towards negative z.
constexpr Vector3 toPlayer{0, 0, -1.1f}, toDealer{-1.25f, 0, 1.9f};
// One place for each CasinoChipType, in the order of the enum and of _betPool.
constexpr Vector3 stackPlaces[] = {{-0.1f, 0, 0.02f}, {0.1f, 0, 0.02f}, {0, 0, -0.05f}, {0, 0, 0.05f}};
constexpr float chipHeight = 0.01f, besideChip = 0.06f;

} // namespace

LegacyUIBlackjackChipPlace::LegacyUIBlackjackChipPlace(const FieldContext& context,
                                                       const CasinoBetChipResourceCache& resource)
    : _resource(resource),
      _rootObject(&engine::SceneObject::Create("Stake")),
      _numberBox(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(), "Stake") {
    _numberBox.SetAnchor(RectTransformAnchor::Bottom);
    LegacyUIRawImage(_numberBox.GetTransform(),
                     {.type = LegacyUIRawImage::ImageType::NinePatch,
                      .slot = UIResource::COMMON_2,
                      .part = {144, 328, 40, 40},
                      .border = {16, 0, 16, 0},
                      .size = {92, 48}},
                     *context.uiCreator);
    _uiBetText =
        &CustomTextExtension::Place(context.uiCreator->CreateClipRectText(), _numberBox.GetTransform(),
                                    {.size = {92, 48}, .alignment = engine::TextAnchor::MiddleCenter, .fontSize = 24});
    // Needs the text created above, because it writes the number as well as placing the root
    // object.
    SetBetMedalCost(0);
    LocateObjects();
}

LegacyUIBlackjackChipPlace::~LegacyUIBlackjackChipPlace() {
    _numberBox.Destroy();
    if (_rootObject)
        _rootObject->DestroyImmediate(); // destroys the chips, too
}

void LegacyUIBlackjackChipPlace::LocateObjects() { _numberBox.SetPosition(0, Hardware::IsLandscape() ? 48 : 135); }

// Call it when no animation is running, because UpdateAnimation would move the root object away
// again.
void LegacyUIBlackjackChipPlace::SetBetMedalCost(std::int32_t medals) {
    _betChipCost = medals;
    _uiBetText->SetText(std::to_string(medals));
    _rootObject->GetTransform().SetLocalPosition(betChipCenter);
    RefleshBetChip();
}

void LegacyUIBlackjackChipPlace::RefleshBetChip() {
    // Gives the number of chips for each type, which is compared with what already lies there, so
    // that unchanged chips are kept.
    const auto wanted = CasinoUtility::GetBetPatternByMedalNum(_betChipCost);
    for (std::size_t type = 0; type < _betPool.size(); ++type) {
        auto& stack = _betPool[type];
        const auto count = static_cast<std::size_t>(wanted[type]);
        // Takes chips from the end of the stack. After a win this removes the added chips first,
        // since they were appended: a stack of 3 that grew to 6 loses the last 3 if the bet stays
        // the same. The model is destroyed before its reference is dropped.
        for (; stack.size() > count; stack.pop_back())
            stack.back()->DestroyImmediate();
        // The current size gives the height of the next chip: with two chips in place, the third
        // lies at 0.02.
        while (stack.size() < count)
            AddChip(static_cast<CasinoChipType>(type), {0, chipHeight * static_cast<float>(stack.size()), 0});
    }
}

void LegacyUIBlackjackChipPlace::AddChip(CasinoChipType type, Vector3 offset) {
    const auto index = static_cast<std::size_t>(type);
    engine::SceneObject& chip = _resource.CreateChip(type, CasinoChipColorType::Red);
    chip.SetLayerInChildren(LayerNumber::Gimmick);
    // The chip is attached first, so that the angles and the position set below are relative to
    // the root object.
    chip.GetTransform().SetParent(&_rootObject->GetTransform(), false);
    chip.GetTransform().SetLocalEulerAngles({0, 180, 0});
    chip.GetTransform().SetLocalPosition(stackPlaces[index] + offset);
    _betPool[index].emplace_back(&chip);
}

void LegacyUIBlackjackChipPlace::StartAnimation(AnimationType type) {
    // A second start is ignored, so that a win can't add its chips twice.
    if (_isAnimation)
        return;
    _animationType = type;
    _isAnimation = true;
    _animationTimeCount = 0;
    if (type != AnimationType::Win)
        return;
    // The count is read before the inner loop because AddChip appends to the same stack, and a
    // loop up to the growing size would never end. A stack of 3 gets 3 more chips at heights 0,
    // 0.01 and 0.02, moved sideways by 0.06.
    for (std::size_t i = 0; i < _betPool.size(); ++i) // a win is paid with the same number of chips, beside the bet
        for (std::size_t chip = 0, count = _betPool[i].size(); chip < count; ++chip)
            AddChip(static_cast<CasinoChipType>(i), {besideChip, chipHeight * static_cast<float>(chip), 0});
}

void LegacyUIBlackjackChipPlace::UpdateAnimation() {
    if (!_isAnimation)
        return;
    constexpr float winPause = 1, winTime = 1.5f, pushTime = 1, loseTime = 1.5f;
    _animationTimeCount += engine::Time::GetUnscaledDelta();
    // Returns the finished fraction of the slide, and also ends the animation once that reaches 1.
    // For a win, 1.75 s gives (1.75 - 1) / 1.5 = 0.5, and the end comes at 2.5 s. During the pause
    // the fraction is negative and is raised to 0, so the chips lie still.
    const auto getPart = [this](float pause, float time) {
        const float part = (_animationTimeCount - pause) / time;
        _isAnimation = part < 1;
        return std::clamp(part, 0.f, 1.f);
    };
    // Only the chosen branch is evaluated, so getPart runs once per frame with the times of that
    // result. The easing for a win first draws the chips back slightly before they move to the
    // player.
    const Vector3 way = _animationType == AnimationType::Win
                            ? toPlayer * EaseHelper::BackEaseIn(getPart(winPause, winTime))
                        : _animationType == AnimationType::Push ? toPlayer * getPart(0, pushTime)
                                                                : toDealer * getPart(0, loseTime);
    // Computed from the fixed centre rather than from the last position, so that no error adds up
    // and the pile ends exactly at its goal.
    _rootObject->GetTransform().SetLocalPosition(betChipCenter + way);
}

} // namespace game
