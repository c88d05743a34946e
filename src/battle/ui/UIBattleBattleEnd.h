#pragma once

#include "ui/panel/UIBase.h"

#include <cstdint>
#include <memory>

namespace game {

class Message;
class UIWrapButton;
class UIWrapImage;
class UIWrapText;

// Shows the rewards of a battle. It slides in from the left, stays for a moment, and slides out.
class UIBattleBattleEnd final : public UIBase {
public:
    static constexpr std::int32_t WIDTH = 272, HEIGHT = 720;

    UIBattleBattleEnd(UICanvas& canvas, const Message& fieldMessage);

    void Start(std::int32_t baseExp, std::int32_t gold, std::int32_t bonusExp);
    void startEvent() { waitTime = 4; } // stays visible longer during a cutscene

    void setPosition(std::int32_t newX, std::int32_t newY) override;
    void CalledChangedScreenSize() override { updatePosition(); }

protected:
    void createObjects() override;
    void updateNormal() override;

private:
    enum class AnimState { None, In, Wait, Out };

    void setAnimState(AnimState next) { animState = next, animTime = 0; }
    void updatePosition();

    const Message& message;
    std::shared_ptr<UIWrapButton> uiCover; // blocks input to the buttons below
    std::shared_ptr<UIWrapImage> uiBackGround, uiImageTextBattleEnd, uiImageExpBase, uiImageZellBase;
    std::shared_ptr<UIWrapText> uiTextExpTitle, uiTextExp, uiTextExpBonus, uiTextZellTitle, uiTextZell;
    AnimState animState = AnimState::None;
    float animTime = 0, waitTime = 0; // seconds
    float relativePosX = 0;           // horizontal offset of the slide-in, from 0 to WIDTH
};

} // namespace game
