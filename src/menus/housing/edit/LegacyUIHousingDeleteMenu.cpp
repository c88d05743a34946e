/*
 * Builds a popup with one button per kind of removal and lets the owner poll which one was pushed.
 * The constructor leaves it hidden; Open and Close start the animations and switch the controls on
 * and off. A button's index in _buttons is its DeleteType value, which ties the constructor's loop
 * to GetPushedResult.
 */
#include "menus/housing/edit/LegacyUIHousingDeleteMenu.h"

#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/message/Message.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIPreset.h"

namespace game {

LegacyUIHousingDeleteMenu::LegacyUIHousingDeleteMenu(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                                     const Message& housingMessage)
    : _animObject(parent, "DeleteMenu"), _window(_animObject.GetTransform(), uiCreator) {
    constexpr float size = 512;
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::Zoom);
    _animObject.SetSize(size, size);
    _animObject.SetActive(false);
    _window.SetTitle(housingMessage.GetMessage(HousingNpcuiMsgNo::HOUSING_EDIT_MENU_BUTTON_DELETE));
    _window.CreateCancel(housingMessage.GetMessage(HousingNpcuiMsgNo::HOUSING_CANCEL));
    _window.SetSize(size, size);
    for (std::int32_t i = 0; i < static_cast<std::int32_t>(DeleteType::Max); ++i) {
        LegacyUIRawImageButton& button = _buttons.emplace_back(uiCreator);
        button.SetParent(_animObject.GetTransform());
        button.SetAnchor(RectTransformAnchor::Top);
        button.baseImage.SetPart(UIPreset::GetCommonTexture(), 512, 88, 56, 56);
        button.baseImage.SetNinePatchBorder(24, 24, 24, 24);
        button.SetSizeAndColliderSize(200, 80);
        // The step equals the button height, so the four buttons touch: they sit at -90, -170,
        // -250 and -330.
        button.SetPosition(0, -90 - 80 * static_cast<float>(i));
        button.SetTextColor(UIPreset::GetNormalTextColor());
        // The message IDs must be consecutive and in the order of DeleteType, starting with the
        // one for AllDelete.
        button.SetText(housingMessage.GetMessage(HousingNpcuiMsgNo::HOUSING_EDIT_DELETE_ALL + i));
    }
}

void LegacyUIHousingDeleteMenu::Open() {
    _animObject.StartOpenAnimation();
    SetEnableControl(true);
}
void LegacyUIHousingDeleteMenu::Close() {
    if (_animObject.IsOpen())
        _animObject.StartCloseAnimation();
    // Input is cut off at once, without waiting for the closing animation.
    SetEnableControl(false);
}

void LegacyUIHousingDeleteMenu::SetEnableControl(bool enabled) {
    _window.SetEnableControl(enabled);
    for (LegacyUIRawImageButton& button : _buttons)
        button.SetEnableControl(enabled);
}

LegacyUIHousingDeleteMenu::DeleteType LegacyUIHousingDeleteMenu::GetPushedResult() const {
    // If several buttons are pushed in the same frame, the lowest index wins.
    for (std::size_t i = 0; i < _buttons.size(); ++i)
        if (_buttons[i].GetPushedFlag())
            return static_cast<DeleteType>(i);
    return DeleteType::None;
}

bool LegacyUIHousingDeleteMenu::GetPushedCancel() const {
    // A negative extension button type means that none was pushed.
    return _window.GetPushedFlagCloseButton() || _window.GetPushedExtensionButtonType() >= 0;
}

} // namespace game
