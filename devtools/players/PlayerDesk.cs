namespace Corvel.DevTools;

/// <summary>Exchanges the player whom the device keeps: for a prepared one, or for a copy that was kept under a name.</summary>
public sealed class PlayerDesk : Component, ISessionGuest
{
    PreparedPlayer? _next;
    string? _copyToTakeBack;

    static string Copies => Path.Combine(AppInfo.PersistentPath, "kept");

    /// <summary>The desk of this world; it outlives the scenes.</summary>
    public static PlayerDesk Open()
    {
        if (World.Find<PlayerDesk>() is { } open) return open;
        var place = SceneObject.Create(nameof(PlayerDesk));
        place.SurviveSceneLoads();
        return place.Add<PlayerDesk>();
    }

    /// <summary>Who has not come yet: a session has to begin first.</summary>
    public PreparedPlayer? Expected => _next;

    /// <summary>At the next start of the game, this player takes the place of the one who is there.</summary>
    public void BeginAs(PreparedPlayer player) => (_next, _copyToTakeBack) = (player, null);

    /// <summary>Starts the game anew for it.</summary>
    public Task BeginNowAs(PreparedPlayer player)
    {
        BeginAs(player);
        return RunningGame.Bootstrapper.ReloadGameAsync();
    }

    public void TakeBack(string name) => (_next, _copyToTakeBack) = (null, name);

    public static IReadOnlyList<string> GetCopies() =>
        Directory.Exists(Copies) ? [.. Directory.EnumerateFiles(Copies).Select(Path.GetFileName).Order()!] : [];

    public static void Keep(SaveFolder saves, string name)
    {
        if (name.Length == 0 || Path.GetFileName(name) != name)
            throw new ArgumentException($"\"{name}\" is no name for a copy.");
        // Whoever hides the window saves everything, at once.
        World.Current.TellAll(AppEvent.Paused);
        World.Current.TellAll(AppEvent.Resumed);
        saves.Copies.Write(saves.ReadAll(), new(Path.Combine(Copies, name)));
    }

    void ISessionGuest.BeforeSession(IocContainer services)
    {
        var saves = services.GetRequiredSingleton<SaveFolder>();
        if (_next is not null) saves.BeginAnew();
        if (_copyToTakeBack is not null) saves.Restore(new SaveCopy(Path.Combine(Copies, _copyToTakeBack)).Read());
        _copyToTakeBack = null;
    }

    void ISessionGuest.OnPlayerReady(IocContainer services)
    {
        var player = services.GetRequiredSingleton<PlayerModel>();
        // A game service keeps whom it knows.
        if (_next is null || player.StoryProgressModel.DefaultDifficultyProgress is not { CurrentChapterNumber: 1, CurrentMissionNumber: 1 })
            return;
        var pipeline = services.GetRequiredSingleton<ICommandPipeline>();
        _next.Prepare(pipeline, player, pipeline.ContentManager!);
        TakeHintsAsync(services, _next).Forget();
        if (_next.HasClub) FoundClubAsync(services).Forget();
        _next = null;
        pipeline.SaveModels();
    }

    /// <summary>They are read after the player.</summary>
    static async Task TakeHintsAsync(IocContainer services, PreparedPlayer player)
    {
        while (services.GetSingleton<ITutorialController>() is null) await Loop.NextFrame();
        var pipeline = services.GetRequiredSingleton<ICommandPipeline>();
        player.TakeHints(pipeline, services.GetRequiredSingleton<PlayerModel>(), pipeline.ContentManager!);
    }

    /// <summary>Nobody waits for it: what the device would answer in its own time comes at once.</summary>
    static async Task FoundClubAsync(IocContainer services)
    {
        while (services.GetSingleton<ClubController>() is null) await Loop.NextFrame();
        var founding = services.GetRequiredSingleton<ClubController>().CreateClubAsync(
            services.GetRequiredSingleton<PlayerModel>(), isOpen: true, "Lamplighters", "We meet on Thursdays.", "Club_Badge_Lantern", requiredLevel: 2,
            ProfanityStatus.Clean, ProfanityStatus.Clean, CorvelLanguageCode.en_US);
        while (!founding.IsCompleted)
        {
            World.Find<PlexaCommandPipeline>()!.AnswerAtOnce();
            await Loop.NextFrame();
        }
        await founding;
    }
}
