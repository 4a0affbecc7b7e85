namespace Corvel.Engine;

using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

/// <summary>Asks the system in which languages the player likes to read.</summary>
static unsafe class PreferredLanguages
{
    /// <returns>Such as "de-DE" or "fr", the favourite first; none where the system does not tell.</returns>
    public static IReadOnlyList<string> Read()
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
