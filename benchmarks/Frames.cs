namespace Corvel.Benchmarks;

using System.Diagnostics;
using Corvel.DevTools;

/// <summary>
/// Draws the real game as fast as it can: the map, the map while rewards fly and while neighbours talk, a battle while the player
/// thinks, and while the team fights.
/// </summary>
static class Frames
{
    /// <summary>So many frames pass until the runtime has compiled what is drawn often.</summary>
    const int WarmUp = 300;

    const int Width = 1080, Height = 1920, AtRest = 200, InTurns = 600, OneFlight = 40;

    public static int Run(string[] arguments)
    {
        Log.Written -= Log.WriteToConsole;
        if (arguments is ["moor"]) return RunMoor();
        using (var map = OpenMap()) MeasureMap(map);
        // In a game of its own: no talk of the map lies over the fight.
        using var game = OpenMap();
        game.Fight();
        for (var frame = 0; frame < WarmUp; frame++) game.Step();
        if (arguments is [var picture, ..])
        {
            using var photograph = Stage.Current.Photograph();
            photograph.SavePng(picture);
        }
        Measure("rest", game, AtRest);
        SeenGame.LetFight();
        Measure("turn", game, InTurns);
        return 0;
    }

    static SeenGame OpenMap()
    {
        var game = new SeenGame(PreparedPlayer.Chapter3);
        game.Game.Enter();
        game.Open(Width, Height);
        return game;
    }

    /// <summary>A whole stage of the moor with its fog: at rest, and while the eye comes nearer and goes again.</summary>
    static int RunMoor()
    {
        using var game = new SeenGame(PreparedPlayer.AllOpen);
        game.Game.Enter();
        game.Open(Width, Height);
        var services = game.Game.Services;
        Await(game, services.GetRequiredSingleton<AdventureFirstVisitStrategy>().ExecuteAsync());
        services.GetRequiredSingleton<AdventureController>().CreatePowerGatedCampaignModelsIfNeeded();
        Await(game, services.GetRequiredSingleton<CampaignInitializer>().InitializePowerGatedCampaign("CampaignBread"));
        services.GetRequiredSingleton<ICampaignController>().StartAdventure();
        Await(game, services.GetRequiredSingleton<IStateMachine>().SwitchAsync("AdventureState", ViewState.Map));
        game.Game.Until(() => PopupController.IsAnyPopupOpen && !PopupController.TransitionActive);
        ClosePopups();
        var map = World.Find<AdventureMapViewControllerComponent>()!;
        game.Game.Until(() => map.Gate.IsOpen);
        var start = Stopwatch.GetTimestamp();
        Await(game, World.Find<AdventureViewController>()!.ChangeViewStateAsync(ViewState.Map));
        Console.WriteLine($"open: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");
        game.Game.Until(() => map.Gate.IsOpen);
        var eye = World.Find<TilemapCameraMovement>()!;
        Await(game, eye.AnimateToBoundsAsync(World.Find<AdventureBackgroundTileVisualizer>()!.GetVisibleTileBounds(), CancellationToken.None));
        for (var frame = 0; frame < WarmUp; frame++) game.Step();
        Measure("moor", game, AtRest);
        var (whole, near) = (eye.Camera.OrthographicSize, false);
        Measure("zoom", game, AtRest, eachFlight: () => eye.AnimateToPositionAsync(eye.Owner.WorldPosition, (near = !near) ? 6 : whole, 1, CancellationToken.None).Forget());
        return 0;
    }

    static void ClosePopups()
    {
        foreach (var popup in Popups.Visible) popup.Get<PopupController>()!.ClosePopup(null);
    }

    static void Await(SeenGame game, Task task)
    {
        game.Game.Until(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    static void MeasureMap(SeenGame game)
    {
        for (var frame = 0; frame < WarmUp; frame++) game.Step();
        // Somebody may have had something to say.
        ClosePopups();
        for (var frame = 0; frame < WarmUp; frame++) game.Step();
        Measure("map", game, AtRest);
        Measure("flights", game, AtRest, eachFlight: () => LetRewardsFly(game.Game));
        var lines = game.Game.Services.GetRequiredSingleton<CommandPipeline>().ContentManager!.GetCharacterDialogProvider().DefinitionSequences["FirstNight"];
        var opening = PopupController.ShowPopup("CharacterDialog", game.Game.Services, new CharacterDialogSequence(lines));
        game.Game.Until(() => opening.IsCompleted && !PopupController.TransitionActive);
        Measure("talk", game, AtRest);
        opening.Result.ClosePopup(null);
    }

    /// <summary>Coins and diamonds, eight of each.</summary>
    static void LetRewardsFly(QuietGame game)
    {
        var rewards = game.Player.MainInventory.Entries.Where(item => item.DefinitionId is "Coins" or "Diamonds").Select(item =>
        {
            var place = SceneObject.Create("Reward");
            var context = place.Add<DataContext>();
            context.AssociatedViewModelType = nameof(InventoryItem);
            game.Services.Inject(context);
            var reward = place.Add<FlyingMovementBinding>();
            context.Initialize(item);
            return reward;
        }).ToList();
        game.Services.GetRequiredSingleton<MetaVfxManager>().SpawnFlyingMovement(rewards, "Default", game.Services.GetRequiredSingleton<CommandPipeline>().ContentManager!);
        foreach (var reward in rewards) reward.Owner.Destroy();
    }

    /// <summary>As many frames as asked for, or as the battle lasts.</summary>
    static void Measure(string name, SeenGame game, int most, Action? eachFlight = null)
    {
        var times = new List<double>(most);
        var screens = game.Screens;
        var state = screens.GetCurrentState();
        var (allocated, worked) = (GC.GetAllocatedBytesForCurrentThread(), Environment.CpuUsage.TotalTime);
        while (times.Count < most && screens.GetCurrentState() == state)
        {
            if (times.Count % OneFlight == 0) eachFlight?.Invoke();
            var start = Stopwatch.GetTimestamp();
            game.Step();
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        (allocated, worked) = (GC.GetAllocatedBytesForCurrentThread() - allocated, Environment.CpuUsage.TotalTime - worked);
        var average = times.Average();
        times.Sort();
        // Beside other programs the time of all cores together tells more than the clock.
        Console.WriteLine($"{name}: {average:0.0} ms/frame (p99 {times[times.Count * 99 / 100]:0.0}, all cores {worked.TotalMilliseconds / times.Count:0.0}), {allocated / times.Count} bytes/frame");
    }
}
