/*
 * Turns the bytes of a GLB back into one mesh, undoing the conversions of ToGlb: mirrored x,
 * flipped v, reversed triangles and linear colours. tinygltf parses the file, then each node with
 * a mesh that isn't marked as solid is read, moved to its place and appended to the result. The
 * reading relies on the layout that ToGlb writes, with one primitive per mesh and one tightly
 * packed view per accessor.
 */
#include "world/tools/GlbReader.h"

#include "engine/math/LinearColor.h"

#include <algorithm>
#include <cstring>
#include <stdexcept>

#include <tiny_gltf.h>

namespace world {

Mesh ReadGlb(const std::vector<std::uint8_t>& bytes) {
    tinygltf::Model gltf;
    std::string error, warning;
    if (!tinygltf::TinyGLTF().LoadBinaryFromMemory(&gltf, &error, &warning, bytes.data(),
                                                   static_cast<unsigned int>(bytes.size())))
        throw std::runtime_error("Failed to read a glTF model: " + error);
    // The last argument just sets T, which must match the stored component type, as the bytes are
    // copied without conversion.
    const auto read = [&]<class T>(int accessor, std::size_t width, T) {
        const tinygltf::Accessor& part = gltf.accessors[static_cast<std::size_t>(accessor)];
        const tinygltf::BufferView& view = gltf.bufferViews[static_cast<std::size_t>(part.bufferView)];
        std::vector<T> values(part.count * width);
        std::memcpy(values.data(), gltf.buffers[0].data.data() + view.byteOffset, values.size() * sizeof(T));
        return values;
    };
    const auto getShown = [](std::uint16_t light) {
        return engine::GetByteFromLight(static_cast<float>(light) / 65535);
    };
    Mesh all;
    for (std::size_t i = 0; i < gltf.nodes.size(); ++i) {
        if (gltf.nodes[i].mesh < 0 || gltf.nodes[i].extras.Has("solid"))
            continue;
        Vector3 place; // 0 for skinned meshes
        // glTF lists children, not parents, so each step up searches for the node that has this
        // one as a child. Adding translations is enough because ToGlb writes no rotations or
        // scales for nodes.
        for (int node = static_cast<int>(i); node >= 0 && gltf.nodes[i].skin < 0;) {
            const auto& t = gltf.nodes[static_cast<std::size_t>(node)].translation;
            place += {-static_cast<float>(t[0]), static_cast<float>(t[1]), static_cast<float>(t[2])};
            const auto parent = std::ranges::find_if(gltf.nodes, [&](const tinygltf::Node& each) {
                return std::ranges::find(each.children, node) != each.children.end();
            });
            node = parent == gltf.nodes.end() ? -1 : static_cast<int>(parent - gltf.nodes.begin());
        }
        const tinygltf::Primitive& part = gltf.meshes[static_cast<std::size_t>(gltf.nodes[i].mesh)].primitives[0];
        const auto positions = read(part.attributes.at("POSITION"), 3, 0.f),
                   normals = read(part.attributes.at("NORMAL"), 3, 0.f),
                   uvs = read(part.attributes.at("TEXCOORD_0"), 2, 0.f);
        const auto colors = read(part.attributes.at("COLOR_0"), 4, std::uint16_t{});
        Mesh mesh;
        mesh.vertices.resize(positions.size() / 3);
        // Alpha isn't light, so it's just scaled back: 65535 / 257 = 255.
        for (std::size_t v = 0; v < mesh.vertices.size(); ++v)
            mesh.vertices[v] = {
                place + Vector3{-positions[3 * v], positions[3 * v + 1], positions[3 * v + 2]},
                {-normals[3 * v], normals[3 * v + 1], normals[3 * v + 2]},
                {uvs[2 * v], 1 - uvs[2 * v + 1]},
                Color(engine::Color32(getShown(colors[4 * v]), getShown(colors[4 * v + 1]), getShown(colors[4 * v + 2]),
                                      static_cast<std::uint8_t>(colors[4 * v + 3] / 257)))};
        mesh.indices = read(part.indices, 1, std::uint32_t{});
        // Mirroring x turns the triangles inside out; swapping two corners turns them back, from
        // 0, 2, 1 to 0, 1, 2.
        for (std::size_t corner = 0; corner < mesh.indices.size(); corner += 3)
            std::swap(mesh.indices[corner + 1], mesh.indices[corner + 2]);
        all.Append(mesh);
    }
    return all;
}

} // namespace world
