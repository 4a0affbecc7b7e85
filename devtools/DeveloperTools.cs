namespace Corvel.DevTools;

/// <summary>Everything that developers have inside the game, and no release contains.</summary>
public static class DeveloperTools
{
    const string BeginAsOption = "--as";

    /// <summary>Puts the tools into the world before the game starts. <c>--as AllOpen</c> begins as that prepared player.</summary>
    /// <returns>What is left of the arguments.</returns>
    public static string[] Start(string[] arguments)
    {
        var desk = PlayerDesk.Open();
        var option = Array.IndexOf(arguments, BeginAsOption);
        if (option < 0 || option + 1 >= arguments.Length) return arguments;
        desk.BeginAs(PreparedPlayer.Find(arguments[option + 1]));
        return [.. arguments[..option], .. arguments[(option + 2)..]];
    }
}
