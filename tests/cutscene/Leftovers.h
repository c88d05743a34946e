#pragma once

#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/sound/MusicPlayer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"
#include "field/FieldMain.h"
#include "field/hud/UIField.h"
#include "ui/panel/menu/UIFade.h"

#include <cmath>
#include <cstdint>
#include <map>
#include <set>
#include <string>

namespace game {

// Detects everything that a cutscene could leave behind in the field:
//
//   const Leftovers before(field);
//   ... // the scene plays
//   EXPECT_EQ(Leftovers(field).Since(before), "");
struct Leftovers {
    explicit Leftovers(const FieldMain& field)
        : music(MusicPlayer::GetCurrentCueId()),
          isHudSeen(!field.uiField->getSuspendFlag()),
          isCovered(field.fieldContext.fade->IsFade()) {
        const engine::Vector3 place = field.leaderCharacter->GetPosition() * 100;
        x = static_cast<int>(std::lround(place.x));
        z = static_cast<int>(std::lround(place.z));
        for (const auto& character : field.fieldContext.characterManager->characters)
            _characters.insert(&character->GetTransform());
        for (const auto& root : engine::SceneTree::GetRoots())
            Count(*root);
    }

    std::string Since(const Leftovers& before) const {
        std::string news;
        std::map<std::string, int> changes = objects;
        for (const auto& [name, count] : before.objects)
            changes[name] -= count;
        for (const auto& [name, count] : changes)
            if (count != 0)
                news += std::to_string(count) + " " + name + "\n";
        if (x != before.x || z != before.z)
            news += "the player stands elsewhere\n";
        if (music != before.music)
            news += "other music\n";
        if (isHudSeen != before.isHudSeen || isCovered != before.isCovered)
            news += "another screen\n";
        return news;
    }

    std::map<std::string, int> objects; // number of objects in the scene tree, by name
    int x, z;                           // the player's position in centimetres
    std::int32_t music;
    bool isHudSeen, isCovered;

private:
    void Count(const engine::SceneObject& object) {
        if (object.name.starts_with("village")) // the time of day decides which village scene is loaded
            return;
        ++objects[object.name];
        if (_characters.contains(&object.GetTransform())) // characters have models only when they are nearby
            return;
        for (int i = 0; i < object.GetTransform().GetChildCount(); ++i)
            Count(object.GetTransform().GetChild(i).GetObject());
    }

    std::set<const engine::Transform*> _characters;
};

} // namespace game
