#pragma once

#include "menus/MenuPage.h"

namespace game {

struct QuestMenuStartInfo;

// A page of the quest menu, which makes it when the player first goes there.
class QuestMenuPage : public MenuPage {
public:
    virtual void Start(const QuestMenuStartInfo& startInfo) = 0; // opens it anew
};

} // namespace game
