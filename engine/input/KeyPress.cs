namespace Corvel.Engine;

/// <summary>A key that went down, with the keys that were held beside it.</summary>
/// <param name="Control">On macOS the Command key, which does there what Control does elsewhere.</param>
public readonly record struct KeyPress(Key Key, bool Control = false, bool Shift = false, bool Alt = false);
