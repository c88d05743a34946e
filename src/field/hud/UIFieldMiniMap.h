#pragma once

#include "field/NavigateInfo.h"
#include "ui/panel/UIBase.h"

#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

namespace game {

class Character;
class IResource;
class UIFieldMiniMapNameFrame;
class UIGauge;
class UIWrapImage;
class UIWrapText;
struct FieldContext;
struct MapData;
enum class MiniMapIconType;

// The mini map at the upper right of the screen, small or big. It shows the player, points of interest, and
// destinations; the big one also shows other characters and the player's last steps. Its x axis points to the left,
// like that of the map images.
class UIFieldMiniMap : public UIBase, public AnnounceIcons {
public:
    // The context must already have its map's objects, triggers, action points and characters.
    UIFieldMiniMap(UICanvas& canvas, const FieldContext& fieldContext);

    void loadMinimap(const MapData& map);
    void setMapSize(bool big);
    bool IsShowingBigMap() const { return showingBigMapFlag; }
    void setPlayerPosVisible(bool visible);                    // shows or hides the player's coordinates
    void calledWhenCharacterMoving();                          // the big map fades while the player moves
    void setPartyMemberIconColorEnabled(std::int32_t partyId); // other parties are shown as opponents; 0 disables this
    bool CheckInDungeon() const;
    UIFieldMiniMapNameFrame& GetNameFrame() const { return *uiNameFrame; }

    void SetAnnounceIconSize(std::int32_t count) override;
    void SetAnnounceIconByCharacterId(std::int32_t index, std::int32_t characterId, QuestOutsideOption type) override;
    void SetAnnounceIconToPosition(std::int32_t index, float x, float z, QuestOutsideOption type) override;

    void CalledChangedScreenSize() override;

    std::function<void(bool isBigMap)> onSizeChangeButtonPushed;

protected:
    void createObjects() override;
    void destroyObjects() override;
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;
    void afterCalledSetSuspendOrSetDestroy(bool suspend) override;

private:
    static constexpr std::size_t kCharacterIcons = 90, kFacilityIcons = 15;

    struct UIFieldAnnounceIcon {
        std::shared_ptr<UIWrapImage> icon;
        QuestOutsideOption type{};
        std::int32_t characterID = -1; // -1 for an icon at a fixed position
        engine::Vector3 position;
        bool trigger = false; // whether `position` was set
    };
    struct Footstep {
        std::shared_ptr<UIWrapImage> image;
        engine::Vector2 place; // on the map, from -0.5 to 0.5
        float shownTime = 0;
    };

    std::shared_ptr<UIWrapImage> addIcon(std::int32_t size);
    std::shared_ptr<UIWrapText> addLabel(std::int32_t messageId, POSX anchor);
    void setShowingStateEachObjects();
    std::int32_t getTopOffset() const;
    void locateObjects();
    void updateSize();
    void updatePlayerPos(const Character& leader);
    void updateMinimapIcon(const Character& leader);
    void updateFacilities(const Character& leader);
    void showFacility(std::size_t& used, MiniMapIconType type, engine::Vector3 position);
    void updateCharacters(const Character& leader);
    void updateAnnounceIcons();
    void updateFootsteps(engine::Vector2 place);
    void hideFootsteps();
    engine::Vector2 getPlace(engine::Vector3 position) const; // on the map, from -0.5 to 0.5
    void put(UIWrapImage& image, engine::Vector2 place) const;

    const FieldContext& _context;
    const MapData* mapData = nullptr;
    std::shared_ptr<IResource> minimapResource;
    bool minimapLoadingFlag = false;
    bool miniMapDataExistFlag = true;
    std::int32_t minimapTexSizeX = 0, minimapTexSizeY = 0;

    std::shared_ptr<UIWrapImage> minimap, cameraArrow, charaArrow;
    std::array<std::shared_ptr<UIWrapImage>, kCharacterIcons> characterIcons;
    std::array<std::shared_ptr<UIWrapImage>, kFacilityIcons> minimapIcons;
    std::vector<UIFieldAnnounceIcon> navigationIcons;
    std::array<Footstep, 6> uiFootSteps;
    float footStepLastCheckTime = 0;
    std::shared_ptr<UIFieldMiniMapNameFrame> uiNameFrame;
    std::shared_ptr<UIWrapText> playerPosText;
    engine::Vector3 prevPlayerPos;
    bool playerPosVisible = false;
    bool showDungeonDistance = false;
    std::shared_ptr<UIGauge> uiGaugeDungeonDistance;
    std::shared_ptr<UIWrapText> uiTextDistanceDungeonPercentage, uiTextDungeonDistanceStart, uiTextDungeonDistanceEnd;

    bool showingBigMapFlag = false;
    float lastMoveTime = 0;
    float _currentAnimTime = 0, _startSize = 0, _targetSize = 0;
    bool _isAnimating = false;
    std::int32_t currentPartyId = 0;
    std::int32_t _topOffset = 0;
};

} // namespace game
