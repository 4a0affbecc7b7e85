namespace Corvel.Engine;

/// <summary>What happens to the program as a whole.</summary>
public enum AppEvent { Paused, Resumed, FocusGained, FocusLost, Quitting }
