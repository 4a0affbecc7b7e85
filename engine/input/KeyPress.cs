namespace Corvel.Engine;

/// <summary>A key that went down, with the keys that were held beside it.</summary>
public readonly record struct KeyPress(Key Key, bool Control = false, bool Shift = false, bool Alt = false);
