namespace Corvel.Engine;

/// <summary>Something could not be fetched over the network.</summary>
public class RemoteProviderException(string message, Exception? cause = null) : Exception(message, cause);
