/*
 * Builds the hideout's side panel, where a status list and a list of support unlocks share the
 * space below a strip of tabs. ChangeTab activates one of them and fills it from the bond data,
 * and Update polls the strip for a press on the other tab. Both lists hang below one animated
 * object, so they slide in and out together. The field context and the bond data are held by
 * reference and must outlive the panel. Destroy is a separate call that its owner has to make.
 */
#include "menus/guild/hideout/LegacyUIBondHideoutInfo.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/BondMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/bond/BondData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/UIScreen.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <array>

namespace game {
namespace {

using HideoutNo = BondMenuMsgNo;

} // namespace

LegacyUIBondSupportLearningListItem::LegacyUIBondSupportLearningListItem(engine::RectTransform& parent,
                                                                         const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(*rectTransform, {.type = LegacyUIRawImage::ImageType::ClipRect, .size = {Width, Height}}, uiCreator),
      _learnedIcon(*rectTransform,
                   {.type = LegacyUIRawImage::ImageType::ClipRect,
                    .slot = UIResource::COMMON_LOCALIZE_2,
                    .part = {896, 128, 96, 24},
                    .anchor = RectTransformAnchor::Left,
                    .position = {40, 0},
                    .size = {96, 24}},
                   uiCreator) {
    // The pivot is at the left edge, so x is where a text begins. The level takes 10 to 100 and
    // the name 100 to 474, which keeps both within the width of 512.
    const auto place = [&](float x, float width) -> CustomText& {
        return CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                          {.anchor = RectTransformAnchor::Left,
                                           .position = {x, 0},
                                           .size = {width, 22},
                                           .pivot = {0, 0.5f},
                                           .alignment = engine::TextAnchor::MiddleLeft,
                                           .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
    };
    _learningLevelText = place(10, 90);
    _nameText = place(100, 374);
    SetSize(Width, Height);
}

void LegacyUIBondSupportLearningListItem::SetData(const UIBondSupportLearningData& data) {
    // The stripes follow the index in the data and not the cell, so they stay right when a cell is
    // given another row. Indices 0, 2 and 4 get the lighter grey.
    constexpr engine::Color32 evenRow{75, 75, 75, 255}, oddRow{60, 60, 60, 255};
    _baseImage.SetColor(data.allIndex % 2 == 0 ? evenRow : oddRow);
    _nameText->SetText(data.nameAndLevel);
    // The scale depends on the width of the text, so it has to be fitted again after each change.
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    _learningLevelText->SetText(data.learningText);
    CustomTextExtension::FitScaleByTextWidth(*_learningLevelText);
    _learnedIcon.SetActive(data.valid);
}

LegacyUIBondHideoutInfo::LegacyUIBondHideoutInfo(UICanvas& canvas, const FieldContext& fieldContext,
                                                 const BondData& bond)
    : _fieldContext(fieldContext),
      _bondData(bond),
      _animObject(canvas.getTransform(), "BondHideoutInfo"),
      _tabWindow(_animObject.GetTransform(), static_cast<std::int32_t>(TabType::Max), *fieldContext.uiCreator),
      _statusList(_animObject.GetTransform(), fieldContext.messageResource->bondMenuMessage, *fieldContext.uiCreator),
      _learningList(_animObject.GetTransform(), *fieldContext.uiCreator) {
    const Message& texts = fieldContext.messageResource->bondMenuMessage;
    _animObject.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromRight);
    // The animation object is given this panel's address for its loop callbacks, so the panel has
    // to stay where it was created.
    _animObject.SetLoopObject(this);
    // The panel starts hidden and its lists are still empty: ShowStatus or UpdateItemList has to
    // run before there is anything to see.
    _animObject.SetActive(false);
    // The indices have to match the values of TabType, which ChangeTab and Update cast to address
    // the tabs.
    _tabWindow.SetTabText(0, texts.GetMessage(HideoutNo::BOND_MENU_MSG_HIDEOUT_STATUS_TAB));
    _tabWindow.SetTabText(1, texts.GetMessage(HideoutNo::BOND_MENU_MSG_HIDEOUT_LEARNING_SUPPORT_TAB));
    _statusList.SetPosition(0, -TabHeight);
    _learningList.SetPosition(0, -TabHeight);
}

// The lists live below the transform of _animObject, so they go before it.
void LegacyUIBondHideoutInfo::Destroy() {
    _statusList.Destroy();
    _learningList.Destroy();
    _animObject.Destroy();
}

void LegacyUIBondHideoutInfo::LocateObject(float bottom) {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const bool isWide = UIGlobal::uiScreen->getLandScapeFlag();
    // Landscape starts from 600 and gives up the distance between the top and bottom coordinates,
    // while portrait starts from 540. In portrait with a bottom of 40, the panel is 500 high and
    // each list 500 - 64 = 436.
    const float height = (isWide ? 600 - (coords.getBottomY() - coords.getTopY()) : 540) - bottom;
    _animObject.SetSize(Width, height);
    _tabWindow.SetSize(Width, height);
    _statusList.SetSize(Width, height - TabHeight);
    _learningList.SetSize(Width, height - TabHeight);
    // The position is that of the panel's centre, hence the halves. With a right coordinate of 0,
    // x is -18 - 256 = -274, which leaves a gap of 18 at the right edge. In portrait, with a top
    // of 0 and a height of 500, y is -350 and the upper edge is at -100.
    _animObject.SetPosition(-coords.getRightX() - 18 - Width / 2, isWide
                                                                      ? coords.getBottomY() + bottom + height / 2 + 10 -
                                                                            static_cast<float>(coords.getHeight())
                                                                      : -coords.getTopY() - height / 2 - 100);
}

void LegacyUIBondHideoutInfo::ShowStatus() { ChangeTab(TabType::BondHideoutStatus); }

void LegacyUIBondHideoutInfo::ChangeTab(TabType tab) {
    // This has to be set before UpdateItemList, which uses it to choose the list to fill.
    _tabType = tab;
    for (const TabType each : {TabType::BondHideoutStatus, TabType::BondSupport})
        _tabWindow.SetTabSelected(static_cast<std::int32_t>(each), each == tab);
    _statusList.SetActive(tab == TabType::BondHideoutStatus);
    _learningList.SetActive(tab == TabType::BondSupport);
    UpdateItemList();
}

// The hidden list is left as it is, possibly outdated, because ChangeTab refills it before it is
// used again.
void LegacyUIBondHideoutInfo::UpdateItemList() {
    if (_tabType == TabType::BondHideoutStatus)
        _statusList.UpdateItemListForBondHideout(_bondData, *_fieldContext.masterDatas);
    else
        _learningList.SetRows(UIBondSupportLearningData::Create(_bondData.hideoutStatus, _fieldContext));
}

void LegacyUIBondHideoutInfo::Update() {
    if (_tabType == TabType::BondHideoutStatus)
        _statusList.Update();
    else
        _learningList.Update();
    // A press on the tab already shown does nothing. The return matters: ChangeTab alters
    // _tabType, and going on would compare the remaining tabs with the new value.
    for (const TabType tab : {TabType::BondHideoutStatus, TabType::BondSupport})
        if (tab != _tabType && _tabWindow.GetTabPushedFlag(static_cast<std::int32_t>(tab))) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            return ChangeTab(tab);
        }
}

// The hidden list gets the phase as well, so both are in step when the tab changes.
void LegacyUIBondHideoutInfo::UpdateLoopAnimation(float t) {
    _statusList.UpdateLoopAnimation(t);
    _learningList.UpdateLoopAnimation(t);
}

void LegacyUIBondHideoutInfo::SetEnableControl(bool enabled) {
    _tabWindow.SetEnableControl(enabled);
    _statusList.SetEnableControl(enabled);
    _learningList.SetEnableControl(enabled);
}

void LegacyUIBondHideoutInfo::StartOpenAnimation() {
    _animObject.StartOpenAnimation();
    SetEnableControl(true);
}

// The controls are disabled as soon as closing starts, so the panel takes no input while it slides
// out.
void LegacyUIBondHideoutInfo::StartCloseAnimation() {
    _animObject.StartCloseAnimation();
    SetEnableControl(false);
}

} // namespace game
