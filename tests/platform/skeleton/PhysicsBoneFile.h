/*
 * Builds a physics bone file in memory, which tests load as it is or damage first. A 16-byte
 * header is followed by 68 bytes per particle, 44 per collider and a table of null-terminated
 * names. Records refer to names by file offset, so the table is collected while they are written
 * and appended last.
 */
#pragma once

#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"
#include "engine/math/Vector.h"
#include "platform/skeleton/PhysicsBoneController.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

struct ParticleRecord {
    std::string bone;
    // Index of the parent in the particle list, or -1 for a particle without one.
    std::int32_t parent;
    float stiffness;
    std::int32_t flags = 0;
    std::int16_t ignored = 0;
};
struct ColliderRecord {
    std::string bone;
    engine::Vector3 position;
    float radius, height;
};

// Writes a physics bone file for swinging hair, as modelling tools do.
inline std::vector<std::uint8_t> WritePhysicsBones(const std::vector<ParticleRecord>& particles,
                                                   const std::vector<ColliderRecord>& colliders,
                                                   std::int16_t version = 256) {
    ByteBuffer buffer;
    ByteArrayOutputStream out(buffer);
    // Start of the name table, 196 for two particles and one collider (16 + 136 + 44). Update the
    // sizes when a record's fields change.
    std::int32_t names =
        16 + 68 * static_cast<std::int32_t>(particles.size()) + 44 * static_cast<std::int32_t>(colliders.size());
    std::string table;
    const auto writeName = [&](const std::string& name) {
        // The offset is taken before the name is appended. With a table at 196, "Head" gets 196
        // and a following "Hair1" gets 201.
        out.WriteInt(names + static_cast<std::int32_t>(table.size()));
        table += name + '\0';
    };
    out.WriteInt(PhysicsBoneController::Signature);
    out.WriteShort(version);
    out.WriteShort(0);
    out.WriteInt(static_cast<std::int32_t>(particles.size()));
    out.WriteInt(static_cast<std::int32_t>(colliders.size()));
    for (const ParticleRecord& particle : particles) {
        writeName(particle.bone);
        out.WriteInt(particle.parent);
        for (const float value : {0.1f, particle.stiffness, 0.f, 0.02f}) // damping, stiffness, inertia, radius
            out.WriteFloat(value);
        out.WriteVector3({0, -1, 0});
        for (const float limit : {-10.f, 10.f, -10.f, 10.f, -10.f, 10.f})
            out.WriteFloat(limit);
        out.WriteInt(particle.flags);
        out.WriteShort(particle.ignored);
        out.WriteShort(0);
    }
    for (const ColliderRecord& collider : colliders) {
        writeName(collider.bone);
        writeName("");
        out.WriteFloat(collider.radius);
        out.WriteFloat(collider.height);
        out.WriteVector3(collider.position);
        out.WriteVector3({});
        // The collision group, which a particle ignores if bit 3 of its ignored field is set.
        out.WriteShort(3);
        out.WriteByte(0);
        out.WriteByte(0);
    }
    buffer.Write({reinterpret_cast<const std::uint8_t*>(table.data()), table.size()});
    return buffer.ToArray();
}

} // namespace game
