#include "menus/PlayedMenu.h"
