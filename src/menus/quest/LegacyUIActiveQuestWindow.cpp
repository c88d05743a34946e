/*
 * Builds the panel for the tracked quest and animates it. SetData decides from the row and
 * canAutoRun which buttons and labels are visible. Both effects share one clock, _currentAnimTime,
 * and _isFadingOut tells which of them it drives. Update advances the clock, and ShowEffect turns
 * it into a position and an opacity. A fade-out ends by calling SetData without a row.
 */
#include "menus/quest/LegacyUIActiveQuestWindow.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/QuestMenuMsgNo.h"
#include "core/math/EaseHelper.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/animation/LegacyUIAlphaEffect.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>

namespace game {
namespace {

using ActiveQuestNo = QuestMenuMsgNo;
using WindowImage = LegacyUIRawImage::ImageType;

constexpr engine::Vector2 questPlace{0, 17};
// Right edge of the cost text. At 230 it takes up the space of the warp button, which is hidden
// when the auto-run button offers the warp.
constexpr float costXWithButton = 110, costXWithoutButton = 230, costY = -78;

} // namespace

LegacyUIActiveQuestWindow::LegacyUIActiveQuestWindow(engine::RectTransform& parent, const FieldMessageResource& message,
                                                     const LegacyUICreator& uiCreator)
    : _message(message),
      _object(parent, "ActiveQuest"),
      _activeWindowImage(_object.GetTransform(),
                         {.type = WindowImage::NinePatch,
                          .slot = UIPreset::GetCommonTexture(),
                          .part = {512, 144, 104, 136},
                          .border = {48, 64, 48, 64},
                          .size = {552, 196}},
                         uiCreator),
      _activeWindowCenterImage(_object.GetTransform(),
                               {.type = WindowImage::NinePatch,
                                .slot = UIPreset::GetCommonTexture(),
                                .part = {472, 264, 40, 8},
                                .border = {16, 0, 16, 0},
                                .position = {0, 2},
                                .size = {552, 88}},
                               uiCreator),
      _warpButton(uiCreator),
      _activeQuest(_object.GetTransform(), uiCreator, message),
      _autoRunButton(uiCreator) {
    _object.SetAnchor(RectTransformAnchor::Top);
    _object.SetSize(Width, Height);
    _object.SetPosition(0, -26);
    _activeQuest.SetAnchor(RectTransformAnchor::Center);

    _warpButton.SetParent(_object.GetTransform());
    _warpButton.baseImage.SetPart(UIPreset::GetCommonTexture(), 512, 88, 56, 56);
    _warpButton.baseImage.SetNinePatchBorder(24, 0, 24, 0);
    // At half scale, the size of 264 x 80 comes out as 132 x 40, the same as the collider. Change
    // the two sizes together.
    _warpButton.baseImage.SetScale(0.5f);
    _warpButton.SetSize(264, 80);
    _warpButton.SetColliderSize(132, 40);
    _warpButton.SetPosition(180, -66);
    _warpButton.SetText(message.questMenuMessage.GetMessage(ActiveQuestNo::QUEST_MENU_MSG_QUEST_WINDOW_MOVE));
    _warpButton.SetTextColor(UIPreset::GetNormalTextColor());

    // A child of the quest, not of the window, so it moves, fades and hides with the quest. The
    // warp button and the labels belong to the window and stay in place during the effects.
    _autoRunButton.SetParent(*_activeQuest.rectTransform);
    _autoRunButton.SetPosition(180, -15);
    _autoRunButton.baseImage.SetPart(UIPreset::GetCommonTexture(), 696, 400, 56, 48);
    _autoRunButton.baseImage.SetNinePatchBorder(24, 0, 24, 0);
    _autoRunButton.SetSizeAndColliderSize(124, 48);
    _autoRunButton.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    _autoRunButton.SetTextOutlineEnabled(true);
    _autoRunButton.SetTextOutlineColor(engine::Color32{106, 0, 0, 255});

    const auto place = [&](engine::Vector2 position, engine::Vector2 size, engine::Vector2 pivot,
                           engine::TextAnchor alignment) -> CustomText& {
        return CustomTextExtension::Place(uiCreator.CreateText(), _object.GetTransform(),
                                          {.position = position,
                                           .size = size,
                                           .pivot = pivot,
                                           .alignment = alignment,
                                           .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
    };
    _nonActiveText = place({0, 0}, {Width, 22}, {0.5f, 0.5f}, engine::TextAnchor::MiddleCenter);
    _nonActiveText->SetText(message.questMenuMessage.GetMessage(ActiveQuestNo::QUEST_MENU_MSG_QUEST_WINDOW_NON_ACTIVE));
    _warpPlaceText = place({-220, -58}, {330, 22}, {0, 0.5f}, engine::TextAnchor::MiddleLeft);
    _warpCostText = place({costXWithButton, costY}, {0, 22}, {1, 0.5f}, engine::TextAnchor::MiddleRight);

    // Has to follow the parenting of _autoRunButton, so that the button is among the children that
    // get an effect.
    _fades = LegacyUIAlphaEffect::AddInChildren(*_activeQuest.gameObject);
    SetData(std::nullopt, false);
    ShowEffect();
}

// If canAutoRun is false and the quest has a warp, the auto-run button offers the warp instead.
void LegacyUIActiveQuestWindow::SetData(std::optional<UIQuestItemData> row, bool canAutoRun) {
    _row = std::move(row);
    // Cancels a fade-out, whose end would otherwise clear the new row. The clock isn't reset here;
    // StartSelectEffect restarts it and StopSelectEffect ends it.
    _isFadingOut = false;
    const bool canWarp = _row && _row->warpData;
    const Message& texts = _message.questMenuMessage;
    _activeQuest.SetActive(_row.has_value());
    _nonActiveText->SetActive(!_row);
    // With a warp but no auto-run, this is the only button, and its press is reported by
    // GetPushedAutoRunButton. The owner therefore has to remember which of the two actions it
    // offered. Without a row, both buttons are hidden whatever canAutoRun is.
    _autoRunButton.SetActive(_row && (canAutoRun || canWarp));
    _autoRunButton.SetText(texts.GetMessage(canAutoRun ? ActiveQuestNo::QUEST_MENU_MSG_QUEST_AUTORUN
                                                       : ActiveQuestNo::QUEST_MENU_MSG_QUEST_WINDOW_MOVE));
    _warpButton.SetActive(canWarp && canAutoRun);
    _warpPlaceText->SetActive(canWarp);
    _warpCostText->SetActive(canWarp);
    if (_row)
        _activeQuest.SetData(*_row);
    if (canWarp) {
        _warpPlaceText->SetText(_row->warpPlaceName);
        CustomTextExtension::FitScaleByTextWidth(*_warpPlaceText);
        _warpCostText->SetText(
            TextUtil::Replace(texts.GetMessage(ActiveQuestNo::QUEST_MENU_MSG_QUEST_WINDOW_ZELL), "0"));
        _warpCostText->SetPosition(canAutoRun ? costXWithButton : costXWithoutButton, costY);
    }
    ShowEffect();
}

void LegacyUIActiveQuestWindow::SetEnableControl(bool enabled) {
    _autoRunButton.SetEnableControl(enabled);
    _warpButton.SetEnableControl(enabled);
}

// Effects

void LegacyUIActiveQuestWindow::StartSelectEffect(float below) {
    _isFadingOut = false;
    _currentAnimTime = 0;
    _animOffset = below;
    SoundManager::PlaySE(SoundConstant::SE_GACHA_CARD_FRAME);
    // Moves the quest to its row right away, so that it isn't drawn in its final place before the
    // next Update.
    ShowEffect();
}

void LegacyUIActiveQuestWindow::StartDeselectEffect() {
    // The row is kept until the fade ends, so GetQuestData still returns the quest for 1.2
    // seconds, while the button getters already ignore presses.
    _isFadingOut = true;
    _currentAnimTime = 0;
    SoundManager::PlaySE(SoundConstant::SE_GACHA_CARD_FRAME);
}

void LegacyUIActiveQuestWindow::StopSelectEffect() {
    // Jumps to the end of either effect: a moving quest lands in its place, and a fading one is
    // cleared at once.
    _currentAnimTime = AnimDuration;
    ShowEffect();
}

void LegacyUIActiveQuestWindow::Update() {
    // The step that passes the end still gets through, so the final state is applied once before
    // the updates stop.
    if (_currentAnimTime >= AnimDuration)
        return;
    _currentAnimTime += engine::Time::GetDelta();
    ShowEffect();
}

void LegacyUIActiveQuestWindow::ShowEffect() {
    const float progress = std::min(_currentAnimTime / AnimDuration, 1.f);
    // SetData calls ShowEffect again, but clears _isFadingOut first, so the recursion stops there.
    // That second pass restores the opacity to 1 for the next quest.
    if (_isFadingOut && progress >= 1)
        return SetData(std::nullopt, false);
    for (const auto& fade : _fades)
        fade->SetAlpha(_isFadingOut ? 1 - progress : 1);
    // With an offset of 200, the quest starts at y = 17 - 200 = -183 and bounces up to 17. A
    // fading quest stays at 17.
    const float below = _isFadingOut ? 0 : _animOffset * (1 - EaseHelper::BounceEaseOut(progress));
    _activeQuest.SetPosition2(questPlace.x, questPlace.y - below);
}

} // namespace game
