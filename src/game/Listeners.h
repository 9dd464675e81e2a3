#pragma once

// data/ knows nobody above it: it signals what has changed. Here everybody who acts on that is told of it, in
// the order in which they act. Called again, it does nothing.
void ListenToData();
