/*
 * Compiles the JSON class's members here, for the linker to find.
 */
#include "platform/base/Value.h"

template class nlohmann::basic_json<nlohmann::ordered_map>;
