/*
 * Builds a row of character buttons that slides in from the left, one per ID in the context's
 * character list, and reports which one was pushed. A button's place in _buttons is its
 * character's index, so GetPushedIndex returns what SetSelect takes. Pushing a button doesn't move
 * the highlight: the owner polls the index and calls SetSelect itself.
 */
#include "menus/status/UICharacterSelectMenu.h"

#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "engine/canvas/RectTransform.h"
#include "menus/status/StatusMenuContext.h"
#include "ui/panel/UIResource.h"

namespace game {

UICharacterSelectMenu::UICharacterSelectMenu(engine::RectTransform& parent, const StatusMenuContext& context)
    : _animObject(parent, "CharacterSelectMenu") {
    constexpr float distance = 87;
    const LegacyUICreator& uiCreator = *context.fieldContext.uiCreator;
    _animObject.SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Left);
    _animObject.SetSize(Width, Height);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromLeft);
    for (const std::int32_t id : context.characterIds) {
        // Read before the new button is added, so the first is at x = 36, the next at 123 and the
        // third at 210.
        const float x = distance * static_cast<float>(_buttons.size()) + 36;
        // This reference is good for one pass only, since the next emplace_back may move the
        // buttons.
        UICharacterSelectButton& button =
            _buttons.emplace_back(LegacyUIRawImageButton(LegacyUIRawImage::ImageType::Normal, uiCreator),
                                  LegacyUIRawImage(LegacyUIRawImage::ImageType::Normal, uiCreator));
        button.iconButton.SetParent(_animObject.GetTransform());
        button.iconButton.SetAnchor(RectTransformAnchor::Left);
        button.iconButton.baseImage.SetPart(UIResource::IMPROVE_COMMON, 186, 230, 72, 72);
        button.iconButton.SetSizeAndColliderSize(72, 72);
        button.iconButton.SetPosition(x, 0);
        button.nameImage.SetParent(button.iconButton.GetTransform());
        const auto character = context.fieldContext.characterManager->GetUserById(id);
        // An ID without a loaded character gets the same badge as the player.
        const bool isPartner = character && character->IsPartner();
        button.nameImage.SetPart(UIResource::IMPROVE_COMMON, isPartner ? 356 : 322, 270, 32, 32);
        button.nameImage.SetPosition(26, -25);
    }
    SetSelect(0);
    _animObject.StartOpenAnimation();
}

void UICharacterSelectMenu::SetSelect(std::int32_t index) {
    for (std::size_t i = 0; i < _buttons.size(); ++i) {
        const float alpha = static_cast<std::int32_t>(i) == index ? 1 : 0.5f;
        _buttons[i].iconButton.SetAlphaColor(alpha);
        _buttons[i].nameImage.SetAlphaColor(alpha);
    }
}

std::int32_t UICharacterSelectMenu::GetPushedIndex() const {
    // If several buttons are pushed in the same frame, the lowest index wins.
    for (std::size_t i = 0; i < _buttons.size(); ++i)
        if (_buttons[i].iconButton.GetPushedFlag())
            return static_cast<std::int32_t>(i);
    return -1;
}

void UICharacterSelectMenu::SetEnableControl(bool enabled) {
    for (UICharacterSelectButton& button : _buttons)
        button.iconButton.SetEnableControlReserve(enabled);
}
void UICharacterSelectMenu::TotalizedEnableStatedChanged(bool enabled) {
    for (UICharacterSelectButton& button : _buttons)
        button.iconButton.SetEnableControl(enabled);
}

} // namespace game
