#pragma once

// Makes the engine's components known to templates.
void KnowAll();
