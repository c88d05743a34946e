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

// A picture of the whole world with the places where the player has been. The player moves and zooms it, and taps a
// place twice. Depending on the type, the player's character then walks there by itself, or is there at once. With keys
// and pads, the player chooses a place from a list.
class WorldMapMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    enum class WorldMapType { Default = 0, Warp = 1 };

    static constexpr float ZoomDistanceMin = 0.5f, ZoomDistanceMax = 1;
    static constexpr float PanDistanceMax = 512; // how far the picture can be moved each way, in its own pixels
    static constexpr std::int32_t DefaultMapSize = 2048;

    WorldMapMenuMain();
    ~WorldMapMenuMain() override;

    // naviGoalMapId is the map to which the player is already being led; -1 for none.
    void Start(FieldMain& field, WorldMapType type, std::int32_t naviGoalMapId);
    void Start(FieldMain& field, WorldMapType type, std::int32_t naviGoalMapId, InputControlType control);
    const WarpData* GetResult() const { return _selectWarpData; } // null unless a journey was chosen
    bool GetResultMapNavigation() const { return _selectNavigationMapId != 0; }
    void OnRecvTraveledWorldMapListEvent(const TraveledWorldMapListEvent& event);

private:
    struct Route {
        std::size_t startNode, endNode; // indices in _places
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
    std::int32_t GetPlaceIndex(std::int32_t placeId) const;    // -1 for a place that isn't on the map
    std::int32_t GetPlaceIndexOfMap(std::int32_t mapId) const; // -1 for a map without a place

    void Zoom(float distance);
    void MoveTarget(engine::Vector2 delta, float sensitivity);
    void ManipulateMap(const LegacyUIManipulatorEvent& event, float translateSensitivity, float zoomSensitivity);
    void OnTouchTap(engine::Vector2 position);

    void SelectPlace(std::int32_t index); // a second call for the same place decides it
    void HighlightPlace(std::int32_t index);
    bool CanDecidePlace() const;
    void DecidePlace();
    void DecidePlaceForDefault();
    void DecidePlaceForWarp();
    // The journey that leads from the current map directly to this place; null for none.
    std::pair<const MapData*, const WarpData*> FindWarp(std::int32_t placeId) const;
    // The map of the selected place; null if the player can't walk there.
    const MapData* GetPlaceMapDataForDefault() const;
    void ShowConfirm(std::string_view title, std::string_view text);

    void InitInputControlTarget();
    void OpenPlaceList();
    bool IsPlaceListOpen() const;
    void UpdateInputButtonHint() override;

    FieldMain* _field = nullptr;
    WorldMapType _bootType = WorldMapType::Default;
    std::int32_t _naviGoalMapId = -1;
    std::optional<std::vector<std::int32_t>> _releasePlaceIDs; // none before the server has told them

    std::shared_ptr<UIWrapImage> _background, _loadingCloud, _worldMap;
    std::vector<Route> _routes;
    std::vector<std::shared_ptr<UIFieldWorldMapPlace>> _places;
    std::shared_ptr<UIWrapImage> _navigationIcon, _currentMapIcon;
    std::int32_t _navigationPlace = -1, _currentMapPlace = -1, _selectedPlace = -1; // indices in _places; -1 for none
    std::shared_ptr<UIMenuButton> _zoomButton;
    std::unique_ptr<LegacyUIMoneyWindow> _moneyWindow;
    LegacyUIGestureRecognizer _gesture;
    engine::Ref<LegacyUIView> _gestureView;

    float _zoom = ZoomDistanceMax;
    bool _isBig = true;        // the picture was last at its full size, so the button makes it small
    engine::Vector2 _worldPut; // how far the picture is moved

    const WarpData* _selectWarpData = nullptr;
    std::int32_t _selectNavigationMapId = 0;

    bool _isTouch = true;
    std::optional<MenuOverlay> _overlay;
    UISimpleButtonListMenu* _uiWorldMapPlaceList = nullptr; // null before its first use
};

} // namespace game
