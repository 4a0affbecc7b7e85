namespace Corvel.DevTools;

using Orlend.Sdk.DebugMenu;

/// <summary>Everything that developers have inside the game, and no release contains.</summary>
public static class DeveloperTools
{
    const string BeginAsOption = "--as";

    /// <summary>Puts the tools into the world before the game starts. <c>--as AllOpen</c> begins as that prepared player.</summary>
    /// <returns>What is left of the arguments.</returns>
    public static string[] Start(string[] arguments)
    {
        KnownTypes.Register(typeof(DeveloperTools).Assembly);
        var desk = PlayerDesk.Open();
        AddMenu();
        var option = Array.IndexOf(arguments, BeginAsOption);
        if (option < 0 || option + 1 >= arguments.Length) return arguments;
        desk.BeginAs(PreparedPlayer.Find(arguments[option + 1]));
        return [.. arguments[..option], .. arguments[(option + 2)..]];
    }

    static void AddMenu()
    {
        Engine.Assets.Locators.Add(new AssetFolder(Path.Combine(AppContext.BaseDirectory, "devtools")));
        DebugMenuManager.Instance.BindProvider(typeof(DeveloperTools), new DefaultDebugMenuItemProvider());
        DebugMenuManager.Instance.BindProvider(typeof(DeveloperTools), new PreparedPlayerMenu());
        Show("DebugMenuPopup");
        Show("DebugLogConsole");
    }

    /// <summary>The tools bring their own templates: what belongs to the game's assets would be in a release, too.</summary>
    static void Show(string template)
    {
        var view = Engine.Assets.LoadAsync<SceneObject>(template).Result!.Copy();
        view.SurviveSceneLoads();
    }
}
