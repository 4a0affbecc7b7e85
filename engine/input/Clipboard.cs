namespace Corvel.Engine;

/// <summary>The text that programs pass to each other. Without a window it is the game's own.</summary>
public static class Clipboard
{
    static string own = "";

    internal static Func<string>? Read { get; set; }

    internal static Action<string>? Write { get; set; }

    public static string Text
    {
        get => Read?.Invoke() ?? own;
        set
        {
            own = value;
            Write?.Invoke(value);
        }
    }
}
