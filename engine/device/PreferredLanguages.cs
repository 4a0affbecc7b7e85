namespace Corvel.Engine;

using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

/// <summary>In which languages the player likes to read, such as "de-DE" or "fr", the favourite first.</summary>
static unsafe class PreferredLanguages
{
    /// <summary>Those by which systems like Linux choose texts, the strongest first. Dates and numbers follow others.</summary>
    static readonly string[] Variables = ["LANGUAGE", "LC_ALL", "LC_MESSAGES", "LANG"];

    /// <summary>None where the system does not tell.</summary>
    public static IReadOnlyList<string> Read() => OperatingSystem.IsLinux() ? ReadVariables(Environment.GetEnvironmentVariable) : AskSystem();

    /// <summary>English where they name none.</summary>
    public static IReadOnlyList<string> ReadVariables(Func<string, string?> valueOf) =>
    [
        .. Variables.SelectMany(name => (valueOf(name) ?? "").Split(':')).Select(locale => locale.Split('.', '@')[0].Replace('_', '-'))
            .Where(language => language is not ("" or "C" or "POSIX")).Distinct().DefaultIfEmpty("en-US"),
    ];

    internal static IReadOnlyList<string> AskSystem()
    {
        int count;
        var locales = SDL_GetPreferredLocales(&count);
        if (locales is null) return [];
        var languages = new string[count];
        for (var i = 0; i < count; i++)
        {
            var country = Marshal.PtrToStringUTF8((nint)locales[i]->country);
            languages[i] = Marshal.PtrToStringUTF8((nint)locales[i]->language) + (string.IsNullOrEmpty(country) ? "" : "-" + country);
        }
        SDL_free(locales);
        return languages;
    }
}
