#include "ui/textinput/keyboard/UIOldKeyboard.h"

#include "app/text/TextUtil.h"
#include "core/text/CharCode.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/wrap/UIWrapImage.h"

namespace game {

UIOldKeyboard::UIOldKeyboard(UICanvas& canvas)
    : UIControllable(canvas), uiImageBack(std::make_shared<UIWrapImage>(canvas, UICanvas::NINE_PATCH)) {
    uiImageBack->setImage(UIResource::getResource(UIResource::COMMON_2));
    uiImageBack->setUVPixel(760, 352, 40, 48);
    uiImageBack->setNinePatchBorder(16, 0, 16, 0);
    uiImageBack->setSize(640, 48);
}

void UIOldKeyboard::createObjects() {
    addOptionalUIAndInstantiate(uiImageBack);
    setPosition(UIGlobal::uiScreen->getCenterX(), UIGlobal::uiScreen->getCenterY());
}

void UIOldKeyboard::afterInstantiateOrResume(bool instantiate) {
    UIControllable::afterInstantiateOrResume(instantiate);
    keyboard.Open();
    UIGlobal::uiManager->setExclusiveControl(*this);
}

void UIOldKeyboard::afterCalledSetSuspendOrSetDestroy(bool suspend) {
    UIControllable::afterCalledSetSuspendOrSetDestroy(suspend);
    keyboard.Close();
    UIGlobal::uiManager->releaseExclusiveControl(*this);
}

void UIOldKeyboard::AddInputText(const std::string& text) {
    if (keyboard.GetStatus() == SoftwareKeyboardStatus::Update)
        keyboard.SetText(text);
}

void UIOldKeyboard::updateNormal() {
    keyboard.Update();
    if (keyboard.GetStatus() != SoftwareKeyboardStatus::Done && keyboard.GetStatus() != SoftwareKeyboardStatus::Cancel)
        return;
    resultText = TextUtil::RemoveEmoji(CharCode::GetLeftByteString(keyboard.GetText(), editLength));
    keyboard.Close();
}

void UIOldKeyboard::setPosition(std::int32_t newX, std::int32_t newY) {
    UIControllable::setPosition(newX, newY);
    uiImageBack->setPosition(x, y);
}

} // namespace game
