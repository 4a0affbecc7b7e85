namespace Corvel.DevTools;

using System.Globalization;
using Orlend.Sdk.DebugMenu;

/// <summary>Everything that developers have inside the game, and no release contains.</summary>
public static class DeveloperTools
{
    const int FirstPort = 8080;

    /// <summary>
    /// Puts the tools into the world, once it has a window. <c>--as AllOpen</c> begins as that prepared player, <c>--tester 4711</c>
    /// lets the tester play, <c>--outside</c> opens the game to other programs, <c>--service</c> joins a game service of this machine,
    /// <c>--log-desk</c> says where the log can be sent, <c>--name</c> signs in with a games platform that is as large as this program.
    /// </summary>
    /// <returns>What is left of the arguments.</returns>
    public static string[] Start(string[] arguments, GameWindow? window = null)
    {
        KnownTypes.Register(typeof(DeveloperTools).Assembly);
        var left = arguments.ToList();
        var desk = PlayerDesk.Open();
        desk.Owner.Add<MovableClock>();
        desk.Owner.Add<OutsideEventLog>();
        if (Take(left, "--service") is { } address)
            desk.Owner.Add<ServiceVisit>().Plan(address, Take(left, "--trust") ?? throw new ArgumentException("--service needs --trust and the file of its certificate."));
        if (Take(left, "--log-desk") is { } logDesk)
            BuildConfiguration.Active.CustomRuntimeSettings.Insert(0, new() { Name = LogUpload.Setting, Value = logDesk });
        if (Take(left, "--name") is { } name) LocalPlatformSdk.Begin(name);
        if (Take(left, "--seat")?.Split('/') is [var seat, var seats])
            window?.Sit(int.Parse(seat, CultureInfo.InvariantCulture), int.Parse(seats, CultureInfo.InvariantCulture));
        AddMenu();
        if (window is not null) Work.Listener = new StandstillWarning();
        if (Take(left, "--as") is { } player) desk.BeginAs(PreparedPlayer.Find(player));
        AddTester(Take(left, "--tester") is { } seed ? int.Parse(seed, CultureInfo.InvariantCulture)
            : BuildConfiguration.Active.TryGetCustomRuntimeSetting<int>("MonkeyTester.Seed", out var given) && given != 0 ? given : null);
        if (left.Remove("--outside") || BuildConfiguration.Active.EnableTestRunnerInPlayMode)
            desk.Owner.Add<GameModelRestAccess>().Open(FirstPort, Path.Combine(AppInfo.PersistentPath, "outside.txt"));
        return [.. left];
    }

    /// <summary>
    /// <c>--folder</c> keeps everything about the player in a folder of its own: several windows can be open at once, each with another player.
    /// </summary>
    public static AppFolders ChooseFolders(ref string[] arguments, AppFolders usual)
    {
        var left = arguments.ToList();
        var folder = Take(left, "--folder");
        if (folder is null && left.Contains("--service"))
            throw new ArgumentException("--service needs --folder: the player of a test service lies apart from yours.");
        arguments = [.. left];
        return folder is null ? usual : usual with { Persistent = Path.GetFullPath(folder), Cache = Path.GetFullPath(Path.Combine(folder, "cache")) };
    }

    static string? Take(List<string> arguments, string option)
    {
        var place = arguments.IndexOf(option);
        if (place < 0 || place + 1 >= arguments.Count) return null;
        var value = arguments[place + 1];
        arguments.RemoveRange(place, 2);
        return value;
    }

    /// <summary>Without a seed it rests, and F1 lets it do one thing.</summary>
    static void AddTester(int? seed)
    {
        var place = SceneObject.Create("Tester");
        place.SurviveSceneLoads();
        var starts = seed is null ? null : place.Add<FreshStarts>();
        var runner = place.Add<TestRunner>().WithLoggingService(new PlexaLoggingService(nameof(MonkeyTester)));
        starts?.Follow(runner);
        runner.WithTestCase<MonkeyTester>(tester =>
        {
            tester.SetSeed(seed ?? Environment.TickCount % 1_000_000).WithKeypress(Key.F1).WithCommandWeights(MonkeyTesterCommandWeightList.Player);
            if (seed is not null) tester.WithCommandInterval(.3f);
            tester.Chosen += _ => starts?.Continue();
        }).StartTesting();
    }

    static void AddMenu()
    {
        Engine.Assets.Locators.Add(new AssetFolder(Path.Combine(AppContext.BaseDirectory, "devtools")));
        DebugMenuManager.Instance.BindProvider(typeof(DeveloperTools), new DefaultDebugMenuItemProvider());
        DebugMenuManager.Instance.BindProvider(typeof(DeveloperTools), new PreparedPlayerMenu());
        DebugMenuManager.Instance.BindQuickAccessItemProvider(typeof(DeveloperTools), new DebugMenuQuickAccessItemProvider(typeof(GameCheats)));
        DebugMenuManager.Instance.BindProfileProvider(typeof(DeveloperTools), new DebugMenuProfileProvider(typeof(GameCheats)));
        DebugMenuManager.Instance.Floating.BindProvider(typeof(DeveloperTools), new FixedEntries(GameCheats.AtHand));
        ShowAsync("DebugMenuPopup").Forget();
        ShowAsync("DebugMenuFloatingPopup").Forget();
        ShowAsync("ScreenMarks").Forget();
        ShowAsync("PlayerDebugInfo").Forget();
        ShowAsync("DebugLogConsole").Forget();
    }

    /// <summary>The tools bring their own templates: what belongs to the game's assets would be in a release, too.</summary>
    static async Task ShowAsync(string template)
    {
        var view = ((SceneObject)await Engine.Assets.LoadAsync<SceneObject>(template).Task).Copy();
        view.SurviveSceneLoads();
    }
}
