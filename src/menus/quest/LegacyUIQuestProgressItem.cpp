/*
 * Shows one quest objective as a row with an icon, two lines of text and a count of what is held
 * against what is needed. SetData keeps a copy of the row in data, picks the texts by material
 * type, and places the held number against the needed one. GetPushedButtonFlag then tests a push
 * against the icon in the state SetData left it.
 */
#include "menus/quest/LegacyUIQuestProgressItem.h"

#include "core/const/msgno/QuestMenuMsgNo.h"
#include "core/text/CharCode.h"
#include "data/master/MasterEnemyData.h"
#include "data/master/item/MasterItemData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using ProgressImage = LegacyUIRawImage::ImageType;

// Right end of the needed number, from which SetData also works out the place of the held number.
constexpr engine::Vector2 needNumPlace{193, -16};
// Width reckoned for each character of the needed number, including its slash.
constexpr float digitWidth = 11;

} // namespace

LegacyUIQuestProgressItem::LegacyUIQuestProgressItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(*rectTransform,
                 {.type = ProgressImage::NinePatchClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {600, 512, 72, 72},
                  .border = {40, 0, 40, 0},
                  .size = {Width, Height}},
                 uiCreator),
      _lineImage(*rectTransform,
                 {.type = ProgressImage::NinePatchClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {512, 496, 24, 8},
                  .border = {8, 0, 8, 0},
                  .position = {32, 0},
                  .size = {336, 8}},
                 uiCreator),
      _iconImage(*rectTransform, {.type = ProgressImage::ClipRect, .position = {-172, 0}, .size = {56, 56}}, uiCreator),
      _elementalIconImage(*rectTransform,
                          {.type = ProgressImage::ClipRect,
                           .slot = UIPreset::GetCommonTexture(),
                           .part = {144, 368, 32, 32},
                           .position = {-150, -16},
                           .size = {24, 24}},
                          uiCreator) {
    // The pivot follows the alignment, so the position is the left edge of a left-aligned label
    // and the right edge of a right-aligned one.
    const auto place = [&](engine::Vector2 position, float width, engine::TextAnchor alignment) -> CustomText& {
        return CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                          {.position = position,
                                           .size = {width, 22},
                                           .pivot = {alignment == engine::TextAnchor::MiddleLeft ? 0.f : 1.f, 0.5f},
                                           .alignment = alignment,
                                           .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
    };
    _nameText = place({-136, 16}, 330, engine::TextAnchor::MiddleLeft);
    _costNameText = place({-136, -16}, 220, engine::TextAnchor::MiddleLeft);
    // Has no position yet, because it depends on the length of the needed number.
    _haveNumText = place({}, 44, engine::TextAnchor::MiddleRight);
    _needNumText = place(needNumPlace, 88, engine::TextAnchor::MiddleRight);
    SetSize(Width, Height);
}

void LegacyUIQuestProgressItem::SetData(const UIQuestProgressItemData& row, const FieldMessageResource& message) {
    using Type = UIQuestProgressItemData::MaterialType;
    using No = QuestMenuMsgNo;
    data = row;
    // The row's own strings are the default, and material types without a branch below keep both.
    std::string name = row.name, costName = row.costName;
    // An Item row must have itemData, which is dereferenced here. The elemental icon further down
    // allows for null, as other types may have no item.
    if (row.materialType == Type::Item) {
        name = row.itemData->name;
    } else if (row.materialType == Type::Kill) {
        name = message.questMenuMessage.GetMessage(No::QUEST_MENU_MSG_QUEST_PROGRESS_NEED_KILL_COUNT);
        // Without an enemy the second line is emptied, and the row's costName is not used.
        costName = row.enemyData ? message.displayNameMessage.GetMessage(row.enemyData->nameId) : "";
    } else if (row.materialType == Type::Battle) {
        name = message.questMenuMessage.GetMessage(No::QUEST_MENU_MSG_QUEST_PROGRESS_NEED_BATTLE_COUNT);
    }
    _nameText->SetText(name);
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    _costNameText->SetText(costName);
    CustomTextExtension::FitScaleByTextWidth(*_costNameText);
    LegacyUIUtil::ShowItemIcon(row.itemData, row.itemIconType, _iconImage);
    // Without an item the icon is hidden and the helper isn't called; otherwise its result decides
    // whether the icon shows.
    _elementalIconImage.SetActive(row.itemData &&
                                  LegacyUIUtil::SetElementalIcon(row.itemData->elementalType, _elementalIconImage));

    const std::string need = "/" + std::to_string(row.needNum);
    _needNumText->SetText(need);
    _haveNumText->SetText(std::to_string(row.haveNum));
    // Puts the right edge of the held number where the slash begins. For a need of 10 the text
    // "/10" has 3 bytes, so x = 193 - 11 * 3 = 160; for a need of 5 it is 171. Counting bytes
    // works because the text is just a slash and digits.
    _haveNumText->SetPosition(needNumPlace.x - digitWidth * static_cast<float>(CharCode::GetStringLengthByte(need)),
                              needNumPlace.y);
    // Red while the count falls short, such as 3 of 5, and white from 5 of 5 on.
    _haveNumText->SetColor(row.haveNum < row.needNum ? engine::Color32{255, 58, 58, 255}
                                                     : engine::Color32(UIGlobal::NORMAL_TEXT_COLOR_WHITE));
}

// A hidden icon can't be pushed. The screen point is tested with the camera of the press.
bool LegacyUIQuestProgressItem::GetPushedButtonFlag(const engine::PointerEvent& event) const {
    return _iconImage.IsActive() && RectTransformExtension::RectangleContainsScreenPoint(
                                        _iconImage.GetRectTransform(), event.position, event.pressHit.camera.Get());
}

} // namespace game
