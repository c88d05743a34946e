#pragma once

#include "ui/panel/UIBase.h"

#include <cstdint>
#include <memory>
#include <string_view>

namespace game {

class Character;
class UIGauge;
class UIImageNumber;
class UIOptFuncVibration;
class UIWrapButton;
class UIWrapImage;
class UIWrapText;

// A row of the party panel: a member's name and HP, and temporarily the name of the skill that it uses.
class UIBattleCharacterStatus final : public UIBase {
public:
    static constexpr std::int32_t Width = 120, Height = 20;

    explicit UIBattleCharacterStatus(UICanvas& canvas);

    void setCharacter(const std::shared_ptr<Character>& character);
    const std::shared_ptr<Character>& getCharacter() const { return _character; }
    std::int32_t getCharacterId() const; // 0: none
    void SetSelected();                  // shows another icon, which marks the member whose buffs are listed

    void SetBattleLog(std::string_view text);
    void HideBattleLog();
    bool GetPushedFlag() const;
    bool IsHpWarning() const { return _lastHpRate < HpWarningRate; }

    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;

private:
    static constexpr float ShowBattleLogTime = 2; // seconds
    static constexpr std::int32_t HpWarningRate = 10;

    void updateHitPoint();

    std::shared_ptr<Character> _character;
    std::shared_ptr<UIWrapText> _uiName, _uiBattleLogText;
    std::shared_ptr<UIGauge> _uiLifeGauge;
    std::shared_ptr<UIImageNumber> _uiNumberLife;
    std::shared_ptr<UIWrapButton> _uiNameButton, _uiButtonBattleLogBack;
    std::shared_ptr<UIWrapImage> _uiBattleLogBack, _uiImageBuff;
    UIOptFuncVibration* _optFuncVibration = nullptr;
    std::int32_t _lastHpRate = 100;
    float _showBattleLogTime = 0; // seconds until the skill's name is hidden
    bool _isSelected = false;
};

} // namespace game
