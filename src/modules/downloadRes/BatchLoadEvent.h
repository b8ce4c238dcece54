#pragma once

namespace game {

/// What a pack download tells.
namespace BatchLoadEvent {
/// Every pack is unpacked.
inline constexpr const char* LOAD_COMPLETE = "load_complete";
/// How much of the current archive is there, as a text.
inline constexpr const char* LOAD_BYTES_NUM = "load_bytes_num";
/// How many packs are there, as a text.
inline constexpr const char* LOAD_ASSETS_NUM = "load_assets_num";
/// The share of the current archive that is there.
inline constexpr const char* LOAD_ASSETS_PROGRESS = "load_assets_progress";
/// What has come in two seconds, on average: an array of a text and the number of bytes.
inline constexpr const char* LOAD_CUR_VELOCITY = "load_cur_velocity";
/// Nothing more is loaded: an array of the reason, and whether it lies in the device's storage.
inline constexpr const char* LOAD_ERROR = "load_error";
}

}
