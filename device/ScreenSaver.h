#pragma once

#include <SDL.h>

namespace device {

// Whether the display may go dark or lock while nobody touches mouse and keyboard.
void allowScreenSaver(SDL_Window* window, bool allowed);

}
