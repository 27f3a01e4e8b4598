#pragma once

// Letters to those who run the game, written in the player's mail program. They begin with what helps to find him.
namespace SupportMail {
bool HasAddress(); // else there is nobody to write to
void Write();
void AskForDeletion(); // of what the server knows about him
}
