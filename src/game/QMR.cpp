#include "game/QMR.h"
