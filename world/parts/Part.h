#pragma once

#include "world/tools/Files.h"

#include <string>
#include <vector>

namespace world {

// The sample world is made in parts. Each is a program of its own, which has only the code that it needs, so a change
// makes anew only the parts that it concerns, and they are made at the same time. What they have made lies in folders
// until main.cpp packs it.
//
// A source in this folder has one function, and CMakeLists.txt says which files it reads:
//
//     void world::Make(Part& part) { AddSkillScripts(part.assets, part.GetFolder("skills")); }
struct Part {
    Files demo;    // for the scene that needs no server; the game has it, too
    Files assets;  // comes to the game from the asset server
    Files builtIn; // is always there

    // A folder of texts, or of what another part has made. One that CMakeLists.txt doesn't name for this part is a
    // mistake: nobody would notice its changes.
    const std::string& GetFolder(const std::string& name) const;
    std::vector<std::string> folders;
};

void Make(Part& part);

} // namespace world
