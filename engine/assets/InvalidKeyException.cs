namespace Corvel.Engine;

/// <summary>No locator knows the key for the type that was asked for.</summary>
public sealed class InvalidKeyException(string message) : Exception(message);
