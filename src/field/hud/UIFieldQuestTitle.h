#pragma once

#include "data/master/quest/MasterQuestData.h"
#include "ui/panel/UIBase.h"

#include <array>
#include <cstdint>
#include <memory>
#include <string_view>

namespace game {

class FieldResource;
class UIWrapEffect;
class UIWrapImage;
class UIWrapText;

enum class UIFieldQuestTitleType { Start = 0, Clear = 1 };
enum class UIFieldScenarioType { Default = 0, MainQuest = 1, SubQuest = 2, JobQuest = 3 };

// Announces that a quest begins or is completed: its name, animated letters, and a jingle. It takes four seconds.
//
//   title = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIFieldQuestTitle>(canvas, fieldResource));
//   title->SetQuestCategoryAndScenarioType(quest.questCategory);
//   title->SetTitleName(quest.questTitleName);
//   title->SetQuestTitleType(UIFieldQuestTitleType::Clear);
// once a frame, until title->IsFinished(); then title->setDestroyImmediately()
class UIFieldQuestTitle final : public UIBase {
public:
    UIFieldQuestTitle(UICanvas& canvas, const FieldResource& fieldResource);

    void SetQuestCategory(QuestCategory category) { _questCategory = category; } // chooses the jingle
    void SetScenarioType(UIFieldScenarioType type);                              // chooses the line above the name
    void SetQuestCategoryAndScenarioType(QuestCategory category);
    void SetTitleName(std::string_view name);
    void SetQuestTitleType(UIFieldQuestTitleType type);
    bool IsFinished() const { return getSuspendedFlagWithOutClosing(); }

    void CalledChangedScreenSize() override;

protected:
    void createObjects() override;
    void destroyObjects() override;
    void updateNormal() override;

private:
    enum class Step { Prepare, Wait, Show, Done };

    std::int32_t GetJingle() const;
    void Show();
    void PlayMainQuestEffect();
    void LocateObjects();

    const FieldResource& _fieldResource;
    QuestCategory _questCategory = QuestCategory::Main;
    UIFieldQuestTitleType _questTitleType = UIFieldQuestTitleType::Start;
    std::shared_ptr<UIWrapImage> _titleBack, _scenarioType, _band;
    std::shared_ptr<UIWrapText> _questTitle;
    std::array<std::shared_ptr<UIWrapImage>, 6> _letters;
    std::shared_ptr<UIWrapEffect> _mainQuestEffect; // for main quests, instead of the band
    Step _step = Step::Prepare;
    float _time = 0; // seconds since the title was shown
    std::int32_t _questSoundId = 0;
};

} // namespace game
