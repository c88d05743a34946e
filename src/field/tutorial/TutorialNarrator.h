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

// The words of a tutorial, from a table of its own: a title as it begins and ends, what is to be done in the ticker,
// and explanations that somebody speaks whom nobody sees.
class TutorialNarrator {
public:
    explicit TutorialNarrator(FieldMain& field) : _field(field) {}
    ~TutorialNarrator() { Destroy(); }
    TutorialNarrator(const TutorialNarrator&) = delete;

    // The table's name, and what the names of its voices begin with, if it has some.
    void Load(const std::string& table, std::string voicePrefix = {});
    bool IsReady() const;
    void Apply();   // once it is ready
    void Destroy(); // also what is still seen or heard

    void CreateQuestTitle(QuestCategory category, UIFieldQuestTitleType type, std::int32_t message);
    bool UpdateQuestTitle();             // true while it is shown
    void ShowTask(std::int32_t message); // until the next, or 0 for none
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
    std::shared_ptr<std::function<void()>> _closed; // ends with the narrator, while its balloon may stay
};

} // namespace game
