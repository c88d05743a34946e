#pragma once

#include "field/hud/nameplate/UINameColor.h"
#include "ui/panel/UIBase.h"

#include <memory>

namespace game {

class UIWrapText;

// The name over a character's head, visible while the player is near.
class UIFieldNameplateOnHead final : public UIBase {
public:
    explicit UIFieldNameplateOnHead(UICanvas& canvas);

    void setCharacter(std::shared_ptr<Character> newCharacter, std::int32_t partyId); // null frees the nameplate
    const std::shared_ptr<Character>& getCharacter() const { return character; }
    void updateDisplayName();
    void setNearLeader(bool near) { isNearLeader = near; } // once a frame
    bool isInView() const;                                 // the name is visible

    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;
    void afterInstantiateOrResume(bool instantiate) override;
    void updateNormal() override;

private:
    bool FindPlace(engine::Vector3& viewPosition) const; // returns false if the position isn't on the screen

    std::shared_ptr<Character> character;
    UINameColor nameColor;
    std::shared_ptr<UIWrapText> uiTextName;
    bool displayNameVisible = false; // there is a name to show
    bool isNearLeader = false;
};

} // namespace game
