#pragma once

#include <string_view>

#include "platform/picture/Pixels.h"

// Null for what is no JPEG, or one that ends before its picture does.
Ref<Pixels> DecodeJPEG(std::string_view sFile);
