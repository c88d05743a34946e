#pragma once

#include "core/message/Message.h"
#include "ui/panel/message/UIPopupMessage.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace game {

class FieldMain;
class IResource;
class UIFieldQuestTitle;
enum class QuestCategory;
enum class UIFieldQuestTitleType;

// Displays the texts of a tutorial, from its own table: titles at the start and end, the current task in the ticker,
// and explanations spoken by an invisible narrator.
class TutorialNarrator {
public:
    explicit TutorialNarrator(FieldMain& field) : _field(field) {}
    ~TutorialNarrator() { Destroy(); }
    TutorialNarrator(const TutorialNarrator&) = delete;

    // `table`: name of the text table. `voicePrefix`: prefix of its voice files, if any.
    void Load(const std::string& table, std::string voicePrefix = {});
    bool IsReady() const;
    void Apply();   // call once loaded
    void Destroy(); // also removes the quest title and the task, and stops the voice

    void CreateQuestTitle(QuestCategory category, UIFieldQuestTitleType type, std::int32_t message);
    bool UpdateQuestTitle();             // returns true while the title is shown
    void ShowTask(std::int32_t message); // displayed until the next call; 0 removes it
    void Speak(std::int32_t message, std::function<void()> closed = {});

    const Message& GetMessages() const { return _message; }

private:
    void PlayVoice(std::int32_t number);
    void StopVoice();

    FieldMain& _field;
    std::string _voicePrefix;
    std::shared_ptr<IResource> _messageResource;
    Message _message;
    std::shared_ptr<UIFieldQuestTitle> _questTitle;
    std::int32_t _voiceId = 0;
    std::shared_ptr<std::function<void()>> _closed; // called when the balloon closes, unless the narrator is destroyed
};

} // namespace game
