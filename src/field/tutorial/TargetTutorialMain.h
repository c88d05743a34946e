#pragma once

#include "field/tutorial/FieldTutorialMain.h"

#include <string>

namespace game {

// Teaches one thing that can be done with other players. The menu for that shows it, with anybody near who is no enemy,
// and says when it is done; the server hears nothing of it.
class TargetTutorialMain : public FieldTutorialMain {
public:
    ~TargetTutorialMain() override;

    void Start();

protected:
    TargetTutorialMain(FieldMain& field, TutorialType type, std::string table);

private:
    void UpdateStep() override;

    const std::string _table; // of its texts, with which the names of its voices begin, too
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
