namespace Corvel.Engine;

/// <summary>The keys that the game knows. Letters for texts arrive as text.</summary>
public enum Key { None, Back, Enter, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown, Space, A, C, D, F, H, L, P, R, S, V, X, Z, F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F12 }
