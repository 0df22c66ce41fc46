#pragma once

// Makes the boards known to the running game: scenes that show templates and controls with sample data.
void addBoards();
