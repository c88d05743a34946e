/*
 * Turns the bytes of a binary glTF file into a tinygltf model, and the model's accessors into flat
 * lists of floats or indices. The constructor works in a fixed order: it measures the JSON text,
 * charges the budget, checks the nesting and parses, with a second attempt on a patched copy for
 * one particular error. Later reads go from Read() through Find() to GetBytes(), which check
 * ranges against the buffer before a pointer is formed. Invalid references and sizes in accessors
 * throw, while unusable pictures and optional extensions are noted with LeaveOut().
 */
#include "engine/assets/GltfData.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <exception>
#include <string>
#include <string_view>

#include <nlohmann/json.hpp>

namespace engine {
namespace {

template <class T>
T Load(const unsigned char* at) {
    // Data in the file needn't be aligned for T, so the bytes are copied instead of being read
    // through a cast pointer.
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
    throw AssetError("has indices of an unsupported type");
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
        case TINYGLTF_COMPONENT_TYPE_FLOAT: {
            // Some tools write NaN normals for degenerate triangles.
            const float value = Load<float>(at);
            // Infinities become 0 as well.
            return std::isfinite(value) ? value : 0;
        }
    }
    throw AssetError("has numbers of an unsupported type");
}
// Divisor that turns a normalised integer into a fraction: an unsigned byte of 51 becomes 51 / 255
// = 0.2. Floats get 1, which leaves them unchanged.
float GetMaximum(int type) {
    return type == TINYGLTF_COMPONENT_TYPE_BYTE             ? 127.f
           : type == TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE  ? 255.f
           : type == TINYGLTF_COMPONENT_TYPE_SHORT          ? 32767.f
           : type == TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT ? 65535.f
                                                            : 1.f;
}

constexpr std::size_t kTextStart = 20; // after the headers of the file and of its first chunk

// Returns the end of the JSON chunk. Also validates the size of the binary chunk, as the library doesn't account for
// its header.
std::size_t GetTextEnd(std::span<const std::uint8_t> bytes) {
    constexpr std::size_t header = 8;
    // The length of the JSON text is stored at byte 12, so a length of 100 gives an end of 120.
    // SIZE_MAX stands for a file too short to hold the headers, and the next check rejects it.
    const std::size_t end = bytes.size() < kTextStart ? SIZE_MAX : kTextStart + Load<std::uint32_t>(&bytes[12]);
    // The binary chunk is optional, so its length is read only if its header fits. In a file of
    // 200 bytes whose text ends at 120, that chunk can have at most 200 - 120 - 8 = 72 bytes.
    if (end > bytes.size() ||
        (end + header <= bytes.size() && Load<std::uint32_t>(&bytes[end]) > bytes.size() - end - header))
        throw AssetError("is not a valid glTF binary: it is truncated");
    return end;
}

// The library parses recursively, so deep nesting would overflow the stack.
void CheckNesting(std::span<const std::uint8_t> bytes) {
    const std::size_t end = GetTextEnd(bytes);
    int depth = 0;
    bool quoted = false;
    for (std::size_t i = kTextStart; i < end; ++i) {
        const std::uint8_t c = bytes[i];
        // Brackets inside strings don't count. There, a backslash also skips the character after
        // it, so that an escaped quote doesn't end the string.
        if (c == '"')
            quoted = !quoted;
        else if (quoted)
            i += c == '\\';
        else if (c == '[' || c == '{')
            ++depth;
        else if (c == ']' || c == '}')
            --depth;
        // A list within a list within an object has depth 3. The 65th open bracket throws, before
        // the text reaches a parser.
        if (depth > 64)
            throw AssetError("is nested too deeply");
    }
}

// The library calls this for each image. Embedded images aren't copied: the library hasn't checked their size, and
// GetPicture reads them directly.
bool KeepImage(tinygltf::Image* image, const int, std::string*, std::string*, int, int, const unsigned char* bytes,
               int size, void*) {
    // An image without a buffer view has its bytes in a temporary of the library, so they are
    // copied here, still encoded.
    if (image->bufferView < 0)
        image->image.assign(bytes, bytes + size);
    // Returning false would make the library reject the whole file.
    return true;
}

// Supported glTF extensions. Lights and cameras are accepted but ignored, since maps have their own.
constexpr const char* kExtensions[] = {"KHR_texture_transform", "KHR_mesh_quantization", "KHR_materials_unlit",
                                       "KHR_materials_emissive_strength", "KHR_lights_punctual"};

bool IsBuilt(const std::string& extension) {
    return std::ranges::find(kExtensions, extension) != std::end(kExtensions);
}

// Returns a copy of the file in which every accessor has a bufferView, and adds the indices of those that had none to
// `accessors`. The library rejects index accessors without a bufferView, although sparse ones don't need any. The
// caller must remove the added ones after parsing.
std::vector<std::uint8_t> LendPlaces(std::span<const std::uint8_t> bytes, std::vector<std::size_t>& accessors) {
    const std::size_t end = GetTextEnd(bytes);
    // Text that can't be parsed or has no accessors throws an exception of the JSON library, which
    // the constructor catches.
    nlohmann::json json = nlohmann::json::parse(&bytes[kTextStart], bytes.data() + end);
    nlohmann::json& list = json.at("accessors");
    for (std::size_t i = 0; i < list.size(); ++i)
        if (!list.at(i).contains("bufferView")) {
            // Index 0 is a placeholder to satisfy the library. The constructor sets it back to -1,
            // which Read() takes as having no base data.
            list[i]["bufferView"] = 0;
            accessors.push_back(i);
        }
    std::string text = json.dump();
    // Chunk lengths must be multiples of 4, and JSON is padded with spaces: 41 bytes become 44.
    text.resize((text.size() + 3) / 4 * 4, ' ');
    const std::string_view file(reinterpret_cast<const char*>(bytes.data()), bytes.size());
    std::string result = std::string(file.substr(0, kTextStart)) + text + std::string(file.substr(end));
    const auto whole = static_cast<std::uint32_t>(result.size()), part = static_cast<std::uint32_t>(text.size());
    // The new text may differ in length from the old one, so both the file length at byte 8 and
    // the text length at byte 12 have to be replaced.
    std::memcpy(&result[8], &whole, sizeof whole);
    std::memcpy(&result[12], &part, sizeof part);
    return {result.begin(), result.end()};
}

// Prevents the library from opening other files, since everything must be embedded. It ignores the callbacks unless all
// of them are set, and would then open files itself. GetFileSizeInBytes only exists in some versions; their
// SetFsCallbacks returns false if a callback is missing.
template <class Reader, class Callbacks = tinygltf::FsCallbacks>
void RefuseOtherFiles(Reader& reader) {
    Callbacks callbacks{};
    callbacks.FileExists = [](const std::string&, void*) { return false; };
    callbacks.ExpandFilePath = [](const std::string& path, void*) { return path; };
    callbacks.ReadWholeFile = [](std::vector<unsigned char>*, std::string*, const std::string&, void*) {
        return false;
    };
    callbacks.WriteWholeFile = [](std::string*, const std::string&, const std::vector<unsigned char>&, void*) {
        return false;
    };
    // This test works because the type is a template parameter. For a fixed type, a missing member
    // would be a compile error instead of false. The test of SetFsCallbacks below relies on the
    // same rule.
    if constexpr (requires { callbacks.GetFileSizeInBytes; })
        callbacks.GetFileSizeInBytes = [](std::size_t*, std::string*, const std::string&, void*) { return false; };
    if constexpr (requires { bool(reader.SetFsCallbacks(callbacks)); }) {
        if (!reader.SetFsCallbacks(callbacks))
            throw AssetError(
                "can't be read: this version of tinygltf needs a file callback that the engine doesn't set");
    } else {
        reader.SetFsCallbacks(callbacks);
    }
}

// Returns the error, or an empty string.
std::string ReadModel(std::span<const std::uint8_t> bytes, tinygltf::Model& model) {
    tinygltf::TinyGLTF reader;
    RefuseOtherFiles(reader);
    reader.SetImageLoader(&KeepImage, nullptr);
    std::string error, warning;
    try {
        // The library takes the size as an unsigned int, so a larger file is refused here instead
        // of having its size cut off.
        if (bytes.size() <= UINT32_MAX && reader.LoadBinaryFromMemory(&model, &error, &warning, bytes.data(),
                                                                      static_cast<unsigned int>(bytes.size())))
            return "";
    } catch (const std::exception& broken) { // the library throws for some errors instead of reporting them
        error = broken.what();
    }
    // The caller takes an empty string as success, so a failure without a message needs a text of
    // its own.
    return error.empty() ? "it can't be read" : error;
}

} // namespace

PicturePlace::PicturePlace(const tinygltf::TextureInfo& picture, int usualUvs)
    : uvs(picture.index >= 0 ? picture.texCoord : usualUvs) {
    const auto found = picture.extensions.find("KHR_texture_transform");
    if (picture.index < 0 || found == picture.extensions.end())
        return;
    const tinygltf::Value& transform = found->second;
    // Reads a number, or an element of a list.
    const auto get = [&](const char* name, std::size_t index, float otherwise) {
        const tinygltf::Value* value = FindExtra(transform, name);
        // A plain number applies to every index, and a list that is too short gives the default. A
        // scale of 2 means 2 for both axes, while [2] means a width of 2 and a height of 1.
        if (value && value->IsArray())
            value = index < value->ArrayLen() ? &value->Get(index) : nullptr;
        return value && value->IsNumber() ? static_cast<float>(value->GetNumberAsDouble()) : otherwise;
    };
    const float turn = get("rotation", 0, 0), width = get("scale", 0, 1), height = get("scale", 1, 1);
    // These are the rows of a matrix that scales first and then rotates; Get() adds the offset
    // last. With a quarter turn, a width of 2 and a height of 1, the rows are (0, 1) and (-2, 0),
    // so (1, 0) becomes (0, -2) plus the offset.
    _x = {std::cos(turn) * width, std::sin(turn) * height};
    _y = {-std::sin(turn) * width, std::cos(turn) * height};
    _offset = {get("offset", 0, 0), get("offset", 1, 0)};
    // A UV set named in the extension replaces the one that the texture itself names.
    if (const tinygltf::Value* list = FindExtra(transform, "texCoord"); list && list->IsInt())
        uvs = list->GetNumberAsInt();
}

GltfData::GltfData(std::span<const std::uint8_t> bytes, std::shared_ptr<DecodingBudget> budget)
    : _budget(std::move(budget)) {
    constexpr std::size_t textCost = 8; // per byte
    // Parsed JSON takes more memory than its text, so the cost is charged before parsing: a text
    // that ends at byte 1020 costs 8160.
    Spend(GetTextEnd(bytes) * textCost);
    CheckNesting(bytes);
    std::string error = ReadModel(bytes, model);
    // The library reports index accessors without a buffer view this way. If the patched copy
    // can't be made, this first error remains and is thrown below.
    if (error.ends_with("invalid bufferView")) {
        std::vector<std::size_t> lent;
        try {
            // The failed attempt may have left parts of the file in the model.
            model = {};
            error = ReadModel(LendPlaces(bytes, lent), model);
        } catch (const nlohmann::json::exception&) {
        }
        // The second attempt can fail too and leave fewer accessors than the JSON lists, hence the
        // range check.
        for (const std::size_t accessor : lent)
            if (accessor < model.accessors.size())
                model.accessors[accessor].bufferView = -1;
    }
    // A missing extension may have caused the error, so report it first.
    for (const std::string& extension : model.extensionsRequired)
        if (!IsBuilt(extension))
            throw AssetError("needs " + extension + ", which isn't supported");
    if (!error.empty())
        throw AssetError("is not a valid glTF binary: " + error.substr(0, error.find('\n')));
    // Unsupported extensions that the file requires have thrown above, so the ones noted here are
    // optional and the file still loads.
    for (const std::string& extension : model.extensionsUsed)
        if (!IsBuilt(extension))
            LeaveOut(extension);
}

const tinygltf::Material& GltfData::GetMaterial(int index) const {
    // Static, because the function returns a reference that must outlive the call.
    static const tinygltf::Material plain;
    return index >= 0 ? Get(model.materials, index) : plain;
}

std::span<const std::uint8_t> GltfData::GetBytes(int bufferView) const {
    const tinygltf::BufferView& view = Get(model.bufferViews, bufferView);
    const std::vector<unsigned char>& bytes = Get(model.buffers, view.buffer).data;
    // Comparing in two steps avoids a sum that could overflow. With 100 bytes and an offset of 60,
    // the length may be at most 40.
    if (view.byteOffset > bytes.size() || view.byteLength > bytes.size() - view.byteOffset)
        throw AssetError("declares more data than it contains");
    return {bytes.data() + view.byteOffset, view.byteLength};
}

std::span<const std::uint8_t> GltfData::GetPicture(const tinygltf::Texture& texture) {
    if (texture.source < 0) {
        LeaveOut("a texture without a PNG or JPEG image");
        return {};
    }
    const tinygltf::Image& image = Get(model.images, texture.source);
    if (image.bufferView < 0 && image.image.empty())
        LeaveOut("an image outside of the file, " + image.uri);
    // The result is a view into the model, so it is valid only while the model is alive and
    // unchanged.
    if (image.bufferView < 0)
        return image.image;
    // A bad buffer view costs just this picture: the error is noted and the result is empty,
    // instead of the whole file failing.
    try {
        return GetBytes(image.bufferView);
    } catch (const AssetError& error) {
        LeaveOut(std::string("an image that ") + error.what());
        return {};
    }
}

GltfData::Elements GltfData::Find(int bufferView, std::size_t offset, std::size_t count, std::size_t element) const {
    const std::span<const std::uint8_t> bytes = GetBytes(bufferView);
    // GetBytes() has already validated the index. A stride of 0 means that the elements are packed
    // without gaps.
    const std::size_t given = model.bufferViews[bufferView].byteStride, stride = given ? given : element;
    // The last element needs only its own bytes, not a full stride: 10 elements of 12 bytes at a
    // stride of 16 need 9 * 16 + 12 = 156. The limits on stride and count come first, so that this
    // product can't overflow.
    if (offset > bytes.size() || count == 0 || stride < element || stride > 255 || count > bytes.size() ||
        (count - 1) * stride + element > bytes.size() - offset)
        throw AssetError("declares more data than it contains");
    return {bytes.data() + offset, stride};
}

// A sparse accessor lists the elements that differ from the base data. Calls `read` with each element and its index.
template <class Function>
void GltfData::ReadSparse(const tinygltf::Accessor& accessor, std::size_t element, Function read) const {
    const int count = accessor.sparse.count;
    const auto& indices = accessor.sparse.indices;
    const auto& values = accessor.sparse.values;
    const int size = tinygltf::GetComponentSizeInBytes(indices.componentType);
    // A negative count would turn into a huge unsigned one in Find(), and the library returns a
    // negative size for unknown component types.
    if (count <= 0 || size <= 0)
        throw AssetError("declares more data than it contains");
    const Elements places = Find(indices.bufferView, indices.byteOffset, count, size);
    const Elements elements = Find(values.bufferView, values.byteOffset, count, element);
    for (int i = 0; i < count; ++i) {
        const std::uint32_t place = GetIndex(places.first + i * places.stride, indices.componentType);
        // The index decides where the element is written in the result, which has room for exactly
        // `accessor.count` elements.
        if (place >= accessor.count)
            throw AssetError("refers to an index that doesn't exist");
        read(elements.first + i * elements.stride, place);
    }
}

// Shared by ReadFloats() and ReadIndices(), which differ in how `convert` turns one stored
// component into a T. The result is flat, with `width` values per element.
template <class T, class Convert>
std::vector<T> GltfData::Read(int index, std::size_t width, Convert convert) {
    const tinygltf::Accessor& accessor = Get(model.accessors, index);
    const int size = tinygltf::GetComponentSizeInBytes(accessor.componentType);
    // The accessor must have exactly the width that the caller expects, so a list of three-part
    // vectors read with a width of 2 is an error.
    if (size <= 0 || tinygltf::GetNumComponentsInType(accessor.type) != static_cast<int>(width))
        throw AssetError("has an accessor of an unsupported type");
    if (accessor.count == 0 || accessor.count > UINT32_MAX)
        throw AssetError("declares more data than it contains");
    // Charged before the allocation, because an accessor without a buffer view can declare a large
    // count with no data behind it. 100 elements of width 3 cost 300.
    Spend(accessor.count * width);
    std::vector<T> result(accessor.count * width);
    // Copies one element to its place in the result. With a width of 3, element 2 fills the values
    // 6 to 8.
    const auto read = [&](const unsigned char* from, std::size_t to) {
        for (std::size_t i = 0; i < width; ++i)
            result[to * width + i] = convert(from + i * size, accessor);
    };
    if (accessor.bufferView >= 0) { // otherwise, all elements except the sparse ones are 0
        const Elements all = Find(accessor.bufferView, accessor.byteOffset, accessor.count, size * width);
        for (std::size_t i = 0; i < accessor.count; ++i)
            read(all.first + i * all.stride, i);
    }
    // This has to follow the base data, since the sparse elements overwrite some of it.
    if (accessor.sparse.isSparse)
        ReadSparse(accessor, size * width, read);
    return result;
}

std::vector<float> GltfData::ReadFloats(int accessor, std::size_t width) {
    return Read<float>(accessor, width, [](const unsigned char* at, const tinygltf::Accessor& a) {
        const float number = GetNumber(at, a.componentType);
        return a.normalized ? number / GetMaximum(a.componentType) : number;
    });
}

std::vector<std::uint32_t> GltfData::ReadIndices(int accessor, std::size_t width) {
    // Indices are whole numbers, so the normalised flag plays no part, and GetIndex() throws for
    // signed or float components.
    return Read<std::uint32_t>(accessor, width, [](const unsigned char* at, const tinygltf::Accessor& a) {
        return GetIndex(at, a.componentType);
    });
}

} // namespace engine
