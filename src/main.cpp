#include "platform/Loop.h"
#include "platform/display/Image.h"
#include "platform/display/Screen.h"
#include "platform/display/Stage.h"

int main() { return 0; }
