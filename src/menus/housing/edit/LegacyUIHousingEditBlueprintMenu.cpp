/*
 * Drives two panels: a list of blueprints and an information panel with the materials for the
 * chosen one. Choosing a row only moves the selection and locks the decide button. The owner polls
 * GetSelected, works out the materials and passes them to SetNeeds, which fills and opens the
 * second panel and decides whether the button can be used. Close sends both panels away.
 */
#include "menus/housing/edit/LegacyUIHousingEditBlueprintMenu.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "menus/housing/edit/HousingEditWindow.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

constexpr std::int32_t visibleNeeds = 7;
constexpr engine::Vector2 planWindowSize{612, 572}, needsPanelSize{546, 572}, cautionSize{400, 90};

} // namespace

// The context is kept by reference and read again in SetNeeds, so it must outlive the menu. _info
// has to be declared before _infoFrame and _needs, which take its transform as their parent.
LegacyUIHousingEditBlueprintMenu::LegacyUIHousingEditBlueprintMenu(UICanvas& canvas, const FieldContext& context)
    : _context(context),
      _list(canvas, *context.uiCreator),
      _info(canvas.getTransform(), "RoomBlueprintInfo"),
      _infoFrame(_info.GetTransform(), 48, *context.uiCreator, needsPanelSize),
      _needs(_info.GetTransform(), *context.messageResource, visibleNeeds, *context.uiCreator) {
    const Message& texts = context.messageResource->housingNpcuiMessage;
    const LegacyUICreator& uiCreator = *context.uiCreator;
    _list.SetSize(planWindowSize.x, planWindowSize.y);
    _list.GetWindow().SetTitle(texts.GetMessage(HousingNpcuiMsgNo::HOUSING_EDIT_BLUEPRINT_LIST));
    HousingEditWindow::CreateButtons(_list.GetWindow(), texts);
    // The callback receives the row and not its index, so the index is found by comparing
    // itemData. The lambda holds this, so the menu must stay at its address.
    _list.onChosen = [this](const UIRoomBlueprintItemData& row) {
        const std::int32_t index = _list.FindRow([&row](const auto& other) { return other.itemData == row.itemData; });
        // Tapping the selected row again must not lock the decide button: the selection doesn't
        // change, so the owner would have no reason to call SetNeeds, which unlocks it.
        if (index == _list.GetSelectedIndex())
            return;
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        _list.Select(index);
        SetDecideEnabled(false); // disabled until the owner has checked the required materials
    };

    _info.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    _info.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromRight);
    _info.SetSize(needsPanelSize.x, needsPanelSize.y);
    _info.SetActive(false);
    // Loop animation calls arrive at UpdateLoopAnimation, which passes them on to the material
    // list.
    _info.SetLoopObject(this);
    _infoFrame.SetName(texts.GetMessage(HousingNpcuiMsgNo::HOUSING_EDIT_BLUEPRINT_NEED_NUM));
    _infoFrame.LowerName(6);
    _needs.SetSize(LegacyUINpcShopMaterialItemList::ScrollAreaWidth, 290);
    _needs.SetPosition(0, 68);
    const LegacyUIRawImage cautionBase(_info.GetTransform(),
                                       {.type = LegacyUIRawImage::ImageType::NinePatch,
                                        .slot = UIPreset::GetCommonTexture(),
                                        .part = {680, 88, 56, 56},
                                        .border = {24, 24, 24, 24},
                                        .position = {0, -148},
                                        .size = {448, 112}},
                                       uiCreator);
    CustomText& caution = CustomTextExtension::Place(uiCreator.CreateText(), _info.GetTransform(),
                                                     {.position = {0, -148},
                                                      .size = cautionSize,
                                                      .alignment = engine::TextAnchor::MiddleLeft,
                                                      .color = UIPreset::GetNormalTextColor()});
    caution.SetText(texts.GetMessage(HousingNpcuiMsgNo::HOUSING_EDIT_BLUEPRINT_CAUTION_MESSAGE));
    // This has to follow SetText, because the scale depends on the size of the text.
    CustomTextExtension::FitScaleByTextSize(caution, cautionSize);
}

void LegacyUIHousingEditBlueprintMenu::Destroy() {
    _list.Destroy();
    _needs.Destroy();
    _info.Destroy();
}

void LegacyUIHousingEditBlueprintMenu::Open(std::vector<UIRoomBlueprintItemData> rows) {
    _list.SetRows(std::move(rows));
    _list.StartOpenAnimation();
    SetDecideEnabled(false);
}

const UIRoomBlueprintItemData* LegacyUIHousingEditBlueprintMenu::GetSelected() {
    // The pointer leads into the list's own rows, so don't keep it across a call to Open, which
    // replaces them.
    return _list.GetSelectedIndex() < 0 ? nullptr : &_list.GetRow(_list.GetSelectedIndex());
}

void LegacyUIHousingEditBlueprintMenu::SetNeeds(const UINpcShopItemData& needs, bool canDecide) {
    _needs.UpdateItemList(needs, *_context.masterDatas);
    // The first call opens the panel; while it is open, later calls only swap its contents.
    if (!_info.IsOpen())
        _info.StartOpenAnimation();
    SetDecideEnabled(canDecide);
}

void LegacyUIHousingEditBlueprintMenu::SetDecideEnabled(bool enabled) {
    LegacyUIRawImageButton& decide = _list.GetWindow().GetButton(HousingEditWindow::Decide);
    decide.SetEnableControlReserve(enabled);
    decide.SetEnableControlColor(enabled);
}

void LegacyUIHousingEditBlueprintMenu::Close() {
    _list.StartCloseAnimation();
    // The list may close before any SetNeeds call has opened this panel.
    if (_info.IsOpen())
        _info.StartCloseAnimation();
}

bool LegacyUIHousingEditBlueprintMenu::GetPushedCancel() const { return HousingEditWindow::GetPushedCancel(_list); }
bool LegacyUIHousingEditBlueprintMenu::GetPushedDecide() const { return HousingEditWindow::GetPushedDecide(_list); }

void LegacyUIHousingEditBlueprintMenu::Update() {
    _list.Update();
    _needs.Update();
}

void LegacyUIHousingEditBlueprintMenu::LocateObjects() {
    // Distance to the bottom edge. In portrait orientation, the second window has this distance to the top edge.
    constexpr float margin = 74;
    const UIScreen& screen = *UIGlobal::uiScreen;
    const UICoordinateSystem& coords = screen.getCoords();
    // Adding half the window size, 306 and 286, to the margins turns edge distances into a centre
    // position. With the left edge at -640, x becomes -640 + 306 + 37 = -297.
    _list.SetPosition(coords.getLeftX() + planWindowSize.x / 2 + 37,
                      coords.getBottomY() + planWindowSize.y / 2 + margin);
    // This is 286 + 74 = 360, the distance from the panel's middle to the edge it is aligned with.
    const float middle = needsPanelSize.y / 2 + margin;
    // The offsets count from the top right corner, hence the negative values. Before topY is
    // subtracted, a height of 1000 gives y = 360 - 1000 = -640 in landscape, which is 360 above
    // the bottom edge, and -360 in portrait.
    _info.SetPosition(
        -coords.getRightX() - needsPanelSize.x / 2 - 70,
        (screen.getLandScapeFlag() ? middle - static_cast<float>(coords.getHeight()) : -middle) - coords.getTopY());
}

} // namespace game
