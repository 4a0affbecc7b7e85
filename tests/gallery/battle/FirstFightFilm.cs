namespace Corvel.Gallery;

using System.Globalization;
using System.Numerics;

/// <summary>Plays the first fight of a newcomer who does what the hand shows, and draws it again and again.</summary>
static class FirstFightFilm
{
    /// <param name="folder">Gets the pictures; their names are the seconds since the screen of the battle has opened.</param>
    /// <param name="step">Seconds from one picture to the next.</param>
    public static int Take(string folder, float step, int pictures)
    {
        Directory.CreateDirectory(folder);
        using var game = new QuietGame();
        game.Start().Until(() => game.State == "MainState");
        _ = World.Find<TitleViewController>()!.Play(new());
        game.Until(() => game.State == "CombatState");
        for (var taken = 0; taken < pictures; taken++)
        {
            game.Play(step);
            using (var photograph = Stage.Current.Photograph())
                photograph.SavePng(Path.Combine(folder, (taken * step).ToString("000.00", CultureInfo.InvariantCulture) + ".png"));
            Answer(game);
        }
        return 0;
    }

    static void Answer(QuietGame game)
    {
        if (PopupController.IsPopupOpen("CharacterDialog"))
            Drag(game, new(Screen.Width / 2, Screen.Height / 2), default);
        else if (World.Find<ManualTargetingController>() is { ValidEnemyTargets: [var foe, ..], IsManualSelectionOngoing: true })
            Drag(game, ToScreen(World.Find<CombatEnemyGrid>()!.GetEnemyBoundsInWorldSpace(foe.LocalId).Center), default);
        else if (World.Find<FollowTransformController>()?.TargetTransform is { IsSeen: true } target)
            Drag(game, target.ScreenPoint, FindWay(game));
    }

    /// <summary>To the cell beside, as the lesson wants it; a tap leads nowhere.</summary>
    static Vector2 FindWay(QuietGame game)
    {
        var step = game.Services.GetRequiredSingleton<TutorialController>().CurrentStepId;
        var wanted = game.Services.GetRequiredSingleton<ICommandPipeline>().ContentManager!.GetTutorialData().TutorialSteps.First(record => record.Id == step);
        return wanted.StepType == nameof(WaitForSwapGems)
            ? new Vector2(int.Parse(wanted.Param3!, CultureInfo.InvariantCulture) - int.Parse(wanted.Param1!, CultureInfo.InvariantCulture), 0) * World.Find<GemGridController>()!.Grid.CellSize.X * Screen.UnitsPerWorldUnit
            : default;
    }

    static void Drag(QuietGame game, Vector2 from, Vector2 way)
    {
        Pointers.Current.Press(from);
        game.Play(.05);
        if (way != default) Pointers.Current.Move(from + way);
        game.Play(.05);
        Pointers.Current.Release(from + way);
    }

    static Vector2 ToScreen(Vector3 place)
    {
        var seen = Camera.Main!.WorldToScreen(place);
        return new(seen.X, seen.Y);
    }
}
