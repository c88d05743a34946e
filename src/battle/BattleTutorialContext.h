#pragma once

#include "core/message/Message.h"

#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>

namespace game {

class BattleMain;
class IResource;
class UIBase;
class UIFieldQuestTitle;
class UIWrapEffect;

// Leads the player through one of the first battles, step by step. The battle tells it what happens; it locks and opens
// what the player can use, points to what comes next, and explains. It lives as long as its battle.
class BattleTutorialContext {
public:
    BattleTutorialContext(BattleMain& battle, std::int32_t tutorialId); // begins to load
    ~BattleTutorialContext();

    bool IsReady() const; // the entrance waits for it
    void Apply();
    void StartBattle();
    void Update();           // once a frame
    bool IsFinished() const; // the result may be shown
    void Restore();          // what it has changed of the field

    void SelectSkill(std::int32_t skillId);
    void SelectTarget(std::int32_t targetId);
    void DrawSkill(std::int32_t skillId);
    void ReadySkill(std::int32_t skillId);
    void DeathTarget(std::int32_t characterId);
    void ResultBattle();

private:
    enum class Until; // what a step waits for
    enum class Control;
    struct Step;
    static const Step firstLesson[], secondLesson[];

    void BeginStep(std::size_t number);
    void Hear(Until event);
    void Open(Control control);
    void Narrate(std::int32_t number);
    void ShowTitle(bool isStart);
    void CommentOnChoice(std::int32_t skillId);
    void UpdateGuide();

    BattleMain& _battle;
    const std::int32_t _tutorialId;
    const std::span<const Step> _steps;
    std::size_t _sequence = 0; // the step; their number when all are done
    bool _hasStarted = false;
    std::shared_ptr<IResource> _messageResource, _guideResource;
    Message _message;
    std::shared_ptr<UIFieldQuestTitle> _questTitle; // while it is shown
    std::shared_ptr<UIWrapEffect> _guideEffect;
    std::shared_ptr<const UIBase> _guideAttachObject; // what the guide points to, or null
    std::shared_ptr<bool> _isRead;                    // whether the player has closed the last narration
    float _wait = 0;                                  // seconds until a narration counts as read
    bool _hasPraised = false;                         // a good choice, which is done once
    std::int32_t _voiceId = 0;
};

} // namespace game
