#pragma once

#include "core/state/IScene.h"
#include "field/hud/FieldSideMenus.h"
#include "field/tutorial/FieldTutorialContext.h"

#include <cstdint>
#include <string>

namespace game {

class FieldMain;

// A tutorial of the field: it loads, begins with a title, and then goes through its steps, which the context counts
// because menus advance them, too. Derive from it, and say what each step does:
//
//     class PresentTutorialMain final : public FieldTutorialMain {
//     public:
//         explicit PresentTutorialMain(FieldMain& field)
//             : FieldTutorialMain(field, {.type = TutorialType::Present, .category = QuestCategory::Sub}) {}
//         void Start() { FieldTutorialMain::Start("present_tutorial1"); }
//
//     private:
//         void UpdateStep() override {
//             if (context.sequence == Context::ShowTitle && !context.narrator.UpdateQuestTitle()) {
//                 context.narrator.ShowTask(1);
//                 ...
//                 context.sequence = Context::UseMenu;
//             } else if (context.sequence == Context::HasLearnt) { // says the menu
//                 Succeed();
//             }
//         }
//     };
//
// The field's tutorialContext is its context while it runs.
class FieldTutorialMain : public IScene {
public:
    using Context = FieldTutorialContext;
    using TutorialType = Context::TutorialType;

    void Update() final;
    bool IsFinished() final { return _state == StateId::Null; }
    void Destroy() final; // whatever it is doing

    Context context;

protected:
    struct Settings {
        TutorialType type{};
        QuestCategory category{};
        std::int32_t title = 2; // the message
    };

    FieldTutorialMain(FieldMain& field, const Settings& settings);
    ~FieldTutorialMain() override;

    void Start(const std::string& table, std::string voicePrefix = {}); // of its texts; begins to load
    virtual void UpdateStep() = 0;                                      // once a frame
    void CreateQuestTitle(UIFieldQuestTitleType type);
    void PointToSideMenu(FieldSideMenus::MenuButton menu); // and let the player open it
    void Succeed();                                        // ends with a title that says so
    void Finish() { _state = StateId::Release; }           // with the next frame

    FieldMain& _field;

private:
    enum class StateId { Null, Load, Init, Update, Success, Release };

    const Settings _settings;
    StateId _state = StateId::Null;
};

} // namespace game
