namespace Corvel.Benchmarks;

using Corvel.DevTools;

/// <param name="Go">Ends where the player can go on.</param>
/// <param name="Look">Stays there for a moment.</param>
sealed record Way(string Name, Action Go, Action Look);

/// <summary>Every way that a player can go, from the game's own lists.</summary>
sealed class Ways(Walk walk)
{
    const string Map = "StoryState", Battle = "CombatState", Results = "MissionResultsState";

    /// <summary>In seconds.</summary>
    const double Moment = 1.5, Turns = 10, Victory = 5;

    static IStateMachine Screens => RunningGame.Screens;

    public Way Title => new("the title", () =>
    {
        LiveGame.Start();
        SceneObject.Create("Guest").Add<SeasonedGuest>();
        walk.Until(() => LiveGame.State == "MainState");
    }, static () => { });

    /// <summary>Touched at once: the button leads on when the game is ready.</summary>
    public Way Play => new("PLAY", () =>
    {
        // It would lead away from the map.
        ResourceGeneratorVisits.Current.WasPrompted = true;
        Loop.Context.Post(static _ => World.Find<TitleViewController>()!.Play(new()).Forget(), null);
        walk.Until(() => LiveGame.State == Map && IsFree);
    }, Look);

    /// <summary>Plays until the player has come to the map.</summary>
    public void Begin()
    {
        Title.Go();
        Play.Go();
        // Some things take a moment longer: a prepared player's hints, for one.
        GoToMap();
    }

    /// <summary>The game is on the map.</summary>
    public IReadOnlyList<Way> FindAll() => [.. SampleData.Screens.Select(Visit), .. SampleData.Popups.Select(Open), .. FindFilms(), .. FindFights()];

    public void GoToMap()
    {
        foreach (var open in Popups.Visible) open.Get<PopupController>()!.CancelPopup();
        if (LiveGame.State != Map) walk.Do(() => GoToPlace(Map));
        walk.Until(() => IsFree);
        walk.Play(Moment);
    }

    /// <summary>Nothing lies over the screen or is on the move.</summary>
    static bool IsFree => !PopupController.TransitionActive && !TransitionOverlayManager.Instance.OverlaySwitch.IsTouchTarget;

    Way Visit(string screen) => new(screen, () =>
    {
        walk.Do(() => Doors.LeadsToPlace(screen) ? GoToPlace(screen) : Screens.EnterAsync(screen, ScreenData.For(screen, RunningGame.Services)));
        walk.Until(() => IsFree);
    }, Look);

    Way Open(string popup) => new(popup, () =>
    {
        walk.Do(() => SampleData.ShowAsync(popup));
        walk.Until(() => IsFree);
    }, Look);

    IEnumerable<Way> FindFilms()
    {
        var story = RunningGame.Content.GetStoryProvider();
        return story.GetChapterDefinitions().SelectMany(chapter => story.GetChapterVideoDefinitions(chapter.ChapterNumber)).Select(film => new Way($"Newsreel {film.Id}",
            () => walk.Do(() => World.Find<VideoPlayerBehavior>()!.PlayVideoWithAddressableAssetAsync(film.VideoAddress!, CancellationToken.None)), Look));
    }

    /// <summary>The last battle of each place that is fought in.</summary>
    IEnumerable<Way> FindFights()
    {
        var content = RunningGame.Content;
        IEnumerable<(string Level, string Place)> battles =
        [
            .. content.GetStoryProvider().GetMissionDefinitions().Select(static mission => (mission.LevelId, mission.BattleBackgroundPrefab)),
            .. content.GetGameData().LabDefinitionProvider.Definitions.SelectMany(static lab => lab.FloorsForValidation).Select(static floor => (floor.BattleLevelDefinitionId, floor.BattleBackgroundPrefab)),
            .. content.GetEnragedClubBossProvider().EnragedClubBossDefinitions.Values.Select(static boss => (boss.BattleLevelDefinitionId, boss.BattleBackgroundPrefab)),
        ];
        return battles.GroupBy(static battle => battle.Place).Select(static there => there.Last())
            .Select(battle => Fight($"Fight {battle.Place[(battle.Place.LastIndexOf('/') + 1)..]}", () => battle)).Append(Fight("Fight Moor", FindMoorBattle));
    }

    /// <summary>The moor's own documents are read when somebody goes there.</summary>
    (string Level, string Place) FindMoorBattle()
    {
        walk.Do(RunningGame.Services.GetRequiredSingleton<AdventureFirstVisitStrategy>().ExecuteAsync);
        var last = RunningGame.Content.GetAdventureData().GetAdventureMissionDefinitions()[^1];
        return (last.LevelId, last.BattleBackgroundPrefab);
    }

    Way Fight(string name, Func<(string Level, string Place)> find) => new(name, () =>
    {
        var (level, place) = find();
        walk.Do(() =>
        {
            RunningGame.Pipeline.ExecuteCommand(new PrepareLevelCommand(RunningGame.Player, level, place));
            return GoToPlace(Battle);
        });
        walk.Until(static () => World.Find<BattleSceneSetup>() is { InputLocked: false });
    }, () =>
    {
        walk.Do(GameCheats.FillMana);
        SeenGame.LetFight();
        walk.Play(Turns);
        walk.Until(static () => LiveGame.State == Results || World.Find<TurnOperationsClient>() is { TurnAnimating: false });
        if (LiveGame.State != Results) GameCheats.Win();
        walk.Until(static () => LiveGame.State == Results);
        walk.Play(Victory);
    });

    static Task GoToPlace(string place) => Screens.GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath(place));

    void Look() => walk.Play(Moment);
}
