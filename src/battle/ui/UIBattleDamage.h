#pragma once

#include "battle/ui/UIBattleDamageTypes.h"
#include "engine/math/Vector.h"
#include "ui/panel/UIBase.h"

#include <cstdint>
#include <memory>
#include <string_view>

namespace game {

class Character;
class UIImageNumber;
class UIWrapImage;
class UIWrapText;

// A number, label or message that pops up above a battler and disappears automatically. Pooled by UIBattleDamageList.
class UIBattleDamage final : public UIBase {
public:
    explicit UIBattleDamage(UICanvas& canvas) : UIBase(canvas) {}

    // Sets the content. Call this before showing the popup. `hitIndex`: 0 for the first hit; numbers of further hits
    // spread out.
    void setNewParameters(BattlePopupType type, const Character& attacker, const Character& target, std::int32_t damage,
                          bool onEnemyFlag, std::int32_t hitIndex);
    void setBuffParameters(BattlePopupType type, const Character& attacker, const Character& target,
                           std::string_view message);

    std::int32_t getAttackerCharacterId() const { return attackerId; } // 0 while unused
    std::int32_t getContinuousAttackCount() const { return continuousAttackCount; }

    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;
    void afterCalledSetSuspendOrSetDestroy(bool suspend) override;

private:
    static constexpr std::int32_t PopLength = 130; // virtual pixels

    struct Place {
        std::int32_t x, y;
    };

    bool isMessage() const { return popupType == BattlePopupType::Buff || popupType == BattlePopupType::Debuff; }
    void begin(BattlePopupType type, const Character& attacker, std::int32_t hitIndex, Place place);
    Place toScreen(engine::Vector3 view) const; // at the edge of the screen if the point is outside
    void showBackground();
    float getHeight() const;

    std::shared_ptr<UIImageNumber> uiImageNumber;
    std::shared_ptr<UIWrapImage> uiImageText, uiBackground;
    std::shared_ptr<UIWrapText> uiText;
    std::int32_t attackerId = 0;
    bool isOverEnemy = false;
    std::int32_t continuousAttackCount = 0;
    BattlePopupType popupType{};
    float moveTimer = 0; // seconds since the popup was shown
    std::int32_t startY = 0;
};

} // namespace game
