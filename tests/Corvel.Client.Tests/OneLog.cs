namespace Corvel.Client.Tests;

using System.Runtime.CompilerServices;

/// <summary>What services and models report stands in the log that tests read, as it does in the game.</summary>
static class OneLog
{
    [ModuleInitializer]
    internal static void Join() => LogManager.LogFactoryMethod = static name => new PlexaLog(name);
}
