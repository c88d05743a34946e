#include "menus/achievement/LegacyUIAchieveItem.h"

#include "core/const/msgno/QuestMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using AchieveNo = QuestMenuMsgNo;
using AchieveImage = LegacyUIRawImage::ImageType;

constexpr auto achieveUpperLeft = RectTransformAnchor::Top | RectTransformAnchor::Left,
               achieveUpperRight = RectTransformAnchor::Top | RectTransformAnchor::Right,
               achieveLowerRight = RectTransformAnchor::Bottom | RectTransformAnchor::Right;

} // namespace

LegacyUIAchieveItem::LegacyUIAchieveItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                         UIResourceManager& icons, const FieldMessageResource& message,
                                         const MasterDatas& masterDatas)
    : LegacyUITableViewItemBase(parent),
      _icons(icons),
      _message(message),
      _masterDatas(masterDatas),
      _baseImage(*rectTransform,
                 {.type = AchieveImage::NinePatchClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {512, 88, 56, 56},
                  .border = {24, 24, 24, 24},
                  .size = {Width, 140}},
                 uiCreator),
      _rewardBaseImage(*rectTransform,
                       {.type = AchieveImage::NinePatchClipRect,
                        .slot = UIPreset::GetCommonTexture(),
                        .part = {832, 328, 16, 24},
                        .border = {0, 0, 8, 0},
                        .position = {88, -54},
                        .size = {296, 24}},
                       uiCreator),
      _achieveBaseImage(*rectTransform,
                        {.type = AchieveImage::NinePatchClipRect,
                         .slot = UIPreset::GetCommonTexture(),
                         .part = {800, 328, 24, 24},
                         .border = {8, 0, 8, 0},
                         .position = {-140, -54},
                         .size = {200, 24}},
                        uiCreator),
      _lineImage(*rectTransform,
                 {.type = AchieveImage::NinePatchClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {536, 496, 24, 8},
                  .border = {8, 0, 8, 0},
                  .position = {48, 17},
                  .size = {396, 8}},
                 uiCreator),
      _button(*rectTransform, uiCreator),
      _limitTimeBaseImage(*rectTransform,
                          {.type = AchieveImage::NinePatchClipRect,
                           .slot = UIPreset::GetCommonTexture(),
                           .part = {800, 328, 24, 24},
                           .border = {8, 0, 8, 0},
                           .anchor = achieveUpperRight,
                           .position = {-115, -13},
                           .size = {200, 24}},
                          uiCreator),
      _iconImage(*rectTransform, {.type = AchieveImage::ClipRect, .position = {-196, 10}, .size = {96, 96}}, uiCreator),
      _achieveImage(*rectTransform,
                    {.type = AchieveImage::ClipRect,
                     .slot = UIPreset::GetLocalizeTexture(),
                     .part = {512, 208, 80, 24},
                     .position = {-200, -50},
                     .size = {80, 24}},
                    uiCreator),
      _selectedImage(*rectTransform,
                     {.type = AchieveImage::NinePatchClipRect,
                      .slot = UIPreset::GetCommonTexture(),
                      .part = {736, 88, 56, 56},
                      .border = {24, 24, 24, 24},
                      .size = {Width, 140}},
                     uiCreator) {
    const auto place = [&](const LabelLayout& layout) -> CustomText& {
        return CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform, layout);
    };
    _nameText = place({.anchor = achieveUpperLeft,
                       .position = {119, -36},
                       .size = {352, 22},
                       .pivot = {0, 0.5f},
                       .alignment = engine::TextAnchor::UpperLeft,
                       .color = UIPreset::GetNormalTextColor()});
    _explanationText = place({.anchor = achieveUpperLeft,
                              .position = {119, -61},
                              .size = {264, 44},
                              .pivot = {0, 1},
                              .alignment = engine::TextAnchor::UpperLeft,
                              .color = UIPreset::GetNormalTextColor()});
    _achieveText = place({.anchor = achieveLowerRight,
                          .position = {-360, 18},
                          .size = {0, 22},
                          .alignment = engine::TextAnchor::MiddleCenter});
    _rewardText = place({.anchor = achieveLowerRight,
                         .position = {-18, 18},
                         .size = {264, 22},
                         .pivot = {1, 0.5f},
                         .alignment = engine::TextAnchor::MiddleRight});
    _limitTimeText = place({.anchor = achieveUpperRight,
                            .position = {-115, -13},
                            .size = {0, 16},
                            .alignment = engine::TextAnchor::MiddleCenter,
                            .fontSize = UIGlobal::FONTSIZE_SMALL});
    for (CustomText* const text : {_achieveText.Get(), _rewardText.Get(), _limitTimeText.Get()}) {
        text->SetOutlineEnabled(true);
        text->SetOutlineColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    }
    SetSize(Width, Height);
}

void LegacyUIAchieveItem::SetData(const UIAchieveItemData& row) {
    const AchieveData& achievement = *row.achieveData;
    const bool isComplete = row.IsDispComplete();
    const Message& texts = _message.questMenuMessage;
    _nameText->SetText(isComplete ? achievement.AfterTitle : achievement.BeforeTitle);
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    _explanationText->SetText(isComplete ? achievement.AfterDescription : achievement.BeforeDescription);
    CustomTextExtension::FitScaleByTextSize(*_explanationText, {264, 44});
    _achieveText->SetText(TextUtil::CommonFraction(row.nowCount, achievement.ConditionCount));
    _rewardText->SetText(CreateRewardText(achievement));
    CustomTextExtension::FitScaleByTextWidth(*_rewardText);

    const std::string time = row.limitTime.GetText(texts);
    _limitTimeText->SetText(time);
    _limitTimeBaseImage.SetActive(!time.empty());
    if (row.isDispRecieveButton)
        _button.Show(texts.GetMessage(isComplete ? AchieveNo::QUEST_MENU_MSG_ACHIEVE_LIST_BUTTON_GET
                                                 : AchieveNo::QUEST_MENU_MSG_ACHIEVE_LIST_BUTTON_REVIEW));
    else
        _button.Hide();
    _iconImage.Show(TextUtil::GetAchieveIconFilename(achievement.iconId), {}, _icons);
    SetSelectCursor(false);
}

std::string LegacyUIAchieveItem::CreateRewardText(const AchieveData& achievement) const {
    std::string text;
    const auto add = [&](std::int32_t number, std::string_view word0, std::string_view word1 = {}) {
        text += TextUtil::Replace(_message.questMenuMessage.GetMessage(number), word0, word1);
    };
    for (const auto& [amount, number] :
         {std::pair{achievement.rewardZell, AchieveNo::QUEST_MENU_MSG_ACHIEVE_LIST_REWARD_ZELL},
          std::pair{achievement.rewardGem, AchieveNo::QUEST_MENU_MSG_ACHIEVE_LIST_REWARD_GEM},
          std::pair{achievement.rewardKariGold, AchieveNo::QUEST_MENU_MSG_ACHIEVE_LIST_REWARD_KARI_GOLD}})
        if (amount != 0)
            add(number, std::to_string(amount));
    for (const AchieveData::RewardItemData& reward : achievement.rewardItemDataAry)
        if (const ItemData* const item = _masterDatas.masterItemData->GetById(reward.Id))
            add(AchieveNo::QUEST_MENU_MSG_ACHIEVE_LIST_REWARD_ITEM, item->name, std::to_string(reward.Count));
    return text;
}

void LegacyUIAchieveItem::SetSelectCursor(bool show) {
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR : engine::Color::White());
}

LegacyUIAchieveItem::PushedButtonType LegacyUIAchieveItem::GetPushedButtonType(
    const engine::PointerEvent& event) const {
    return _button.IsPushed(event) ? PushedButtonType::Use
           : Contains(event)       ? PushedButtonType::Base
                                   : PushedButtonType::None;
}

} // namespace game
