#pragma once

#include "platform/base/ValueFwd.h"

// What the game tells the service of the player and the device while signing in.
namespace SignInRecords {
// For the player who has just chosen a new house.
Value NewAccount();
// For a device whose account turns out to be missing.
Value DeviceSignUp();
Value SocialSignIn();
Value SocialSignInAfterSwitch();
Value SocialRegistration();
// After every sign-in.
Value DeviceDetails();
} // namespace SignInRecords
