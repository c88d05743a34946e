#include "engine/assets/GltfData.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <exception>
#include <string>

namespace engine {
namespace {

template <class T>
T Load(const unsigned char* at) {
    T value;
    std::memcpy(&value, at, sizeof(T));
    return value;
}
std::uint32_t GetIndex(const unsigned char* at, int type) {
    switch (type) {
        case TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE:
            return *at;
        case TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT:
            return Load<std::uint16_t>(at);
        case TINYGLTF_COMPONENT_TYPE_UNSIGNED_INT:
            return Load<std::uint32_t>(at);
    }
    throw AssetError("has indices of a wrong type");
}
float GetNumber(const unsigned char* at, int type) {
    switch (type) {
        case TINYGLTF_COMPONENT_TYPE_BYTE:
            return Load<std::int8_t>(at);
        case TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE:
            return *at;
        case TINYGLTF_COMPONENT_TYPE_SHORT:
            return Load<std::int16_t>(at);
        case TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT:
            return Load<std::uint16_t>(at);
        case TINYGLTF_COMPONENT_TYPE_FLOAT:
            if (const float value = Load<float>(at); std::isfinite(value))
                return value;
    }
    throw AssetError("has numbers of a wrong type");
}
float GetMaximum(int type) {
    return type == TINYGLTF_COMPONENT_TYPE_BYTE             ? 127.f
           : type == TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE  ? 255.f
           : type == TINYGLTF_COMPONENT_TYPE_SHORT          ? 32767.f
           : type == TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT ? 65535.f
                                                            : 1.f;
}

// The library goes down into the text by recursion.
void CheckNesting(std::span<const std::uint8_t> bytes) {
    constexpr std::size_t textStart = 20; // after the headers of the file and of its first part
    if (bytes.size() < textStart)
        throw AssetError("is no sound glTF binary");
    const std::size_t end = std::min<std::size_t>(bytes.size(), textStart + Load<std::uint32_t>(&bytes[12]));
    int depth = 0;
    bool quoted = false;
    for (std::size_t i = textStart; i < end; ++i) {
        const std::uint8_t c = bytes[i];
        if (c == '"')
            quoted = !quoted;
        else if (quoted)
            i += c == '\\';
        else if (c == '[' || c == '{')
            ++depth;
        else if (c == ']' || c == '}')
            --depth;
        if (depth > 64)
            throw AssetError("is nested too deep");
    }
}

bool KeepImage(tinygltf::Image* image, const int, std::string*, std::string*, int, int, const unsigned char* bytes,
               int size, void*) {
    image->image.assign(bytes, bytes + size);
    return true;
}

} // namespace

GltfData::GltfData(std::span<const std::uint8_t> bytes) {
    tinygltf::TinyGLTF reader;
    // Everything is inside; the file has no business with others.
    reader.SetFsCallbacks(
        {[](const std::string&, void*) { return false; }, [](const std::string& path, void*) { return path; },
         [](std::vector<unsigned char>*, std::string*, const std::string&, void*) { return false; },
         [](std::string*, const std::string&, const std::vector<unsigned char>&, void*) { return false; }, nullptr});
    reader.SetImageLoader(&KeepImage, nullptr);
    CheckNesting(bytes);
    std::string error, warning;
    bool sound = false;
    try {
        sound = bytes.size() <= UINT32_MAX && reader.LoadBinaryFromMemory(&model, &error, &warning, bytes.data(),
                                                                          static_cast<unsigned int>(bytes.size()));
    } catch (const std::exception& broken) { // some faults it only finds by falling over them
        error = broken.what();
    }
    // Some packings only show in what is missing.
    for (const std::string& extension : model.extensionsRequired)
        for (const char* packing :
             {"KHR_draco_mesh_compression", "EXT_meshopt_compression", "EXT_texture_webp", "KHR_texture_basisu"})
            if (extension == packing)
                throw AssetError("is packed with " + extension + ", which isn't supported");
    if (!sound)
        throw AssetError("is no sound glTF binary: " + error.substr(0, error.find('\n')));
}

void GltfData::Spend(std::size_t amount) {
    if (amount > _budget)
        throw AssetError("asks for too much");
    _budget -= amount;
}

GltfData::Elements GltfData::Find(int bufferView, std::size_t offset, std::size_t count, std::size_t element) const {
    const tinygltf::BufferView& view = Get(model.bufferViews, bufferView);
    const std::vector<unsigned char>& bytes = Get(model.buffers, view.buffer).data;
    const std::size_t stride = view.byteStride ? view.byteStride : element;
    if (view.byteOffset > bytes.size() || view.byteLength > bytes.size() - view.byteOffset ||
        offset > view.byteLength || count == 0 || stride < element || stride > 255 || count > bytes.size() ||
        (count - 1) * stride + element > view.byteLength - offset)
        throw AssetError("has less data than it says");
    return {bytes.data() + view.byteOffset + offset, stride};
}

// Those that differ from the rest, each with its place.
template <class Function>
void GltfData::ReadSparse(const tinygltf::Accessor& accessor, std::size_t element, Function read) const {
    const auto& [count, isSparse, indices, values] = accessor.sparse;
    const int size = tinygltf::GetComponentSizeInBytes(indices.componentType);
    if (count <= 0 || size <= 0)
        throw AssetError("has less data than it says");
    const Elements places = Find(indices.bufferView, indices.byteOffset, count, size);
    const Elements elements = Find(values.bufferView, values.byteOffset, count, element);
    for (int i = 0; i < count; ++i) {
        const std::uint32_t place = GetIndex(places.first + i * places.stride, indices.componentType);
        if (place >= accessor.count)
            throw AssetError("points at something that isn't there");
        read(elements.first + i * elements.stride, place);
    }
}

template <class T, class Convert>
std::vector<T> GltfData::Read(int index, std::size_t width, Convert convert) {
    const tinygltf::Accessor& accessor = Get(model.accessors, index);
    const int size = tinygltf::GetComponentSizeInBytes(accessor.componentType);
    if (size <= 0 || tinygltf::GetNumComponentsInType(accessor.type) != static_cast<int>(width))
        throw AssetError("has data of a wrong type");
    if (accessor.count == 0 || accessor.count > _budget)
        throw AssetError("has less data than it says");
    Spend(accessor.count * width);
    std::vector<T> result(accessor.count * width);
    const auto read = [&](const unsigned char* from, std::size_t to) {
        for (std::size_t i = 0; i < width; ++i)
            result[to * width + i] = convert(from + i * size, accessor);
    };
    if (accessor.bufferView >= 0) { // else all are 0 but the sparse ones
        const Elements all = Find(accessor.bufferView, accessor.byteOffset, accessor.count, size * width);
        for (std::size_t i = 0; i < accessor.count; ++i)
            read(all.first + i * all.stride, i);
    }
    if (accessor.sparse.isSparse)
        ReadSparse(accessor, size * width, read);
    return result;
}

std::vector<float> GltfData::ReadFloats(int accessor, std::size_t width) {
    return Read<float>(accessor, width, [](const unsigned char* at, const tinygltf::Accessor& a) {
        return a.normalized ? GetNumber(at, a.componentType) / GetMaximum(a.componentType)
                            : GetNumber(at, a.componentType);
    });
}

std::vector<std::uint32_t> GltfData::ReadIndices(int accessor, std::size_t width) {
    return Read<std::uint32_t>(accessor, width, [](const unsigned char* at, const tinygltf::Accessor& a) {
        return GetIndex(at, a.componentType);
    });
}

} // namespace engine
