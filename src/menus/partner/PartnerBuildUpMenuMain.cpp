#include "menus/partner/PartnerBuildUpMenuMain.h"

#include "app/GlobalData.h"
#include "character/load/CharacterLoader.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/asset/IResource.h"
#include "core/const/ConfigTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/SceneConstants.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/PartnerBuildupMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/partner/MasterPartnerLimitBreakData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/player/status/PartnerBuildUtil.h"
#include "data/player/status/StatusNumbers.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/Template.h"
#include "field/FieldContext.h"
#include "field/FieldResource.h"
#include "field/quest/MissionAchievementManager.h"
#include "menus/MenuCharacterView.h"
#include "menus/SidePanelLayout.h"
#include "menus/partner/LegacyUIBuildPartnerWindow.h"
#include "menus/partner/LegacyUIPartnerBuildItemList.h"
#include "net/NetworkCommandBuffer.h"
#include "platform/Hardware.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"
#include "platform/math/MathHelper.h"
#include "ui/menuwidgets/smithing/LegacyUIBlackSmithBuildEffect.h"
#include "ui/menuwidgets/sortfilter/MenuSortFilters.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/widgets/window/LegacyUIFullScreenMenuBG.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using PartnerBuildNo = PartnerBuildupMenuMsgNo;
using BuildHeadline = LegacyUIBuildPartnerWindow::StatusType;

TradeData MakeBuildCost(const UniqueItemData& item, std::int32_t count) {
    TradeData cost;
    cost.items.push_back(std::make_shared<UniqueItemData>(item));
    cost.items.back()->stack = count;
    return cost;
}

} // namespace

PartnerBuildUpMenuMain::PartnerBuildUpMenuMain() = default;
PartnerBuildUpMenuMain::~PartnerBuildUpMenuMain() {
    Destroy();
    if (_bg)
        _bg->Destroy();
}

void PartnerBuildUpMenuMain::Start(const FieldContext& fieldContext) {
    Start(fieldContext, fieldContext.saveData->configData.GetInputControlType());
}
void PartnerBuildUpMenuMain::Start(const FieldContext& fieldContext, InputControlType control) {
    _isTouch = control == InputControlType::Touchscreen;
    if (_isTouch)
        AddButtons(MakeButtons(fieldContext));
    _bg = std::make_unique<LegacyUIFullScreenMenuBG>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_LOW), *fieldContext.uiCreator);
    fieldContext.characterLoader->StopModels();
    Open(fieldContext);
}

const std::string& PartnerBuildUpMenuMain::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->partnerBuildupMenuMessage.GetMessage(number);
}

std::vector<SideMenuButtonData> PartnerBuildUpMenuMain::MakeButtons(const FieldContext& context) const {
    std::vector<SideMenuButtonData> buttons;
    const auto add = [&](MenuType menu, std::int32_t text) {
        buttons.push_back({.tag = static_cast<std::int32_t>(menu),
                           .text = context.messageResource->partnerBuildupMenuMessage.GetMessage(text)});
    };
    add(MenuType::BuildUp, PartnerBuildNo::PARTNER_BUILDUP_MENU_MSG_BUTTON_TITLE_BUILD);
    add(MenuType::LimitBreak, PartnerBuildNo::PARTNER_BUILDUP_MENU_MSG_BUTTON_TITLE_LIMITBREAK);
    if (context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::PartnerBuildUpReset))
        add(MenuType::Reset, PartnerBuildNo::PARTNER_BUILDUP_MENU_MSG_BUTTON_TITLE_RESET_2);
    return buttons;
}

PartnerBuildData& PartnerBuildUpMenuMain::GetBuild() const { return GetFieldContext().userData->partnerBuildData; }

// Widgets

void PartnerBuildUpMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    _overlay.emplace(context, _isTouch);
    _overlay->restoreHints = [this] { UpdateInputButtonHint(); };
    std::vector<std::int32_t> ids;
    std::ranges::copy_if(context.saveData->partyMemberIds, std::back_inserter(ids), [&](std::int32_t id) {
        return id != 0 && context.saveData->GetCharacterStatus(id); // the party also contains other players' characters
    });
    _characterView = std::make_unique<MenuCharacterView>(
        context, UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_LOW), ids);
    _partner = context.characterManager->GetPartner();
    _isLoading = _partner != nullptr;

    _uiBuildItemList = std::make_unique<LegacyUIPartnerBuildItemList>(context);
    _uiBuildItemList->pointerUpCallBack = [this](const UIItemListData& row) { OnPointerUpItemList(row); };
    _uiStatusPartnerWindow = std::make_unique<LegacyUIBuildPartnerWindow>(context);
    UICanvas& canvas = UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE);
    _decisionButton = std::make_unique<LegacyUIRawImageButton>(*context.uiCreator);
    _decisionButton->SetParent(canvas.getTransform());
    _decisionButton->SetAnchor(RectTransformAnchor::Bottom | RectTransformAnchor::Right);
    _decisionButton->baseImage.SetPart(UIPreset::GetCommonTexture(), 512, 88, 56, 56);
    _decisionButton->baseImage.SetNinePatchBorder(24, 24, 24, 24);
    _decisionButton->SetSizeAndColliderSize(160, 84);
    _decisionButton->SetTextColor(UIPreset::GetNormalTextColor());
    _levelUpImage = std::make_unique<LegacyUIBlackSmithBuildEffect>(canvas.getTransform(), *context.uiCreator);
    _levelUpImage->risePerSecond = 0;

    InitInputControlTarget();
    SelectMenu(_isTouch ? MenuType::BuildUp : MenuType::Root);
    _uiStatusPartnerWindow->StartOpenAnimation();
}

void PartnerBuildUpMenuMain::DestroyWidgets() {
    _characterView.reset();
    _uiBuildItemList->GetList().Destroy();
    _uiStatusPartnerWindow->Destroy();
    _decisionButton->Destroy();
    _levelUpImage->Destroy();
    if (_buildEffect)
        EffectManager::DestroyEffect(_buildEffect.Get());
    if (_filterPopup)
        _filterPopup->Destroy();
    _overlay.reset();
}

void PartnerBuildUpMenuMain::LocateObjects() {
    constexpr float sidePanelWidth = 144;
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const bool isWide = Hardware::IsLandscape();
    const auto canvasWidth = static_cast<float>(coords.getWidth()),
               canvasHeight = static_cast<float>(coords.getHeight());
    const float left = coords.getLeftX() + sidePanelWidth, right = coords.getRightX(), bottom = coords.getBottomY();
    const float hintHeight = _overlay->LocateObjects();
    LegacyUIItemList& list = _uiBuildItemList->GetList();
    LocateBesideSidePanel(list, hintHeight);
    constexpr float windowWidth = LegacyUIBuildPartnerWindow::Width, windowHeight = LegacyUIBuildPartnerWindow::Height;
    _uiStatusPartnerWindow->SetPosition(-right - windowWidth / 2 - 3,
                                        isWide ? bottom + windowHeight / 2 + 175 - canvasHeight
                                               : hintHeight - coords.getTopY() - windowHeight / 2 - 255);
    _decisionButton->SetPosition(-100 - right, isWide ? bottom + 130 : hintHeight + bottom + list.GetSize().y + 44);
    _levelUpImage->SetPosition(-canvasWidth / 2 + (isWide ? 0 : left / 2), -canvasHeight / 2);
    _bg->LocateObjects();
    _characterView->Resize();
}

void PartnerBuildUpMenuMain::SetWidgetsEnabled(bool enabled) {
    _uiBuildItemList->GetList().SetEnableControl(enabled);
    _uiStatusPartnerWindow->SetEnableControl(enabled);
    _decisionButton->SetEnableControl(enabled);
    _characterView->SetModelGestureEnabled(enabled && _partner && !_isLoading);
    _overlay->SetWidgetsEnabled(enabled);
}

void PartnerBuildUpMenuMain::StartCloseAnimation() {
    if (_uiBuildItemList->GetList().IsOpen())
        _uiBuildItemList->GetList().StartCloseAnimation();
    _uiStatusPartnerWindow->StartCloseAnimation();
    _decisionButton->SetActive(false);
    _overlay->Close();
}

bool PartnerBuildUpMenuMain::IsAnimation() const {
    return SidePanelMenu::IsAnimation() || _uiBuildItemList->GetList().IsAnimation();
}

// Per-frame updates

void PartnerBuildUpMenuMain::LoadModel() {
    const FieldContext& context = GetFieldContext();
    if (!_characterView->LoadModel(_partner, *context.saveData, *context.characterManager))
        return;
    _isLoading = false;
    if (!_partner->IsModelReady())
        return;
    _characterView->SetCurrentCharacter(_partner);
    _characterView->Resize();
    _characterView->SetModelGestureEnabled(true);
}

void PartnerBuildUpMenuMain::UpdateMenu() {
    GetFieldContext().characterLoader->Update();
    if (_isLoading)
        LoadModel();
    _levelUpImage->UpdateAnimation();
    _uiBuildItemList->GetList().Update();
    if (_overlay->Update() && !IsAnimation())
        StateUpdate();
}

void PartnerBuildUpMenuMain::StateUpdate() {
    const ItemBag& bag = GetFieldContext().userData->inventory.bag;
    if (_menu != MenuType::Root && _shownRevision != bag.GetRevision()) // the server has changed the bag
        ShowList();
    if (_decisionButton->IsActive() && _decisionButton->GetPushedFlag())
        return OnPointerUpLimitBreakButton();
    if (_uiBuildItemList->GetList().GetFilterButtonPushedFlag())
        return OpenFilter();
    if (_uiStatusPartnerWindow->GetOpenCloseButtonPushedFlag()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        _uiStatusPartnerWindow->SetActiveWindow(!_uiStatusPartnerWindow->IsOpen());
    } else {
        UpdateKeys();
    }
}

// Selecting pages

void PartnerBuildUpMenuMain::OnPushedButton(std::int32_t tag) {
    const auto menu = static_cast<MenuType>(tag);
    if (menu != _menu && !_overlay->IsConnecting())
        SelectMenu(menu);
}

void PartnerBuildUpMenuMain::SelectMenu(MenuType menu) {
    if (menu == MenuType::Reset)
        return AskForReset();
    const MenuType before = std::exchange(_menu, menu);
    const bool isLimitBreak = menu == MenuType::LimitBreak;
    _decisionButton->SetActive(isLimitBreak);
    _uiStatusPartnerWindow->UpdateStatus(GetBuild(), isLimitBreak ? BuildHeadline::LimitBreak : BuildHeadline::Build);
    if (menu == MenuType::Root) {
        if (_uiBuildItemList->GetList().IsOpen())
            _uiBuildItemList->GetList().StartCloseAnimation();
        return OpenRootMenu(before);
    }
    SelectButton(static_cast<std::int32_t>(menu));
    ShowList();
    if (!_isTouch)
        _uiBuildItemList->GetList().SetListViewDefaultSelectCursorAndScroll();
    if (!_uiBuildItemList->GetList().IsOpen())
        _uiBuildItemList->GetList().StartOpenAnimation();
    UpdateInputButtonHint();
}

void PartnerBuildUpMenuMain::ShowList() {
    _shownRevision = GetFieldContext().userData->inventory.bag.GetRevision();
    if (_menu == MenuType::LimitBreak) {
        _uiBuildItemList->ChangeLimitBreakItemListMode();
        const bool canBreak = GetBuild().limitBreak < GetBuild().maxLimitBreakCnt;
        _canPayLimit = canBreak && _uiBuildItemList->IsSelectInfo();
        _decisionButton->SetText(GetText(!canBreak ? PartnerBuildNo::PARTNER_BUILDUP_MENU_MSG_BUTTON_MAX_LIMITBREAK
                                         : _canPayLimit
                                             ? PartnerBuildNo::PARTNER_BUILDUP_MENU_MSG_BUTTON_LIMITBREAK
                                             : PartnerBuildNo::PARTNER_BUILDUP_MENU_MSG_BUTTON_NOT_ENOUGH_LIMITBREAK));
        _decisionButton->SetEnableControlColor(_canPayLimit);
    } else {
        _uiBuildItemList->ChangeBuildUpItemListMode();
    }
    if (!_isTouch)
        _uiBuildItemList->GetList().SetListViewRefreshSelectCursor();
}

// Build-ups

void PartnerBuildUpMenuMain::OnPointerUpItemList(const UIItemListData& row) {
    constexpr std::int32_t mostAtOnce = 100;
    if (_menu == MenuType::LimitBreak)
        return OnPointerUpLimitBreakButton();
    if (row.uniqueData->stack <= 0)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const PartnerBuildData& build = GetBuild();
    if (build.buildValue >= build.buildLimit)
        return AskForLimitBreak();
    _cost.ItemUId = row.uniqueData->uniqueId;
    const std::int32_t most = std::min(
        {mostAtOnce, row.uniqueData->stack, MathHelper::SafeAdd(build.buildLimit, -std::max(build.buildValue, 0))});
    if (most < 2)
        return AskForBuildUp(most);
    _overlay->BeginDialog().PromptNumber(GetText(PartnerBuildNo::PARTNER_BUILDUP_MENU_MSG_INPUT_NUMBER_TITLE),
                                         GetText(PartnerBuildNo::PARTNER_BUILDUP_MENU_MSG_INPUT_NUMBER_CONTENT), most,
                                         [this](std::int32_t count) { AskForBuildUp(count); });
}

void PartnerBuildUpMenuMain::AskForBuildUp(std::int32_t count) {
    const auto item = GetFieldContext().userData->inventory.bag.GetItemData(_cost.ItemUId);
    if (!item) // the item was used up in the meantime
        return;
    _buildItem = item->GetItemData(*GetFieldContext().masterDatas);
    _requestBuildupCount = count;
    _overlay->ShowTradeWindow(TradeType::None, {}, MakeBuildCost(*item, count), [this] { SendBuildUp(); })
        .setTitle(GetText(PartnerBuildNo::PARTNER_BUILDUP_MENU_MSG_BUILDUP_CONFIRM_TITLE));
}

// Older servers accept only one item per request.
void PartnerBuildUpMenuMain::SendBuildUp() {
    const FieldContext& context = GetFieldContext();
    const bool takesMany = context.gameConfigData->IsNetworkVersionLater(
        NetworkVersionConstant::SendPartnerBuildUpMultiplesItemEfficientVer);
    _cost.Stack = takesMany ? _requestBuildupCount : 1;
    context.sendBuffer->SendPartnerBuildUp({_cost});
    _overlay->StartConnection();
}

void PartnerBuildUpMenuMain::OnRecvPartnerBuildUpEvent(const PartnerBuildUpEvent& event) {
    if (!EndConnection())
        return;
    if (!event.Result)
        return _overlay->ShowPopupOk("", GetText(PartnerBuildNo::PARTNER_BUILDUP_MENU_MSG_FAILURE_BUILDUP));
    GetFieldContext().missionManager->CountProgress(MissionAchievementMissionCategory::BuidUpPartner, _cost.Stack);
    PartnerBuildData& build = GetBuild();
    const CharacterStatusBaseParameter increase = PartnerBuildUtil::GetIncrease(*_buildItem, _cost.Stack);
    build.buildState += increase;
    build.buildValue = MathHelper::SafeAdd(build.buildValue, _cost.Stack);
    ApplyBuild(increase.life > 0);
    _uiStatusPartnerWindow->UpdateStatus(build, BuildHeadline::Build);
    _uiStatusPartnerWindow->UpdateAddStatus(increase);
    _requestBuildupCount -= _cost.Stack;
    if (_requestBuildupCount > 0)
        return SendBuildUp();
    Celebrate(false);
    ShowList();
    if (build.buildValue >= build.buildLimit)
        AskForLimitBreak();
}

// Limit breaks

void PartnerBuildUpMenuMain::AskForLimitBreak() {
    _overlay->ShowPopupYesNo("",
                             TextUtil::Replace(GetText(PartnerBuildNo::PARTNER_BUILDUP_MENU_MSG_INFO_LIMITBREAK),
                                               GetFieldContext().saveData->GetPartner().name),
                             [this] { SelectMenu(MenuType::LimitBreak); });
}

void PartnerBuildUpMenuMain::OnPointerUpLimitBreakButton() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const auto cost = _uiBuildItemList->IsSelectInfo();
    if (!_canPayLimit || !cost)
        return;
    _cost.ItemUId = cost->uniqueId;
    _cost.Stack = cost->stack;
    _overlay->ShowTradeWindow(TradeType::LimitBreak, {}, MakeBuildCost(*cost, cost->stack), [this] {
        GetFieldContext().sendBuffer->SendPartnerBuildUpLimitBreak(_cost);
        _overlay->StartConnection();
    });
}

void PartnerBuildUpMenuMain::OnRecvPartnerLimitBreakEvent(const PartnerBuildUpLimitBreakEvent& event) {
    if (!EndConnection())
        return;
    if (!event.Result)
        return _overlay->ShowPopupOk("", GetText(PartnerBuildNo::PARTNER_BUILDUP_MENU_MSG_FAILURE_BUILDUP));
    PartnerBuildData& build = GetBuild();
    build.limitBreak = MathHelper::SafeAdd(build.limitBreak, 1);
    if (const auto* const row = GetFieldContext().masterDatas->masterPartnerLimitbreakData->GetById(build.limitBreak))
        build.buildLimit = MathHelper::SafeAdd(build.buildLimit, row->Rate);
    Celebrate(true);
    _uiStatusPartnerWindow->UpdateStatus(build, BuildHeadline::LimitBreak);
    ShowList();
    UpdateInputButtonHint();
}

// Resetting all build-ups

void PartnerBuildUpMenuMain::AskForReset() {
    SelectButton(static_cast<std::int32_t>(MenuType::Reset));
    const std::string& name = GetFieldContext().saveData->GetPartner().name;
    const auto stay = [this] {
        if (_menu == MenuType::Root)
            OpenRootMenu(MenuType::Reset);
        else
            SelectButton(static_cast<std::int32_t>(_menu));
    };
    _overlay->ShowPopupYesNo(
        "", TextUtil::Replace(GetText(PartnerBuildNo::PARTNER_BUILDUP_MENU_MSG_RESET_CONFIRM), name),
        [this, name, stay] {
            _overlay->ShowPopupYesNo(
                "", TextUtil::Replace(GetText(PartnerBuildNo::PARTNER_BUILDUP_MENU_MSG_RESET_CONFIRM_FINAL), name),
                [this] {
                    GetFieldContext().sendBuffer->SendPartnerBuildReset();
                    _overlay->StartConnection();
                },
                stay);
        },
        stay);
}

void PartnerBuildUpMenuMain::OnRecvPartnerBuildResetEvent(const PartnerBuildResetEvent& event) {
    if (!EndConnection())
        return;
    if (event.Result) {
        PartnerBuildData& build = GetBuild();
        build.buildState = {};
        build.buildValue = 0;
        build.buildLimit = event.BuildLimit;
        ApplyBuild(true);
    }
    SelectMenu(_menu);
    _overlay->ShowPopupOk("", GetText(event.Result ? PartnerBuildNo::PARTNER_BUILDUP_MENU_MSG_RESET_SUCCESS
                                                   : PartnerBuildNo::PARTNER_BUILDUP_MENU_MSG_FAILURE_RESET));
}

// Server communication

void PartnerBuildUpMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&PartnerBuildUpMenuMain::OnRecvPartnerBuildUpEvent, &PartnerBuildUpMenuMain::OnRecvPartnerLimitBreakEvent,
            &PartnerBuildUpMenuMain::OnRecvPartnerBuildResetEvent>(event);
}

bool PartnerBuildUpMenuMain::EndConnection() {
    const bool isAwaited = _overlay->IsConnecting();
    _overlay->EndConnection();
    return isAwaited;
}

// Recalculates the partner's status. `heals`: restores all hit points afterwards.
void PartnerBuildUpMenuMain::ApplyBuild(bool heals) {
    const FieldContext& context = GetFieldContext();
    CharacterStatus& status = *context.saveData->GetPartner().status;
    status.CalculateParameterAll(*context.masterDatas, *context.saveData, context.userData->inventory,
                                 *context.gameConfigData);
    if (!heals || !_partner)
        return;
    _partner->maxHitPoint = status.parameter.equipParam.maxHitPoint;
    _partner->SetHitPoint(_partner->maxHitPoint);
}

void PartnerBuildUpMenuMain::Celebrate(bool isLimitBreak) {
    using Caption = LegacyUIBlackSmithBuildEffect::BuildEffectType;
    SoundManager::PlaySE(SoundConstant::SE_UI_YOME_LOVE_UP);
    _levelUpImage->StartAnimation(isLimitBreak ? Caption::LimitBreakSuccess : Caption::PartnerBuildupSuccess);
    const auto& resource = GlobalData::fieldResource->presentEffectResource;
    if (!_partner || _isLoading || !resource || !resource->IsReady())
        return;
    if (!_buildEffect) {
        IEffect& effect =
            EffectManager::CreateEffect(dynamic_cast<const engine::Template*>(resource->GetResource().get()));
        effect.SetLayer(LayerNumber::UI);
        effect.SetOrderInLayer(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getOrderInLayer());
        effect.GetTransform().SetLocalEulerAngles({0, 180, 0});
        effect.EffectFinished = [](IEffect& finished) { finished.SetEnabled(false); };
        _buildEffect = effect;
    }
    _buildEffect->SetEnabled(true);
    _buildEffect->GetTransform().SetPosition(_partner->GetHitBonePosition());
    _buildEffect->Play();
}

// Filter

void PartnerBuildUpMenuMain::OpenFilter() {
    const FieldContext& context = GetFieldContext();
    if (!_filterPopup) {
        _filterPopup = std::make_unique<LegacyUISortFilterPartnerBuildUp>(
            SortFilterTypeCategory::Filter, UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
            *context.messageResource, *context.uiCreator);
        _filterPopup->CreatePartnerBuildUpFilterText();
    }
    _filterPopup->SetFilterData(_uiBuildItemList->GetFilterList());
    _overlay->OpenSortFilter(*_filterPopup, [this] {
        _uiBuildItemList->SetFilterList(_filterPopup->GetFilterData());
        ShowList();
    });
}

} // namespace game
