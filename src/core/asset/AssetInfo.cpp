/*
 * Stores the download decision and the time that marks it as made.
 */
#include "core/asset/AssetInfo.h"

#include "engine/app/Time.h"

namespace game {

void AssetInfo::SetDownloadReq(bool required) {
    _downloadReq = required;
    _lastDownloadReqTime = engine::Time::Get();
}

} // namespace game
