#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/map/MasterWorldMapData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/worldmap/UIFieldWorldMapPlace.h"
#include "menus/worldmap/WorldMapMenuMain.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

// The world map with keys and pads, which choose from a list of the places.
namespace game {

void WorldMapMenuMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    _inputNavigation.emplace(*GetFieldContext().saveData);
    _inputNavigation->SetEnabled(true);
    _inputNavigation->SetMoveCallback([this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        if (!IsPlaceListOpen())
            return;
        _uiWorldMapPlaceList->InputNavigationMove(event);
        HighlightPlace(_uiWorldMapPlaceList->GetListViewSelectCursorData()->itemType);
    });
    _inputNavigation->SetSubmitCallback([this] {
        if (IsPlaceListOpen())
            return _uiWorldMapPlaceList->InputNavigationSubmit();
        if (_selectedPlace < 0)
            return;
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        DecidePlace();
    });
    _inputNavigation->SetContext2Callback([this] {
        if (!IsPlaceListOpen() && !_places.empty())
            OpenPlaceList();
    });
}

bool WorldMapMenuMain::IsPlaceListOpen() const { return _uiWorldMapPlaceList && _uiWorldMapPlaceList->IsOpen(); }

void WorldMapMenuMain::OpenPlaceList() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (!_uiWorldMapPlaceList) {
        _uiWorldMapPlaceList = AddButtonList(std::make_unique<UISimpleButtonListMenu>(
            UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE).getTransform(),
            *GetFieldContext().uiCreator));
        for (std::size_t i = 0; i < _places.size(); ++i)
            _uiWorldMapPlaceList->AddData(
                static_cast<std::int32_t>(i),
                GetFieldContext().messageResource->placeNameMessage.GetMessage(_places[i]->GetData().nameId));
        _uiWorldMapPlaceList->CreateList();
        _uiWorldMapPlaceList->SetListViewShowSelectCursor(true);
        _uiWorldMapPlaceList->pointerUpCallBack = [this](const UISystemMenuItemData& place) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            _uiWorldMapPlaceList->StartCloseAnimation();
            HighlightPlace(place.itemType);
            DecidePlace();
        };
    }
    _uiWorldMapPlaceList->StartOpenAnimation(_selectedPlace);
    ShowHints();
}

bool WorldMapMenuMain::GoBackByStep() {
    if (!IsPlaceListOpen())
        return false;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    _uiWorldMapPlaceList->StartCloseAnimation();
    ShowHints();
    return true;
}

void WorldMapMenuMain::ShowHints() {
    using Hint = LegacyUIMenuInputButtonHintType;
    constexpr auto common = &FieldMessageResource::commonMessage;
    if (_isTouch)
        return;
    if (IsPlaceListOpen())
        _overlay->SetHints(MenuButtonHints::GetForAnswers(true));
    else
        _overlay->SetHints({{Hint::MenuConfirm, common, CommonMsgNo::COMMON_MSG_MENU_CONFIRM},
                            {Hint::MenuBack, common, CommonMsgNo::COMMON_MSG_MENU_BACK},
                            {Hint::MenuContext2, common, CommonMsgNo::COMMON_MSG_MENU_SUB_MENU}});
    _overlay->GetHintList()->SetHintEnableColor(Hint::MenuConfirm, CanDecidePlace());
}

} // namespace game
