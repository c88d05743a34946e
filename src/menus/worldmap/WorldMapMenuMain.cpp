/*
 * Shows the world map with the locations the player has visited and lets the player pick one as a
 * warp target or as a goal for navigation. Start requests the visited locations and loads the
 * textures; CreateWidgets needs both, which IsReady checks. Locations are then addressed by their
 * index in _places, with -1 for none, so that vector must keep its order while the menu is open.
 * Panning and zooming only change _worldPut and _zoom, from which LocateObjects derives the
 * positions. Picking the selected location again asks for confirmation, and the answer is kept in
 * _selectWarpData or _selectNavigationMapId.
 */
#include "menus/worldmap/WorldMapMenuMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/map/MasterMapPosData.h"
#include "data/master/map/MasterWorldMapData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "field/FieldMain.h"
#include "field/MapManager.h"
#include "menus/worldmap/UIFieldWorldMapPlace.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/QuestMessages.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/LegacyUIMoneyWindow.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace game {
namespace {

constexpr engine::Color kCloudColor = engine::Color32(233, 241, 233, 255);
constexpr engine::Color kRouteColor = engine::Color32(255, 157, 0, 255);
constexpr float kRouteWidth = 24;
constexpr std::int32_t kMarkerSize = 104;
constexpr std::int32_t kNavigationMarker = 416, kCurrentMarker = 104; // offsets of the markers in their texture
constexpr std::int32_t kBigButton = 704, kSmallButton = 640;          // offsets of the buttons in their texture
constexpr float kTouchTranslate = 0.5f, kTouchZoom = 0.001f, kMouseTranslate = 1, kMouseZoom = 1;
constexpr float kLoadingCloudTime = 1; // seconds

// Returns the neighbouring locations. The table's list ends with the first 0.
auto GetNeighbours(const WorldMapData& place) {
    // The range refers to the list inside the location's own data and copies nothing. A list
    // without a 0 is used up to its end.
    const std::vector<std::int32_t>& ids = place.nextMapIds;
    return std::ranges::subrange(ids.begin(), std::ranges::find(ids, 0));
}

// Without a texture, the result is a plain area for the caller to colour, as the clouds are.
std::shared_ptr<UIWrapImage> AddImage(UICanvas& canvas, const std::shared_ptr<engine::Asset>& texture) {
    auto image = std::make_shared<UIWrapImage>(canvas, UICanvas::IMAGE);
    if (texture)
        image->setImage(texture);
    return UIGlobal::uiManager->instantiateAndAdd(std::move(image));
}

UICanvas& GetMapCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }
// Holds what must stay above the map: the names, the zoom button, the loading cloud and the
// overlay.
UICanvas& GetUpperCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE); }

} // namespace

WorldMapMenuMain::WorldMapMenuMain() = default;
WorldMapMenuMain::~WorldMapMenuMain() {
    if (_background) // the background is created before the widgets, so DestroyWidgets may never be called
        _background->setDestroyImmediately();
}

void WorldMapMenuMain::Start(FieldMain& field, WorldMapType type, std::int32_t naviGoalMapId) {
    Start(field, type, naviGoalMapId, field.fieldContext.saveData->configData.GetInputControlType());
}
void WorldMapMenuMain::Start(FieldMain& field, WorldMapType type, std::int32_t naviGoalMapId,
                             InputControlType control) {
    // Touch input decides about the first view: CreateWidgets starts close to the current location
    // for touch, and with the whole map otherwise.
    _isTouch = control == InputControlType::Touchscreen;
    _field = &field;
    _bootType = type;
    _naviGoalMapId = naviGoalMapId;
    UIResource::worldMapInit();
    // The reply arrives in OnRecvTraveledWorldMapListEvent, which also hides the connecting icon
    // shown below.
    field.fieldContext.sendBuffer->SendTraveledWorldMapListReq();
    field.fieldContext.connectingIcon->Show();
    Open(field.fieldContext);
    // Covers the screen while the list and the textures are still loading, so it must not use a
    // texture of the map.
    _background = AddImage(GetMapCanvas(), nullptr);
    _background->setColor(kCloudColor);
    _background->setFullScreen();
}

void WorldMapMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&WorldMapMenuMain::OnRecvTraveledWorldMapListEvent>(event);
}
void WorldMapMenuMain::OnRecvTraveledWorldMapListEvent(const TraveledWorldMapListEvent& event) {
    GetFieldContext().connectingIcon->Hide();
    // From here on, the optional has a value, even if the list is empty. IsReady tests for the
    // value and not for entries, so a player without visited locations doesn't wait forever.
    _releasePlaceIDs = event.TraveledMapIds;
}

bool WorldMapMenuMain::IsReady() { return _releasePlaceIDs && UIResource::worldMapCheckLoadingFinished(); }

void WorldMapMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    _worldMap = AddImage(GetMapCanvas(), UIResource::getResource(UIResource::WORLD_MAP1));
    _worldMap->setSize(DefaultMapSize, DefaultMapSize);
    // The money window exists only for warps; the other methods therefore test the pointer.
    if (_bootType == WorldMapType::Warp) {
        _moneyWindow = std::make_unique<LegacyUIMoneyWindow>(
            UICanvasManager::getCanvas(UICanvasList::UICANVAS_MONEY_WINDOW), MoneyWindowType::Status,
            *context.uiCreator, context.userData->inventory);
        _moneyWindow->StartOpenAnimation();
    }
    // Has to come before the lookups of places below, which search _places, and before the
    // markers, so that these are drawn above the icons.
    CreatePlaces();
    _zoomButton = std::make_shared<UIMenuButton>(GetUpperCanvas());
    _zoomButton->setButtonType(UIMenuButton::BUTTON_TYPE::IMAGE_ONLY);
    UIGlobal::uiManager->instantiateAndAdd(_zoomButton);
    _zoomButton->getBackImage().setImage(UIResource::getResource(UIPreset::GetCommonTexture()));
    _zoomButton->setPushedSEId(SoundConstant::SE_UI_SCREEN_OK);
    _zoomButton->setSize(64, 56);
    CreateGestures();

    // Stays -1 if there is no goal or if its location hasn't been visited; then there is no marker
    // either.
    _navigationPlace = GetPlaceIndexOfMap(_naviGoalMapId);
    if (_navigationPlace >= 0)
        _navigationIcon = CreateMarker(kNavigationMarker);
    const MapData* map = context.mapManager->mapData;
    // The player can be on a map that belongs to no shown location, in which case nothing is
    // centred or selected at the start.
    _currentMapPlace = map ? GetPlaceIndex(map->placeId) : -1;
    if (_currentMapPlace >= 0) {
        _currentMapIcon = CreateMarker(kCurrentMarker);
        CentreOnCurrentPlace();
    }

    // Starts opaque and is suspended at once, so that it fades out over kLoadingCloudTime and
    // reveals the finished map.
    _loadingCloud = AddImage(GetUpperCanvas(), nullptr);
    _loadingCloud->setColor(kCloudColor);
    _loadingCloud->setFullScreen();
    _loadingCloud->setOpenCloseAnimation(UIBase::NONE, UIBase::FADE);
    _loadingCloud->setOpenCloseAnimationtime(kLoadingCloudTime);
    _loadingCloud->setSuspend();
    // Must exist before the first call of Zoom, because that ends in LocateObjects, which uses the
    // overlay without a test.
    _overlay.emplace(GetFieldContext(), _isTouch, UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE);
    _overlay->restoreHints = [this] { UpdateInputButtonHint(); };
    InitInputControlTarget();
    if (!_isTouch)
        _worldPut = {}; // centre the image, so that the whole world is visible
    // Also gives the widgets their first positions and the zoom button its image, since both
    // limits of the zoom set it.
    Zoom(_isTouch ? ZoomDistanceMax : ZoomDistanceMin);
    if (_currentMapPlace >= 0)
        SelectPlace(_currentMapPlace);
    // SelectPlace updates the hints as well, but it isn't called without a current location.
    UpdateInputButtonHint();
}

void WorldMapMenuMain::CreatePlaces() {
    const FieldContext& context = GetFieldContext();
    const Message& names = context.messageResource->placeNameMessage;
    // Keeps the order of the master table, and locations that haven't been visited get no entry.
    // An index in _places is therefore not the location's ID.
    for (const WorldMapData& place : context.masterDatas->masterWorldMapData->records)
        if (std::ranges::count(*_releasePlaceIDs, place.id) != 0)
            _places.push_back(std::make_shared<UIFieldWorldMapPlace>(GetMapCanvas(), GetUpperCanvas(), place,
                                                                     names.GetMessage(place.nameId)));
    CreateRoutes(); // created first, so that the locations are drawn above them
    for (const auto& place : _places)
        UIGlobal::uiManager->instantiateAndAdd(place);
}

// Creates a line between each pair of neighbours, even if only one of them lists the other.
void WorldMapMenuMain::CreateRoutes() {
    // If location 0 lists 1 and 1 lists 0, the first pass stores the route from 0 to 1, and the
    // second finds it with its ends swapped and skips it. Neighbours that haven't been visited
    // have no index, so no line leads to them.
    for (std::size_t start = 0; start < _places.size(); ++start)
        for (const std::int32_t id : GetNeighbours(_places[start]->GetData())) {
            const std::int32_t found = GetPlaceIndex(id);
            // For a missing neighbour, this converts -1 to a huge number. The test of found comes
            // first in the condition below, so that number is never used as an index.
            const auto end = static_cast<std::size_t>(found);
            if (found < 0 || std::ranges::any_of(_routes, [&](const Route& route) {
                    return (route.startNode == start && route.endNode == end) ||
                           (route.startNode == end && route.endNode == start);
                }))
                continue;
            const auto bar = std::make_shared<UIWrapImage>(GetMapCanvas(), UICanvas::NINE_PATCH);
            bar->setOpenCloseAnimation(UIBase::ZOOM);
            UIGlobal::uiManager->instantiateAndAdd(bar);
            // The bar uses a small piece of the icon texture. Its borders keep their width when
            // LocateObjects stretches it to the length of the route.
            bar->setImage(UIResource::getResource(UIResource::WORLDMAP_ICON));
            bar->setUVPixel(72, 0, 24, 24);
            bar->setNinePatchBorder(8, 0, 8, 0);
            bar->setColor(kRouteColor);
            _routes.push_back({start, end, bar});
        }
}

std::shared_ptr<UIWrapImage> WorldMapMenuMain::CreateMarker(std::int32_t uvX) {
    const auto marker = AddImage(GetMapCanvas(), UIResource::getResource(UIResource::WORLDMAP_ICON));
    marker->setUVPixel(uvX, 0, kMarkerSize, kMarkerSize);
    marker->setSize(kMarkerSize, kMarkerSize);
    return marker;
}

void WorldMapMenuMain::CreateGestures() {
    // The callbacks capture this and move widgets, so the view must be destroyed together with
    // them, which DestroyWidgets does.
    _gesture.tap = [this](auto&, const LegacyUITapEvent& event) { OnTouchTap(event.position); };
    _gesture.drag = [this](auto&, const LegacyUIDragEvent& event) { MoveTarget(event.delta, kTouchTranslate); };
    _gesture.manipulatorUpdate = [this](auto&, const LegacyUIManipulatorEvent& event) {
        ManipulateMap(event, kTouchTranslate, kTouchZoom);
    };
    _gesture.mouseManipulatorUpdate = [this](auto&, const LegacyUIManipulatorEvent& event) {
        ManipulateMap(event, kMouseTranslate, kMouseZoom);
    };
    _gestureView = &GetFieldContext().uiCreator->CreateGestureView(GetMapCanvas().getTransform(), _gesture);
    _gestureView->SetUserInteractionEnabled(true);
}

void WorldMapMenuMain::CentreOnCurrentPlace() {
    // The caller has to make sure that there is a current location, since -1 would become an
    // invalid index here.
    const engine::Vector2 uv = _places[static_cast<std::size_t>(_currentMapPlace)]->GetData().uv;
    const auto put = [](float position, std::int32_t iconSize) {
        // _worldPut is the offset of the image's centre from the screen's centre, before zooming.
        // An icon whose centre lies 100 to the right of the image's centre gives -100, which moves
        // the image to the left. Because of the clamp, locations near the edge may end up off
        // centre.
        return std::clamp<float>(DefaultMapSize / 2 - position - static_cast<float>(iconSize / 2), -PanDistanceMax,
                                 PanDistanceMax);
    };
    _worldPut = {put(uv.x, UIFieldWorldMapPlace::ICON_WIDTH), put(uv.y, UIFieldWorldMapPlace::ICON_HEIGHT)};
}

std::int32_t WorldMapMenuMain::GetPlaceIndex(std::int32_t placeId) const {
    const auto found = std::ranges::find(_places, placeId, [](const auto& place) { return place->GetData().id; });
    // An ID of 0 means no location and gives -1, as does a location that hasn't been visited.
    return placeId != 0 && found != _places.end() ? static_cast<std::int32_t>(found - _places.begin()) : -1;
}

std::int32_t WorldMapMenuMain::GetPlaceIndexOfMap(std::int32_t mapId) const {
    // -1 stands for no map. Other IDs are converted to their display ID first, because the
    // location is taken from the row of that map.
    const MapData* map =
        mapId != -1 ? GetFieldContext().masterDatas->masterMapData->GetById(FieldData::GetDisplayId(mapId)) : nullptr;
    return map ? GetPlaceIndex(map->placeId) : -1;
}

// The order matters: the locations need the position of the image, the routes need the positions
// of the locations, and so do the markers. Zoom must have set the image's size before, as its left
// and top edges depend on it.
void WorldMapMenuMain::LocateObjects() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    const std::int32_t centerX = screen.getCenterX(), centerY = screen.getCenterY();
    _background->setFullScreen();
    _loadingCloud->setFullScreen();
    _zoomButton->setPosition(screen.getRightX() - _zoomButton->getWidth() / 2,
                             screen.getTopY() + _zoomButton->getHeight() / 2 + 134);
    _worldMap->setPosition(centerX + static_cast<std::int32_t>(_zoom * _worldPut.x),
                           centerY + static_cast<std::int32_t>(_zoom * _worldPut.y));
    for (const auto& place : _places)
        place->locateByBitmap(_worldMap->getLeftX(), _worldMap->getTopY(), _zoom);
    for (const Route& route : _routes) {
        const UIBase &start = *_places[route.startNode], &end = *_places[route.endNode];
        const auto width = static_cast<float>(end.getX() - start.getX());
        const auto height = static_cast<float>(end.getY() - start.getY());
        // atan2 gives radians, and the rotation takes degrees with the opposite sign. For an end
        // 100 to the right of the start and 100 below it, the angle is -45 and the bar is 141
        // long. Its middle lies halfway between both ends.
        route.bar->setRotation(0, 0, -std::atan2(height, width) * 180 / std::numbers::pi_v<float>);
        route.bar->setSize(static_cast<std::int32_t>(std::hypot(width, height)),
                           static_cast<std::int32_t>(_zoom * kRouteWidth));
        route.bar->setPosition((start.getX() + end.getX()) / 2, (start.getY() + end.getY()) / 2);
    }
    const auto locateMarker = [&](const std::shared_ptr<UIWrapImage>& marker, std::int32_t index) {
        // Markers are missing if their index is -1, so this return also prevents an invalid access
        // to _places.
        if (!marker)
            return;
        const UIBase& place = *_places[static_cast<std::size_t>(index)];
        // Follows the zoom only; the enlargement of a selected icon doesn't apply to markers.
        marker->setScale(_zoom, _zoom, false);
        marker->setPosition(place.getX(), place.getY());
    };
    locateMarker(_navigationIcon, _navigationPlace);
    locateMarker(_currentMapIcon, _currentMapPlace);
    if (_moneyWindow)
        _moneyWindow->LocateObject();
    _overlay->LocateObjects();
}

void WorldMapMenuMain::Zoom(float distance) {
    _zoom = std::clamp(distance, ZoomDistanceMin, ZoomDistanceMax);
    const auto size = static_cast<std::int32_t>(_zoom * DefaultMapSize);
    _worldMap->setSize(size, size);
    // Between the limits, the button keeps its last state. After zooming out a little from the
    // maximum, _isBig is still true and the next push goes to the minimum; coming from the
    // minimum, it goes to the maximum.
    if (_zoom <= ZoomDistanceMin || _zoom >= ZoomDistanceMax) {
        _isBig = _zoom >= ZoomDistanceMax;
        _zoomButton->getBackImage().setUVPixel(_isBig ? kBigButton : kSmallButton, 288, 64, 56);
    }
    LocateObjects();
}

void WorldMapMenuMain::MoveTarget(engine::Vector2 delta, float sensitivity) {
    // The clamps below keep the image's centre within PanDistanceMax, however far the player
    // drags. For touch at zoom 1, a delta of 40 changes the offset by 20.
    const float factor = sensitivity * _zoom;
    _worldPut.x = std::clamp(_worldPut.x + delta.x * factor, -PanDistanceMax, PanDistanceMax);
    // Subtracted, unlike x: a positive delta.y moves the image up, while a larger _worldPut.y
    // moves it down.
    _worldPut.y = std::clamp(_worldPut.y - delta.y * factor, -PanDistanceMax, PanDistanceMax);
    LocateObjects();
}

void WorldMapMenuMain::ManipulateMap(const LegacyUIManipulatorEvent& event, float translateSensitivity,
                                     float zoomSensitivity) {
    MoveTarget(event.delta.translation, translateSensitivity);
    // The change is relative to the current zoom, so that a gesture feels the same at each level.
    // For touch, a distance of 100 adds 100 * 0.001 = 10 %. Without a change of distance,
    // MoveTarget has already placed everything.
    if (event.delta.distance != 0)
        Zoom(_zoom + event.delta.distance * zoomSensitivity * _zoom);
}

void WorldMapMenuMain::OnTouchTap(engine::Vector2 position) {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    // Events use actual screen pixels, whereas Contains expects virtual coordinates.
    const std::int32_t x = coords.convertFromActualScreenX(position.x);
    const std::int32_t y = coords.convertFromActualScreenY(position.y);
    // If icons overlap, the first in the order of _places wins.
    const auto found = std::ranges::find_if(_places, [&](const auto& place) { return place->Contains(x, y); });
    if (found == _places.end())
        return;
    const auto index = static_cast<std::int32_t>(found - _places.begin());
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // A tap on the selected location decides it in SelectPlace, so the open list has to make way
    // for the confirmation. A tap on another one leaves the list open and moves its cursor.
    if (index == _selectedPlace && IsPlaceListOpen())
        _uiWorldMapPlaceList->StartCloseAnimation();
    SelectPlace(index);
}

void WorldMapMenuMain::UpdateMenu() {
    // The overlay is updated in each call, even during animations, because it is the first
    // operand. Zoom button and keys are ignored while it returns false.
    if (!_overlay->Update() || IsAnimation())
        return;
    if (_zoomButton->getPushedFlag())
        Zoom(_isBig ? ZoomDistanceMin : ZoomDistanceMax);
    else
        UpdateKeys();
}

void WorldMapMenuMain::SelectPlace(std::int32_t index) {
    // Selecting a location twice means deciding it. Code that only wants to change the highlight
    // must call HighlightPlace, which never decides.
    if (index == _selectedPlace)
        return DecidePlace();
    HighlightPlace(index);
    if (IsPlaceListOpen())
        _uiWorldMapPlaceList->SetListViewDefaultSelectCursorAndScrollByType(index);
}

void WorldMapMenuMain::HighlightPlace(std::int32_t index) {
    _selectedPlace = index;
    // Goes through all locations, so the previous one loses its highlight without being
    // remembered. Passing -1 deselects all of them.
    for (std::size_t i = 0; i < _places.size(); ++i)
        _places[i]->setSelected(static_cast<std::int32_t>(i) == index);
    UpdateInputButtonHint();
}

bool WorldMapMenuMain::CanDecidePlace() const {
    // Must come first, because the index is converted to an unsigned one below.
    if (_selectedPlace < 0)
        return false;
    // Uses the same lookups as the two methods behind DecidePlace, so both agree on whether a
    // confirmation would appear.
    return _bootType == WorldMapType::Warp
               ? FindWarp(_places[static_cast<std::size_t>(_selectedPlace)]->GetData().id).first != nullptr
               : GetPlaceMapDataForDefault() != nullptr;
}

void WorldMapMenuMain::DecidePlace() {
    if (_bootType == WorldMapType::Warp)
        DecidePlaceForWarp();
    else
        DecidePlaceForDefault();
}

void WorldMapMenuMain::DecidePlaceForDefault() {
    const MapData* map = GetPlaceMapDataForDefault();
    if (!map)
        return;
    const FieldMessageResource& messages = *GetFieldContext().messageResource;
    // Stored before the prompt opens, since its callbacks only read the member. If the player
    // declines, it is reset to 0.
    _selectNavigationMapId = map->id;
    ShowConfirm(
        messages.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_WARP_MAP_NAVIGATION_CONFIRM_TITLE),
        TextUtil::Replace(messages.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_WARP_MAP_NAVIGATION_CONFIRM_CONTENT),
                          TextUtil::GetPlaceName(*map, messages.placeNameMessage)));
}

void WorldMapMenuMain::DecidePlaceForWarp() {
    // Both pointers are null if no warp leads to the location; then nothing happens, and the
    // selection stays.
    const auto [map, warp] = FindWarp(_places[static_cast<std::size_t>(_selectedPlace)]->GetData().id);
    if (!map)
        return;
    const FieldMessageResource& messages = *GetFieldContext().messageResource;
    _selectWarpData = warp;
    ShowConfirm("", TextUtil::Replace(messages.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_WARP_CONFIRM_PAY),
                                      TextUtil::GetPlaceName(*map, messages.placeNameMessage), "0"));
}

std::pair<const MapData*, const WarpData*> WorldMapMenuMain::FindWarp(std::int32_t placeId) const {
    const MasterDatas& masterDatas = *GetFieldContext().masterDatas;
    const std::int32_t mapId = GetFieldContext().saveData->fieldData.mapId;
    // Warps are listed by the map they start from. If the map has none under its own ID, those of
    // its display ID are used.
    std::span<const WarpData> warps = masterDatas.masterWarpData->GetListByWarpId(mapId);
    if (warps.empty())
        warps = masterDatas.masterWarpData->GetListByWarpId(FieldData::GetDisplayId(mapId));
    for (const WarpData& warp : warps) {
        const MapPosData* goal = masterDatas.masterMapPosData->GetById(warp.warpMapPosId);
        const MapData* map =
            goal ? masterDatas.masterMapData->GetById(FieldData::GetDisplayId(goal->warpMapId)) : nullptr;
        // Several warps may lead to maps of the same location; the first one in the list counts.
        // Warps whose goal or map has no row are skipped.
        if (map && map->placeId == placeId)
            return {map, &warp};
    }
    return {};
}

const MapData* WorldMapMenuMain::GetPlaceMapDataForDefault() const {
    // There is nothing to navigate to if the player is already there or if the location is the
    // goal already.
    if (_selectedPlace == _currentMapPlace || _selectedPlace == _navigationPlace)
        return nullptr;
    const WorldMapData& place = _places[static_cast<std::size_t>(_selectedPlace)]->GetData();
    // Locations without a base map use the map that a warp from the player's current map leads to,
    // so the result can depend on where the player is.
    const MapData* map = place.baseMapId != 0 ? GetFieldContext().masterDatas->masterMapData->GetById(place.baseMapId)
                                              : FindWarp(place.id).first;
    // The null test has to come before the access to the ID.
    return map && _field->IsAutoRunEnabled(map->id) ? map : nullptr;
}

void WorldMapMenuMain::ShowConfirm(std::string_view title, std::string_view text) {
    _overlay->ShowPopupYesNo(
        title, text,
        [this] {
            // For warps this ID is still 0, so accepting only closes the menu and leaves
            // _selectWarpData set. The warp itself isn't started here.
            if (_selectNavigationMapId != 0)
                _field->navigateInfo.StartNavigateByMapId(_selectNavigationMapId);
            Close();
        },
        [this] {
            // Declining clears both choices, so that closing the menu later doesn't leave one
            // behind.
            _selectWarpData = nullptr;
            _selectNavigationMapId = 0;
        });
}

void WorldMapMenuMain::SetWidgetsEnabled(bool enabled) {
    // The view is created in CreateWidgets, so it can still be missing.
    if (_gestureView)
        _gestureView->SetUserInteractionEnabled(enabled);
}

void WorldMapMenuMain::StartCloseAnimation() {
    // Gestures stop first, so that the map can't be moved or a location picked during the
    // animation.
    SetWidgetsEnabled(false);
    if (_moneyWindow)
        _moneyWindow->StartCloseAnimation();
    _overlay->Close();
}

// Requires CreateWidgets to have run, as the gesture view is used without a test. _background
// isn't included; the destructor removes it.
void WorldMapMenuMain::DestroyWidgets() {
    for (const Route& route : _routes)
        route.bar->setDestroyImmediately();
    for (const auto& place : _places)
        place->setDestroyImmediately();
    // The markers can be null, depending on the current location and the goal.
    for (UIBase* element : std::initializer_list<UIBase*>{_loadingCloud.get(), _worldMap.get(), _navigationIcon.get(),
                                                          _currentMapIcon.get(), _zoomButton.get()})
        if (element)
            element->setDestroyImmediately();
    _gestureView->GetObject().Destroy();
    if (_moneyWindow)
        _moneyWindow->Destroy();
    _overlay.reset();
}

} // namespace game
