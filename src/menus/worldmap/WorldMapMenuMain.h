#pragma once

#include "engine/math/Vector.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"
#include "ui/widgets/gesture/LegacyUIGestureRecognizer.h"
#include "ui/widgets/gesture/LegacyUIGestureView.h"

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class FieldMain;
class LegacyUIMoneyWindow;
class UIFieldWorldMapPlace;
class UIMenuButton;
class UISimpleButtonListMenu;
class UIWrapImage;
enum class InputControlType;
struct MapData;
struct TraveledWorldMapListEvent;
struct WarpData;

// An image of the whole world with the locations that the player has visited. The player pans and zooms it, and taps a
// location twice to select it. Depending on the type, the player's character then walks there automatically, or warps
// there. With keyboard and gamepad, the player selects a location from a list.
class WorldMapMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    enum class WorldMapType { Default = 0, Warp = 1 };

    static constexpr float ZoomDistanceMin = 0.5f, ZoomDistanceMax = 1;
    static constexpr float PanDistanceMax = 512; // maximum offset of the image in each direction, in its own pixels
    static constexpr std::int32_t DefaultMapSize = 2048;

    WorldMapMenuMain();
    ~WorldMapMenuMain() override;

    // `naviGoalMapId`: the map of the active navigation; -1 for none.
    void Start(FieldMain& field, WorldMapType type, std::int32_t naviGoalMapId);
    void Start(FieldMain& field, WorldMapType type, std::int32_t naviGoalMapId, InputControlType control);
    const WarpData* GetResult() const { return _selectWarpData; } // null unless a warp was selected
    bool GetResultMapNavigation() const { return _selectNavigationMapId != 0; }
    void OnRecvTraveledWorldMapListEvent(const TraveledWorldMapListEvent& event);

private:
    struct Route {
        std::size_t startNode, endNode; // indexes in _places
        std::shared_ptr<UIWrapImage> bar;
    };

    void OnRecvEvent(const EventPacketBase& event) override;
    bool IsReady() override;
    bool TakesEvent(EventCode code) const override {
        return code == EventCode::TraveledWorldMapList || SidePanelMenu::TakesEvent(code);
    }
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool GoBackByStep() override;

    void CreatePlaces();
    void CreateRoutes();
    std::shared_ptr<UIWrapImage> CreateMarker(std::int32_t uvX);
    void CreateGestures();
    void CentreOnCurrentPlace();
    std::int32_t GetPlaceIndex(std::int32_t placeId) const;    // -1 if the map doesn't show this location
    std::int32_t GetPlaceIndexOfMap(std::int32_t mapId) const; // -1 for a map without a location

    void Zoom(float distance);
    void MoveTarget(engine::Vector2 delta, float sensitivity);
    void ManipulateMap(const LegacyUIManipulatorEvent& event, float translateSensitivity, float zoomSensitivity);
    void OnTouchTap(engine::Vector2 position);

    void SelectPlace(std::int32_t index); // a second call for the same location confirms it
    void HighlightPlace(std::int32_t index);
    bool CanDecidePlace() const;
    void DecidePlace();
    void DecidePlaceForDefault();
    void DecidePlaceForWarp();
    // Returns the warp that leads from the current map directly to this location, or null if there is none.
    std::pair<const MapData*, const WarpData*> FindWarp(std::int32_t placeId) const;
    // Returns the map of the selected location; null if the player can't walk there.
    const MapData* GetPlaceMapDataForDefault() const;
    void ShowConfirm(std::string_view title, std::string_view text);

    void InitInputControlTarget();
    void OpenPlaceList();
    bool IsPlaceListOpen() const;
    void UpdateInputButtonHint() override;

    FieldMain* _field = nullptr;
    WorldMapType _bootType = WorldMapType::Default;
    std::int32_t _naviGoalMapId = -1;
    std::optional<std::vector<std::int32_t>> _releasePlaceIDs; // empty until the server has sent them

    std::shared_ptr<UIWrapImage> _background, _loadingCloud, _worldMap;
    std::vector<Route> _routes;
    std::vector<std::shared_ptr<UIFieldWorldMapPlace>> _places;
    std::shared_ptr<UIWrapImage> _navigationIcon, _currentMapIcon;
    std::int32_t _navigationPlace = -1, _currentMapPlace = -1, _selectedPlace = -1; // indexes in _places; -1 for none
    std::shared_ptr<UIMenuButton> _zoomButton;
    std::unique_ptr<LegacyUIMoneyWindow> _moneyWindow;
    LegacyUIGestureRecognizer _gesture;
    engine::Ref<LegacyUIView> _gestureView;

    float _zoom = ZoomDistanceMax;
    bool _isBig = true;        // whether the image was last fully enlarged; the zoom button then shrinks it
    engine::Vector2 _worldPut; // offset of the map image from the screen centre, in pixels at zoom 1

    const WarpData* _selectWarpData = nullptr;
    std::int32_t _selectNavigationMapId = 0;

    bool _isTouch = true;
    std::optional<MenuOverlay> _overlay;
    UISimpleButtonListMenu* _uiWorldMapPlaceList = nullptr; // null until first used
};

} // namespace game
