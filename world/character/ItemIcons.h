#pragma once

#include "world/tools/Model.h"
#include "world/tools/Picture.h"

#include <cstdint>

namespace world {

class Files;

// What is held points forward. In its picture it stands across.
void TurnWeapon(Mesh& mesh);

// The pictures of equipment, of the models themselves.
class ItemIcons {
public:
    explicit ItemIcons(Files& files);

    // The picture reaches `halfSize` from the middle. Where items share a model, the tint tells them apart.
    void Add(std::int32_t item, const Mesh& mesh, Vector3 middle, float halfSize, Color tint = Color::White()) const;
    void AddWeapon(std::int32_t item, Mesh mesh, float from, float to, Color tint = Color::White()) const;

private:
    Files& _files;
    Picture _texture;
};

} // namespace world
