#pragma once

#include "platform/input/PressListener.h"
#include "ui/panel/UIBase.h"

#include <array>
#include <cstdint>
#include <memory>
#include <string_view>

namespace game {

class Character;
class FieldMessageResource;
class LegacyUIBattleBuffList;
class LegacyUICreator;
class UIBattleCharacterStatus;
class UIWrapButton;
class UIWrapImage;

// The party, in a drawer at the left edge. Touching a member shows its buffs. Members' chat messages are also visible
// while the drawer is closed.
class UIBattlePlayerPanel final : public UIBase {
public:
    static constexpr std::int32_t PanelWidth = 160, PlayerMax = 8;

    UIBattlePlayerPanel(UICanvas& canvas, const FieldMessageResource& message, const LegacyUICreator& uiCreator);
    ~UIBattlePlayerPanel() override;

    void ResetMember(); // removes all members, at the start of a battle
    void AddMember(const std::shared_ptr<Character>& character);
    void LeaveMember(std::int32_t characterId);
    void SetBattleLog(std::int32_t characterId, std::string_view text);
    float GetPanelOffsetX() const { return _panelffsetX; } // visible width of the drawer

    void CalledChangedScreenSize() override { locateObjects(); }

protected:
    void createObjects() override;
    void destroyObjects() override;
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;
    void afterCalledSetSuspendOrSetDestroy(bool suspend) override;

private:
    enum class State { Close, Open, Closing, Opening, Status };
    static constexpr float OpenCloseTime = 0.1f; // seconds

    void SetState(State state);
    bool IsToggled() const;
    void Slide(State end);
    void StateOpen();
    void StateStatus();
    void ShowStatus(const UIBattleCharacterStatus& status);
    void ShowCharacterList();
    void UpdateHpWarning();
    void locateObjects();
    void locateMembers(std::int32_t offset, std::int32_t top);

    const FieldMessageResource& _message;
    const LegacyUICreator& _uiCreator;
    State _state = State::Close;
    std::int32_t CloseOffsetX = PanelWidth; // width of the drawer, including the part outside the safe area
    float _panelffsetX = 0;
    float _moveTimer = 0;
    std::shared_ptr<UIWrapImage> _uiImageShowButton, _uiImageShowButtonBack, _uiImageEdge, _uiPanelBack;
    std::shared_ptr<UIWrapButton> _uiButtonShowPanelButton, _uiButtonPanelBack;
    std::array<std::shared_ptr<UIBattleCharacterStatus>, PlayerMax> _uiPlayerStatus;
    std::array<bool, PlayerMax> _memberFlag{};
    std::shared_ptr<UIBattleCharacterStatus> _uiSelectedPlayerStatus;
    std::unique_ptr<LegacyUIBattleBuffList> _uiBuffList;
    PressListener _listener{PressListener::Kind::Back};
};

} // namespace game
