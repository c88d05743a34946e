#include "menus/housing/edit/LegacyUIHousingBlockSettingMenu.h"

#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/message/Message.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "engine/text/TextGenerator.h"
#include "menus/housing/edit/HousingEditWindow.h"
#include "ui/menuwidgets/itemlist/LegacyUITallRow.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using SettingNo = HousingNpcuiMsgNo;
using SettingType = UIHousingBlockSettingData::SettingType;

constexpr engine::Vector2 settingExplanationSize{352, 66}, settingStatePosition{170, -23};

} // namespace

LegacyUIHousingSettingItem::LegacyUIHousingSettingItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(*rectTransform, LegacyUITallRow::GetPlate(), uiCreator),
      _lineImage(*rectTransform, LegacyUITallRow::GetLine(), uiCreator),
      _fallOffBase(*rectTransform,
                   {.type = LegacyUIRawImage::ImageType::NinePatchClipRect,
                    .slot = UIPreset::GetCommonTexture(),
                    .part = {586, 401, 52, 46},
                    .border = {24, 0, 24, 0},
                    .position = settingStatePosition,
                    .size = {120, 54}},
                   uiCreator),
      _title(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                        {.anchor = RectTransformAnchor::Left | RectTransformAnchor::Top,
                                         .position = {108, -36},
                                         .size = {352, 22},
                                         .pivot = {0, 0.5f},
                                         .alignment = engine::TextAnchor::MiddleLeft,
                                         .color = UIPreset::GetNormalTextColor()})),
      _explanation(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                              {.anchor = RectTransformAnchor::Left | RectTransformAnchor::Top,
                                               .position = {19, -55},
                                               .size = settingExplanationSize,
                                               .pivot = {0, 1},
                                               .alignment = engine::TextAnchor::UpperLeft,
                                               .color = UIPreset::GetNormalTextColor()})),
      _fallOffText(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                              {.position = settingStatePosition,
                                               .size = {100, 22},
                                               .alignment = engine::TextAnchor::MiddleCenter,
                                               .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE})) {
    SetSize(Width, Height);
}

void LegacyUIHousingSettingItem::SetData(const UIHousingBlockSettingData& row) {
    _title->SetText(row.title);
    CustomTextExtension::FitScaleByTextWidth(*_title);
    _explanation->SetText(row.explanation);
    CustomTextExtension::FitScaleByTextSize(*_explanation, settingExplanationSize);
    _fallOffBase.SetActive(!row.state.empty());
    _fallOffBase.SetUVPixel(row.isOn ? 586 : 642, 401, 52, 46);
    _fallOffText->SetText(row.state);
}

LegacyUIHousingBlockSettingMenu::LegacyUIHousingBlockSettingMenu(UICanvas& canvas, const LegacyUICreator& uiCreator,
                                                                 const Message& housingMessage)
    : _uiCreator(uiCreator), _message(housingMessage), _list(canvas, uiCreator) {
    _list.StandInMiddle();
    _list.GetWindow().SetTitle(housingMessage.GetMessage(SettingNo::HOUSING_SETTING_TITLE));
    HousingEditWindow::CreateCloseButton(_list.GetWindow(), housingMessage);
    _list.onChosen = [this](const UIHousingBlockSettingData& row) { _pushed = row.settingType; };
}

void LegacyUIHousingBlockSettingMenu::Open(const HousingObjectData& object, bool fallOffFlag) {
    std::vector<UIHousingBlockSettingData> rows;
    if (object.HasOptionFlag(HousingObjectFlag::AdjustEnabled))
        rows.push_back({SettingType::Adjust, _message.GetMessage(SettingNo::HOUSING_ADJUST_TITLE),
                        _message.GetMessage(SettingNo::HOUSING_ADJUST_EXPLAIN)});
    if (object.HasOptionFlag(HousingObjectFlag::FallEnabled)) {
        rows.push_back({SettingType::Fall, _message.GetMessage(SettingNo::HOUSING_FALLOFF_TITLE),
                        _message.GetMessage(SettingNo::HOUSING_FALLOFF_EXPLAIN)});
        ShowFallOff(rows.back(), fallOffFlag);
    }
    _pushed = SettingType::None;
    _list.SetRows(std::move(rows));
    _list.ShowEmptyText(_message.GetMessage(SettingNo::HOUSING_SETTING_EMPTY_MESSAGE), _uiCreator);
    _list.StartOpenAnimation();
}

void LegacyUIHousingBlockSettingMenu::ShowFallOff(UIHousingBlockSettingData& row, bool fallOffFlag) const {
    row.isOn = fallOffFlag;
    row.state = _message.GetMessage(fallOffFlag ? SettingNo::HOUSING_ON : SettingNo::HOUSING_OFF);
}

void LegacyUIHousingBlockSettingMenu::SetFallOffFlag(bool fallOffFlag) {
    const std::int32_t index =
        _list.FindRow([](const UIHousingBlockSettingData& row) { return row.settingType == SettingType::Fall; });
    if (index < 0)
        return;
    ShowFallOff(_list.GetRow(index), fallOffFlag);
    _list.RefreshRows();
}

bool LegacyUIHousingBlockSettingMenu::GetPushedClose() const { return HousingEditWindow::GetPushedCancel(_list); }

SettingType LegacyUIHousingBlockSettingMenu::TakePushedSetting() { return std::exchange(_pushed, SettingType::None); }

} // namespace game
