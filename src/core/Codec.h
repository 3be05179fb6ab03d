#pragma once
// Records as MessagePack and as JSON rows. A record is a plain struct whose field names are the wire names; nothing
// else describes it.

namespace Tessmoor::Rix {

/// The record as a MessagePack map of all its fields, in declared order.
template <class T>
std::string Pack(const T& value);

/// Strict: a key that the record doesn't have, a wrong type or damaged bytes give none. Keys that are missing keep
/// their zero values.
template <class T>
std::optional<T> Unpack(std::string_view bytes);

/// A JSON array of objects, read in bulk. None when the text is damaged.
template <class T>
std::optional<std::vector<T>> ReadRows(std::string_view json);

}  // namespace Tessmoor::Rix
