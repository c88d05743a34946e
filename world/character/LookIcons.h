#pragma once

#include "world/tools/Model.h"

#include <string>

namespace world {

class Files;
class Portrait;

// Renders the icons of faces and hairstyles for character creation, from the models of these parts.
class LookIcons {
public:
    LookIcons(Files& files, Mesh head);

    void AddFace(int iconId, const Mesh& face) const;
    // `kind` is "hair", "fronthair", "backhair" or "addhair". The icon shows it on a head; without a mesh, the head is
    // bald.
    void AddHair(const std::string& kind, int iconId, const Mesh* hair) const;

private:
    void Add(const std::string& name, const Portrait& portrait) const;

    Files& _files;
    Mesh _head;
    Picture _texture;
};

} // namespace world
