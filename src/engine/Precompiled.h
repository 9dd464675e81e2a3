#pragma once

// What most files of the engine and the game see, compiled once for all of them.

#include <deque>
#include <ranges>
#include <set>
#include <span>
#include <variant>

#include "platform/Common.h"

#include "engine/asset/AssetManager.h"
#include "engine/asset/BitmapContainer.h"
#include "engine/audio/SoundManager.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/TextField.h"
#include "engine/sprite/Grid9Sprite.h"
#include "engine/sprite/SSSprite.h"
#include "engine/sprite/Sprite.h"
#include "engine/sprite/SpriteContainer.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "engine/widgets/TextObject.h"
#include "engine/widgets/UIButton.h"
#include "engine/widgets/UITextButton.h"
#include "platform/base/Members.h"
#include "platform/base/Value.h"
#include "platform/files/Xml.h"
#include "platform/motion/Timer.h"
#include "platform/motion/Tween.h"
