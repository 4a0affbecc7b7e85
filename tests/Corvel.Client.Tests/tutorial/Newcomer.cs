namespace Corvel.Client.Tests.Tutorial;

using System.Numerics;

/// <summary>Somebody who has never seen the game, and touches whatever can be touched until it goes on.</summary>
sealed class Newcomer(InstalledGame game)
{
    /// <summary>What leads on, on any screen, the most urgent first.</summary>
    static readonly string[] Buttons = ["Next", "Collect", "Claim", "Leave", "Fight", "Play"];

    int _tries;

    public InstalledGame Game => game;

    /// <summary>The step that the running tutorial waits in; empty without one.</summary>
    public string Step => game.Bootstrapper.IocContainer.GetSingleton<TutorialController>()?.CurrentStepId ?? "";

    public int Mission => game.Player.StoryProgressModel.DefaultDifficultyMission;

    /// <summary>Plays on until it is so.</summary>
    public void PlayUntil(Func<bool> condition, double atMostSeconds = 600)
    {
        for (var left = atMostSeconds; !condition(); left -= .5)
        {
            // While the game loads, frames may outrun the disk.
            if (game.State is "MainState" or "")
            {
                game.Until(() =>
                {
                    if (game.State == "MainState" && World.FindObject("Play")?.Get<Button>() is { CanAnswer: true } play)
                        play.Click();
                    return condition() || game.State is not ("MainState" or "");
                });
                continue;
            }
            if (left < 0)
                throw new TimeoutException($"Held fast in \"{game.State}\" at \"{Step}\". {string.Join('\n', game.Log.TakeLast(20))}");
            Act();
            for (var i = 0; i < 10 && !condition(); i++) game.Play(.05);
        }
    }

    /// <summary>Lets a small child have the game for a while.</summary>
    public void TouchAnywhere(double seconds, int seed)
    {
        var random = new Random(seed);
        for (var left = seconds; left > 0; left -= .2)
        {
            var from = AnyPoint();
            Pointers.Current.Press(from);
            game.Play(.05);
            if (random.Next(2) == 0) Pointers.Current.Move(from = AnyPoint());
            game.Play(.05);
            Pointers.Current.Release(from);
            game.Play(.1);
        }

        Vector2 AnyPoint() => new(random.Next((int)Screen.Width), random.Next((int)Screen.Height));
    }

    void Act()
    {
        if (PopupController.IsAnyPopupOpen || game.State != "CombatState") TouchButton();
        else if (World.Find<BattleSceneSetup>() is { InputLocked: false }) Swap();
    }

    void TouchButton()
    {
        foreach (var name in Buttons)
        {
            if (World.FindObject(name)?.Get<Button>() is not { CanAnswer: true }) continue;
            game.Touch(name);
            return;
        }
        // Nothing here leads on: back, then.
        game.Bootstrapper.GoBack();
    }

    /// <summary>One swap after the other: some may not be wanted now.</summary>
    void Swap()
    {
        var board = World.Find<GemGridController>()!;
        var swaps = new AllowedPermutationsResolver(board.GemGrid, onlyFirst: false, null).AllowedPermutations;
        if (swaps.Count == 0) return;
        var swap = swaps[_tries++ % swaps.Count];
        Drag(board, swap.Tile, swap.Pair);
    }

    public static void Drag(GemGridController board, GridIndex tile, GridIndex pair)
    {
        var (from, to) = (At(tile), At(pair));
        Pointers.Current.Press(from);
        Loop.Step(.02f);
        Pointers.Current.Move(to);
        Loop.Step(.02f);
        Pointers.Current.Release(to);

        Vector2 At(GridIndex cell)
        {
            var place = Camera.Main!.WorldToScreen(board.Grid.GetTilePositionWorld(cell));
            return new(place.X, place.Y);
        }
    }
}
