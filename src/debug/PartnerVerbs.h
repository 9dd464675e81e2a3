#pragma once

// The doubles of the outside services, and what plays do with them.
void AddPartnerVerbs();
