namespace Corvel.Engine;

/// <summary>What pictures are painted on is gone, as when a graphics device is taken out or reset.</summary>
public sealed class PaperLostException(string message) : Exception(message);
