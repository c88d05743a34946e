/*
 * Shows the current object as an icon with a count on a button. Update compares the given block
 * with the object and quantity shown last and touches the icon or the text only if its value
 * differs, so it can be called every frame without rebuilding the label. The button is the parent
 * of the icon and the count, and is therefore constructed before them.
 */
#include "menus/housing/edit/LegacyUICurrentHousingBlockButton.h"

#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/message/Message.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/rules/housing/HousingEditTypes.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {

LegacyUICurrentHousingBlockButton::LegacyUICurrentHousingBlockButton(engine::RectTransform& parent,
                                                                     const LegacyUICreator& uiCreator,
                                                                     const Message& housingMessage)
    : _message(housingMessage),
      _button(uiCreator),
      _iconImage(_button.GetTransform(), {.size = {80, 80}}, uiCreator),
      _countText(CustomTextExtension::Place(uiCreator.CreateText(), _button.GetTransform(),
                                            {.anchor = RectTransformAnchor::Right | RectTransformAnchor::Bottom,
                                             .position = {-10, 18},
                                             .size = {80, 22},
                                             .pivot = {1, 0.5f},
                                             .alignment = engine::TextAnchor::MiddleRight,
                                             .color = UIPreset::GetNormalTextColor()})) {
    _button.SetParent(parent);
    _button.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Bottom);
    _button.baseImage.SetPart(UIPreset::GetCommonTexture(), 512, 88, 56, 56);
    // Borders of 24 on both sides of the 56 pixel part leave 8 pixels to stretch. At a button size
    // of 100 the corners keep their size and the middle grows to 52.
    _button.baseImage.SetNinePatchBorder(24, 24, 24, 24);
    _button.SetSizeAndColliderSize(100, 100);
    _countText->SetOutlineEnabled(true);
    _countText->SetOutlineColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    // Hidden from the start, because a first Update with null equals the initial _object and so
    // doesn't reach Clear.
    _iconImage.SetActive(false);
}

void LegacyUICurrentHousingBlockButton::Update(const HousingBlockItemData* block) {
    // Icon and count are checked separately: when the stack falls from 10 to 9, the object stays
    // the same and only the text below changes.
    if (const HousingObjectData* const object = block ? block->objData : nullptr; object != _object) {
        _object = object;
        if (object)
            _iconImage.Show(object->modelName, {}, _icons);
        else
            _iconImage.Clear();
    }
    _iconImage.Update(_icons);
    // -1 stands for no block, so that a stack of 0 still counts as a value of its own and is
    // displayed.
    if (const std::int32_t stack = block ? block->stack : -1; stack != _stack) {
        _stack = stack;
        _countText->SetText(block ? TextUtil::Replace(_message.GetMessage(HousingNpcuiMsgNo::HOUSING_ITEM_STACK_FORMAT),
                                                      std::to_string(stack))
                                  : "");
    }
}

} // namespace game
