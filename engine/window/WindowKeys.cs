namespace Corvel.Engine;

using SDL;

/// <summary>What the game calls the keys of the keyboard.</summary>
static class WindowKeys
{
    static readonly Dictionary<SDL_Keycode, Key> Known = new()
    {
        [SDL_Keycode.SDLK_ESCAPE] = Key.Back, [SDL_Keycode.SDLK_AC_BACK] = Key.Back, [SDL_Keycode.SDLK_RETURN] = Key.Enter, [SDL_Keycode.SDLK_KP_ENTER] = Key.Enter,
        [SDL_Keycode.SDLK_TAB] = Key.Tab, [SDL_Keycode.SDLK_BACKSPACE] = Key.Backspace, [SDL_Keycode.SDLK_DELETE] = Key.Delete, [SDL_Keycode.SDLK_SPACE] = Key.Space,
        [SDL_Keycode.SDLK_LEFT] = Key.Left, [SDL_Keycode.SDLK_RIGHT] = Key.Right, [SDL_Keycode.SDLK_UP] = Key.Up, [SDL_Keycode.SDLK_DOWN] = Key.Down,
        [SDL_Keycode.SDLK_HOME] = Key.Home, [SDL_Keycode.SDLK_END] = Key.End, [SDL_Keycode.SDLK_PAGEUP] = Key.PageUp, [SDL_Keycode.SDLK_PAGEDOWN] = Key.PageDown,
    };

    static WindowKeys()
    {
        // Letters and F keys have the same names on both sides.
        foreach (var key in Enum.GetValues<Key>())
            if (Enum.TryParse<SDL_Keycode>($"SDLK_{key}", out var code)) Known.TryAdd(code, key);
    }

    public static Key Of(SDL_Keycode code) => Known.GetValueOrDefault(code);
}
