#pragma once

#include "core/state/IScene.h"
#include "field/hud/FieldSideMenus.h"
#include "field/tutorial/FieldTutorialContext.h"

#include <cstdint>
#include <string>

namespace game {

class FieldMain;

// Base of the field's tutorials: loads the resources, shows a title, and then runs the steps. The current step is in
// the context, since menus advance it, too. Derived classes implement the steps:
//
//   class PresentTutorialMain final : public FieldTutorialMain {
//   public:
//       explicit PresentTutorialMain(FieldMain& field)
//           : FieldTutorialMain(field, {.type = TutorialType::Present, .category = QuestCategory::Sub}) {}
//       void Start() { FieldTutorialMain::Start("present_tutorial1"); }
//
//   private:
//       void UpdateStep() override {
//           if (context.sequence == Context::ShowTitle && !context.narrator.UpdateQuestTitle()) {
//               context.narrator.ShowTask(1);
//               ...
//               context.sequence = Context::UseMenu;
//           } else if (context.sequence == Context::HasLearnt) { // set by the menu
//               Succeed();
//           }
//       }
//   };
//
// While it runs, the field's tutorialContext is its context.
class FieldTutorialMain : public IScene {
public:
    using Context = FieldTutorialContext;
    using TutorialType = Context::TutorialType;

    void Update() final;
    bool IsFinished() final { return _state == StateId::Null; }
    void Destroy() final; // can be called in any state

    Context context;

protected:
    struct Settings {
        TutorialType type{};
        QuestCategory category{};
        std::int32_t title = 2; // message ID in the tutorial's text table
    };

    FieldTutorialMain(FieldMain& field, const Settings& settings);
    ~FieldTutorialMain() override;

    void Start(const std::string& table, std::string voicePrefix = {}); // starts loading; `table`: the text table
    virtual void UpdateStep() = 0;                                      // once a frame
    void CreateQuestTitle(UIFieldQuestTitleType type);
    void PointToSideMenu(FieldSideMenus::MenuButton menu); // also enables the button
    void Succeed();                                        // shows the success title, and then ends the tutorial
    void Finish() { _state = StateId::Release; }           // ends the tutorial in the next frame

    FieldMain& _field;

private:
    enum class StateId { Null, Load, Init, Update, Success, Release };

    const Settings _settings;
    StateId _state = StateId::Null;
};

} // namespace game
