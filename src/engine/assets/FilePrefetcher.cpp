#include "engine/assets/FilePrefetcher.h"

#include "engine/app/Time.h"

#include <exception>
#include <iterator>
#include <utility>

namespace engine {

FilePrefetcher::FilePrefetcher(Files files, Read read)
    : _files(std::move(files)),
      _read(std::move(read)),
      _decoded(_files.size()),
      _thread([this](const std::stop_token& stop) { Run(stop); }) {}

bool FilePrefetcher::IsDone() const { return _done == _files.size() || !Time::UsesSystemClock(); }

void FilePrefetcher::Run(const std::stop_token& stop) {
    for (const auto& [file, path] : _files) {
        if (stop.stop_requested())
            return;
        try {
            _decoded[_done] = DecodeAsset(path, _read(file), stop);
        } catch (const std::exception&) {
            // Ignore the error here: when the asset is loaded, the file is read again, and the error is reported.
        }
        ++_done;
        _done.notify_all();
    }
}

DecodedFile FilePrefetcher::Take(std::size_t file) {
    const auto place = static_cast<std::size_t>(std::distance(_files.begin(), _files.find(file)));
    for (std::size_t done = _done; done <= place; done = _done)
        _done.wait(done);
    return std::move(_decoded[place]);
}

} // namespace engine
