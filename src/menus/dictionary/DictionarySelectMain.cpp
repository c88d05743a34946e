/*
 * Builds a list of fish species by joining the master fish table with the catch records that the
 * server sends. CreateWidgets requests those records and starts the overlay's connection phase,
 * and the list has no rows until OnRecvFishListEvent ends that phase. A row whose maxSize is 0
 * stands for a species not caught yet, and both the click handler and the button hint depend on
 * this mark. The background lives longer than the other widgets, from Start to the destructor.
 */
#include "menus/dictionary/DictionarySelectMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/msgno/FishingDictionaryMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterFishData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/CollectionMessages.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/window/LegacyUIFullScreenMenuBG.h"

#include <algorithm>
#include <functional>

namespace game {
namespace {

using DictionaryNo = FishingDictionaryMsgNo;

} // namespace

DictionarySelectMain::DictionarySelectMain() = default;
// Destroy runs here while this object is still a DictionarySelectMain, so a virtual call it makes
// still reaches the overrides below; from the base destructor it would not. The background is null
// if Start was never called.
DictionarySelectMain::~DictionarySelectMain() {
    Destroy();
    if (_bg)
        _bg->Destroy();
}

void DictionarySelectMain::Start(const FieldContext& fieldContext) {
    Start(fieldContext, fieldContext.saveData->configData.GetInputControlType());
}

void DictionarySelectMain::Start(const FieldContext& fieldContext, InputControlType control) {
    // Must be set before Open, because CreateWidgets reads it to choose between side panel button
    // and key control.
    _isTouch = control == InputControlType::Touchscreen;
    _bg = std::make_unique<LegacyUIFullScreenMenuBG>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_LOW), *fieldContext.uiCreator);
    // The tag must be the one that CreateWidgets passes to SelectButton.
    if (_isTouch)
        AddButton(static_cast<std::int32_t>(MenuType::DictionaryFish), SideMenuIcon::General,
                  fieldContext.messageResource->fishingDictionaryMessage.GetMessage(DictionaryNo::FISH_DICT_TITLE));
    Open(fieldContext);
}

void DictionarySelectMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    _overlay.emplace(context, _isTouch);
    // The callback reads _uiItemList through UpdateInputButtonHint, so it must not run before the
    // list below exists.
    _overlay->restoreHints = [this] { UpdateInputButtonHint(); };
    _uiItemList = std::make_unique<LegacyUIListWindow<UIFishData, LegacyUIFishButton>>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), *context.uiCreator,
        *context.messageResource);
    _uiItemList->GetWindow().SetTitle(
        context.messageResource->fishingDictionaryMessage.GetMessage(DictionaryNo::FISH_DICT_LIST_TITLE));
    _uiItemList->onButton = [this](const UIFishData& fish, std::int32_t) { OnPointerUpItemList(fish); };
    _uiPreview = std::make_unique<UIAvatarPreview>(context, UIAvatarPreview::LocateType::Fish);
    if (_isTouch)
        SelectButton(static_cast<std::int32_t>(MenuType::DictionaryFish));
    else
        SetKeys(*_uiItemList);
    // The reply is accepted only while the overlay is connecting, so a request without
    // StartConnection would leave the list empty.
    context.sendBuffer->SendFishList();
    _overlay->StartConnection();
}

// Loading the list

void DictionarySelectMain::OnRecvEvent(const EventPacketBase& event) {
    // The overlay is empty before CreateWidgets and after DestroyWidgets, and events that arrive
    // then are dropped.
    if (_overlay && _overlay->IsConnecting())
        Receive<&DictionarySelectMain::OnRecvFishListEvent>(event);
}

void DictionarySelectMain::OnRecvFishListEvent(const FishingListEvent& event) {
    const FieldContext& context = GetFieldContext();
    _overlay->EndConnection();
    std::vector<UIFishData> rows = LoadFishingDataList(event);
    // Needs the row count, so it comes before rows is moved away. With 3 recorded species out of
    // 50, the fraction is made from 3 and 50.
    _uiItemList->GetWindow().SetCount(TextUtil::CommonFraction(static_cast<std::int32_t>(event.fishingList.size()),
                                                               static_cast<std::int32_t>(rows.size())));
    _uiItemList->SetRows(std::move(rows));
    _uiItemList->ShowEmptyText(
        context.messageResource->fishingDictionaryMessage.GetMessage(DictionaryNo::FISH_DICT_LIST_EMPTY),
        *context.uiCreator);
    if (!_isTouch) {
        _uiItemList->SetListViewDefaultSelectCursorAndScroll();
        _uiItemList->SetListViewShowSelectCursor(true);
    }
    _uiItemList->StartOpenAnimation();
    // Comes after the rows and the cursor are set, since the hint depends on the row under the
    // cursor.
    UpdateInputButtonHint();
}

// Returns one row for each master record, in master order, whether or not the player has caught
// the species.
std::vector<UIFishData> DictionarySelectMain::LoadFishingDataList(const FishingListEvent& event) const {
    const FieldContext& context = GetFieldContext();
    const Message& texts = context.messageResource->fishingDictionaryMessage;
    std::vector<UIFishData> rows;
    for (const FishData& fish : context.masterDatas->masterFishData->records) {
        UIFishData& row = rows.emplace_back();
        row.bookNo = fish.bookNo;
        const auto caught = std::ranges::find(event.fishingList, fish.id, &FishingDiaryParam::MstFishID);
        // An uncaught species keeps its book number and a placeholder title; id and maxSize stay
        // 0.
        if (caught == event.fishingList.end()) {
            row.title = texts.GetMessage(DictionaryNo::FISH_DICT_TITLE_DEFAULT);
            continue;
        }
        const auto& [name, explanation] = TextUtil::GetFishNameAndExplanation(fish, *context.masterDatas);
        row.id = fish.id;
        row.title = name;
        row.desc = explanation;
        row.maxSize = caught->MaxSize;
        row.minSize = caught->MinSize;
        row.fishingCounter = caught->FishingCounter;
        row.rarity = fish.rareRank;
        row.avatarId = fish.avatarId;
        // The largest catch decides one crown and the smallest the other, both measured against
        // the size range of the species.
        row.sizeRankLarge = FishingUtil::CalcSpeciesSizeRankLarge(caught->MaxSize, fish.minSize, fish.maxSize);
        row.sizeRankSmall = FishingUtil::CalcSpeciesSizeRankSmall(caught->MinSize, fish.minSize, fish.maxSize);
    }
    return rows;
}

// Details of the selected fish

void DictionarySelectMain::OnPointerUpItemList(const UIFishData& fish) {
    // Done before the early return, so the hint is also refreshed when an uncaught fish is
    // pressed.
    UpdateInputButtonHint();
    if (fish.maxSize == 0)
        return;
    _uiPreview->UpdateCoordinateModel(fish.avatarId);
    _uiPreview->SetDescription(fish.desc);
    // Uncaught rows all share id 0, but they have returned above, so the search runs with a real
    // species id.
    _uiItemList->Select(_uiItemList->FindRow([&](const UIFishData& row) { return row.id == fish.id; }));
}

void DictionarySelectMain::UpdateMenu() {
    _bg->UpdateAnimation();
    _uiPreview->Update();
    _uiItemList->Update();
    if (_overlay->Update())
        UpdateKeys();
}

void DictionarySelectMain::UpdateClosing() {
    _bg->UpdateAnimation();
    _uiPreview->Update();
}

// Widgets

void DictionarySelectMain::LocateObjects() {
    _bg->LocateObjects();
    // The overlay is placed first because its result positions the list.
    _uiItemList->LocateObject(_overlay->LocateObjects());
    _uiPreview->Resize();
}

void DictionarySelectMain::SetWidgetsEnabled(bool enabled) { _uiItemList->SetEnableControl(enabled); }

void DictionarySelectMain::StartCloseAnimation() {
    _bg->StartCloseAnimation();
    _uiPreview->CloseStart();
    // The list opens only when the reply arrives, so the menu can be closed before it was ever
    // open.
    if (_uiItemList->IsOpen())
        _uiItemList->StartCloseAnimation();
    _overlay->Close();
}

void DictionarySelectMain::DestroyWidgets() {
    // Goes first, since its restoreHints callback uses the list.
    _overlay.reset();
    _uiItemList->Destroy();
    _uiPreview->Release();
}

void DictionarySelectMain::UpdateInputButtonHint() {
    // May be null, in which case the detail hint gets false, as for an uncaught fish.
    const UIFishData* const fish = _uiItemList->GetListViewSelectCursorData();
    _overlay->SetHints({{LegacyUIMenuInputButtonHintType::MenuConfirm, &FieldMessageResource::fishingDictionaryMessage,
                         DictionaryNo::FISH_DICT_DETAIL, fish && fish->maxSize != 0},
                        MenuButtonHints::Back});
}

} // namespace game
