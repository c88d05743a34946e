#pragma once

#include "field/tutorial/FieldTutorialMain.h"

#include <string>

namespace game {

// Base of tutorials for an action with another player. The action's menu demonstrates it with any nearby character
// except enemies, and reports completion. No request is sent to the server.
class TargetTutorialMain : public FieldTutorialMain {
public:
    ~TargetTutorialMain() override;

    void Start();

protected:
    TargetTutorialMain(FieldMain& field, TutorialType type, std::string table);

private:
    void UpdateStep() override;

    const std::string _table; // name of the text table, and prefix of the voice files
};

class LikeTutorialMain final : public TargetTutorialMain {
public:
    explicit LikeTutorialMain(FieldMain& field) : TargetTutorialMain(field, TutorialType::Like, "like_tutorial1") {}
};

class FriendTutorialMain final : public TargetTutorialMain {
public:
    explicit FriendTutorialMain(FieldMain& field)
        : TargetTutorialMain(field, TutorialType::Friend, "friend_tutorial1") {}
};

} // namespace game
