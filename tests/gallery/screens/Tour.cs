namespace Corvel.Gallery;

using System.Numerics;
using Corvel.DevTools;

/// <summary>Leads a prepared player, who has had all lessons, to any screen or popup of the game. Nobody needs a window for it.</summary>
sealed class Tour : IDisposable
{
    const string Title = "MainState", Map = "StoryState", Battle = "CombatState", Results = "MissionResultsState";

    readonly QuietGame game = new();

    /// <param name="language">Such as "de-DE", or "longer" for English with longer words.</param>
    /// <param name="width">Of the window, in pixels; its shape decides how much fits on a page.</param>
    public Tour(string player, string language = "en-US", int width = (int)Screen.Width, int height = (int)Screen.LeastHeight)
    {
        game.Prepare = () =>
        {
            Stage.Current.Resize(width, height);
            SceneObject.Create("Guest").Add<SeasonedGuest>();
            if (language == LongerTexts.Name) SceneObject.Create("Speaker").Add<LongWindedGuest>();
            else Prefs.SetString("Profile.Generic.Language", language);
        };
        game.Start(PreparedPlayer.Find(player)).Until(() => game.State == Title);
    }

    /// <summary>Every screen and every popup, by the names that <see cref="Show"/> takes.</summary>
    public IReadOnlyList<string> FindNames()
    {
        // The home screens come with the map.
        GoToMap();
        return [Title, .. SampleData.Screens, Battle, Results, .. SampleData.Popups];
    }

    /// <summary>Begins at the map, with nothing on top of it.</summary>
    /// <param name="way">A popup, or the states to go to, one after another, and what to touch there: "RosterState/Promote/Candidate_0". "Member#1" is the second of those. "Neighbours" puts the player into a full club, "Fights" lets it fight its boss, "Rests" waits until that one has gone to sleep, "Days#5" lets five days pass, and "Won" shows the results of a victory.</param>
    public void Show(string way)
    {
        if (way == Title)
        {
            if (game.State != Title) Restart();
            return;
        }
        GoToMap();
        if (Popups.Names.Contains(way))
        {
            Await(SampleData.ShowAsync(way));
            return;
        }
        foreach (var (index, step) in way.Split('/', StringSplitOptions.RemoveEmptyEntries).Index()) Go(step, isFirst: index == 0);
    }

    public void Play(double seconds) => game.Play(seconds);

    public void Dispose() => game.Dispose();

    void GoToMap()
    {
        if (World.Find<ErrorCanvas>() is { IsShowing: true }) Restart();
        if (game.State == Title)
        {
            game.Enter();
            game.Play(3);
        }
        foreach (var open in Popups.Visible) open.Get<PopupController>()!.CancelPopup();
        game.Play(.5);
        Await(game.Services.GetRequiredSingleton<IStateMachine>().GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath(Map)));
    }

    void Restart()
    {
        game.Bootstrapper.ReloadGameAsync().Forget();
        game.Until(() => game.State == Title);
    }

    void Go(string step, bool isFirst)
    {
        if (game.State == step) return;
        switch (step)
        {
            case "Neighbours":
                Await(ClubCheats.BringNeighbours());
                game.Play(20);
                break;
            case "Fights":
                game.Play(2);
                ClubCheats.LetNeighboursFight();
                game.Play(20);
                break;
            case "Rests":
                game.Play(2);
                var boss = game.Services.GetRequiredSingleton<ClubController>().SharedModel!.Boss!;
                game.Clock.Advance(boss.BossTimer!.TimeLeft(game.Services.GetRequiredSingleton<ICommandPipeline>().Time, BossTimerState.Active) / 1000.0 + 60);
                game.Play(2);
                break;
            case var _ when step.StartsWith("Days#", StringComparison.Ordinal):
                game.Clock.Advance(TimeSpan.FromDays(int.Parse(step["Days#".Length..])).TotalSeconds);
                game.Play(2);
                break;
            case Battle:
                Fight();
                break;
            case Results:
                Fight();
                Touch("Pause");
                game.Play(1);
                Touch("Flee");
                game.Until(() => game.State == Results);
                break;
            case "Won":
                Fight();
                GameCheats.Win();
                game.Until(() => game.State == Results);
                break;
            case var _ when !Doors.LeadsToState(step):
                game.Play(1);
                Touch(step);
                game.Play(2);
                break;
            // Places give way to each other; other screens lie on top of them.
            case var _ when isFirst && Doors.LeadsToPlace(step):
                Await(game.Services.GetRequiredSingleton<IStateMachine>().SwitchAsync(step));
                break;
            default:
                game.Open(step);
                game.Until(() => !TransitionOverlayManager.Instance.OverlaySwitch.IsTouchTarget);
                break;
        }
    }

    /// <summary>The next mission of the story, up to the player's first move.</summary>
    void Fight()
    {
        game.ChooseMission();
        game.Services.GetRequiredSingleton<IStateMachine>().GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath(Battle));
        game.Until(() => World.Find<BattleSceneSetup>() is { InputLocked: false });
    }

    void Await(Task change)
    {
        game.Until(() => change.IsCompleted);
        change.GetAwaiter().GetResult();
    }

    /// <exception cref="InvalidOperationException">A finger would not reach it.</exception>
    static void Touch(string name)
    {
        var words = name.Split('#');
        var place = World.FindAll<Button>().Where(button => button.Owner.Name == words[0]).ElementAtOrDefault(words.Length > 1 ? int.Parse(words[1]) : 0)?.Owner
            ?? throw new InvalidOperationException($"No button to be seen is called \"{name}\", only {string.Join(", ", World.FindAll<Button>().Select(button => button.Owner.Name).Distinct())}.");
        var middle = place.InParents<Canvas>()!.ToScreen(Vector3.Transform(Vector3.Zero, place.WorldMatrix));
        var top = Input.HitsAt(middle) is [var hit, ..] ? hit.Owner : null;
        if (top?.InParents<Button>()?.Owner != place)
            throw new InvalidOperationException($"Nobody can touch \"{name}\": {(top is null ? "it lies outside of the screen" : $"{top.Path} lies over it")}.");
        Pointers.Current.Press(middle);
        Pointers.Current.Release(middle);
    }
}
