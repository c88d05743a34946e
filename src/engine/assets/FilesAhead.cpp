/*
 * Decodes files in map order on a second thread and publishes progress through one atomic counter:
 * results at places below the counter are finished, and Take() sleeps on it until the wanted file
 * is among them.
 */
#include "engine/assets/FilesAhead.h"

#include "engine/audio/AudioClip.h"

#include <exception>
#include <iterator>
#include <utility>

namespace engine {
namespace {

DecodedFile DecodeAhead(std::span<const std::uint8_t> bytes) {
    DecodedFile file{Picture::Decode(bytes)};
    try {
        if (!file.picture.pixels)
            file.sound = AudioClip::Load(bytes);
    } catch (const std::exception&) {
        // Whoever loads it is told.
    }
    return file;
}

} // namespace

FilesAhead::FilesAhead(Files files)
    : _files(std::move(files)), _decoded(_files.size()), _thread([this](const std::stop_token& stop) { Run(stop); }) {}

void FilesAhead::Run(const std::stop_token& stop) {
    for (const auto& [file, bytes] : _files) {
        if (stop.stop_requested())
            return;
        _decoded[_done] = DecodeAhead(bytes);
        ++_done;
        _done.notify_all();
    }
}

DecodedFile FilesAhead::Take(std::size_t file) {
    const auto place = static_cast<std::size_t>(std::distance(_files.begin(), _files.find(file)));
    // The file at place 2 is ready once the counter reaches 3. Run() stores a result before it
    // raises the counter, so the result can then be moved out.
    for (std::size_t done = _done; done <= place; done = _done)
        _done.wait(done);
    return std::move(_decoded[place]);
}

} // namespace engine
