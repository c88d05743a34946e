#pragma once

#include "engine/math/Vector.h"
#include "ui/panel/UIBase.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace game {

class Character;
class CharacterManager;
class FieldTutorialContext;
class MapActionPoint;
class MapActionPointList;
class MapActionPointManager;
class Message;
class TargetMenuField;
class UISelectMenu2;
class UIWrapImage;
class UIWrapText;

// Tracks the targets in front of the player: characters, chests, harvest points and so on. Its button shows the name of
// the nearest target and interacts with that; the player can also tap a target in the world.
class UIFieldTargetMenu : public UIBase {
public:
    static constexpr std::size_t MANAGED_CHARACTER_MAX = 100;

    struct Services {
        MapActionPointManager& actionPointManager;
        const CharacterManager& characterManager;
        TargetMenuField& field;
        const Message& fieldMessage;
    };
    UIFieldTargetMenu(UICanvas& canvas, const Services& services);

    void checkAddAndRemoveCharacter();          // once a frame
    bool OnPointerClick(engine::Vector2 touch); // a tap on the screen; returns false if it hits no target
    void setTutorial(FieldTutorialContext* context) { tutorialContext = context; } // null if no tutorial is active

    void CalledChangedScreenSize() override { locateObjects(); }

protected:
    void createObjects() override;
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;

private:
    // An entry of the menu: a character, or an action point of the map.
    struct UIManagedCharacter {
        bool hasTarget() const;
        bool visibleTargetName() const;
        engine::Vector3 getPosition() const;
        engine::Vector3 getTouchPosition() const;
        const std::string& getDisplayName() const;

        std::shared_ptr<Character> character;
        std::shared_ptr<MapActionPoint> point;
        bool needsFeet = false; // can't be used while riding
    };

    void locateObjects();
    void refresh();
    void showOrHide(std::int32_t nearest);
    bool isPushed() const;
    float getSquaredDistance(const UIManagedCharacter& target) const;
    void addCharacters();
    void addPoints(const MapActionPointList& points, bool needsFeet = false);
    void add(UIManagedCharacter target);
    std::int32_t getNearest() const; // index of the nearest target; -1 for none
    std::int32_t getButtonLook(const UIManagedCharacter& target) const;
    void startCharacterEvent(const UIManagedCharacter& target);

    Services _services;
    std::shared_ptr<UIWrapImage> uiImageTarget;
    std::shared_ptr<UIWrapText> uiTextTarget;
    std::shared_ptr<UISelectMenu2> uiMenu;
    std::vector<UIManagedCharacter> managedCharacterList;
    std::int32_t clickEventStartNpc = -1; // index of the character tapped since the last frame; -1 for none
    FieldTutorialContext* tutorialContext = nullptr;
};

} // namespace game
