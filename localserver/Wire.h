#pragma once

/// The server's side of the framing.
namespace LocalServer::Wire {

/// The packed record of a form's "data" field; none when the digest or the frame is wrong.
std::optional<std::string> OpenData(const std::string& data, const std::string& digest, const std::string& key);
/// All texts in a packed record are UTF-8.
bool HasSoundTexts(std::string_view packed);
/// An answer's body.
std::string Seal(std::string_view packed, const std::string& key);

}  // namespace LocalServer::Wire
