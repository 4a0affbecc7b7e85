namespace Orlend.Sdk.ModelFramework;

/// <summary>A newer version of the game has written the data: it is whole, but this one cannot read it.</summary>
public sealed class NewerDataException(string message) : InvalidOperationException(message);
