#pragma once

#include "engine/math/Vector.h"
#include "ui/panel/UIBase.h"

#include <cstdint>
#include <memory>

namespace game {

class Character;
class UIBattle;
class UIBattleBuffIconList;
class UIGauge;
class UIImageNumber;
class UIMessageWindow;
class UIOptFuncVibration;
class UIWrapButton;
class UIWrapEffect;
class UIWrapImage;
class UIWrapText;
enum class ElementalType;

// The status above a battler's head: name, HP and buffs. An enemy's status stays on the screen, selects the enemy as
// the target when touched, and warns of its attacks.
class UIBattleStatusOnHead final : public UIBase {
public:
    static constexpr std::int32_t WIDTH = 152, HEIGHT = 152;

    UIBattleStatusOnHead(UICanvas& canvas, UIBattle& uiBattle, bool isEnemy);
    ~UIBattleStatusOnHead() override;

    // `partyId`: if set, members of that party and all others have different colours.
    void setCharacter(const std::shared_ptr<Character>& newCharacter, std::int32_t partyId = 0);
    const std::shared_ptr<Character>& getCharacter() const { return character; }
    std::int32_t getCharacterId() const;         // 0: none
    std::int32_t getLifeGaugePercentage() const; // as displayed
    void setHateColor(float share);              // the character's share of the enemies' hate, from 0 to 1

    // Only for enemies.
    void setTargetedFlag(bool targeted);
    void setSkillPreparingAttack();
    void endSkillMessage() { scriptEndedFlag = true; }
    bool getPushedFlag() const;
    bool getLongPushingFlag() const;
    void setEnablePush(bool enable);

    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;

private:
    static constexpr float MESSAGE_SHORTEST_TIME = 2; // seconds

    struct Place {
        std::int32_t x, y;
    };

    void createEnemyObjects();
    void createEnemyButtons();
    void setElemental(ElementalType elementalType);
    Place getHeadPlace() const;
    void updateBodyCenter(Place head);
    bool keepOnScreen(Place& place) const; // returns whether `place` had to be moved
    void updateHitPoint();

    UIBattle& uiBattle;
    const bool enemyFlag;
    std::shared_ptr<Character> character;
    engine::Color defaultNameColor;
    std::shared_ptr<UIWrapText> uiTextName;
    std::shared_ptr<UIGauge> uiLifeGauge;
    std::shared_ptr<UIImageNumber> uiNumber;
    std::shared_ptr<UIBattleBuffIconList> uiBuffIconList;
    UIOptFuncVibration* optFuncVibration = nullptr;
    std::int32_t lastHpRate = 0;

    // Only for enemies.
    std::shared_ptr<UIWrapText> uiTextNameIndex; // distinguishes enemies of the same kind
    std::shared_ptr<UIWrapImage> uiImageNameBack, uiImageElemental, uiTargetIconOnEnemyModel;
    bool showElementalFlag = false;
    std::shared_ptr<UIMessageWindow> uiMessageWindow;
    bool scriptEndedFlag = false;
    std::shared_ptr<UIWrapButton> uiButton, uiButtonOnEnemyModel;
    std::shared_ptr<UIWrapEffect> uiEffectTargetMark; // null until the enemy is the target
    bool targetFlag = false;
    std::int32_t bodyCenterX = 0, bodyCenterY = 0;
};

} // namespace game
