#pragma once

// The device forgets the player, and the game begins again at the account check. Whatever has not reached the
// service by now is lost.
void LeaveAccount();
