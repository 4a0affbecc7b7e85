namespace Corvel.Client.Tests;

using System.Runtime.CompilerServices;

/// <summary>Tests read what the game says in English, whatever their machine speaks.</summary>
static class EnglishMachine
{
    [ModuleInitializer]
    internal static void Speak() => Environment.SetEnvironmentVariable("LANGUAGE", "en_US");
}
