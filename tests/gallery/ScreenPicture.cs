namespace Corvel.Gallery;

using System.Numerics;
using Corvel.DevTools;

/// <summary>Plays the whole game, without a window, as far as one of its screens, as one of the prepared players sees it.</summary>
static class ScreenPicture
{
    /// <param name="way">The states to go to from the map, one after another, and what to touch there: "RosterState/Promote/Candidate_0". "Member#1" is the second of those. "Neighbours" puts the player into a full club, and "Fights" lets it fight its boss.</param>
    public static int Take(string player, string way, string picture, float seconds)
    {
        using var game = new QuietGame();
        game.Start(PreparedPlayer.Find(player)).Enter();
        game.Play(3);
        CloseNews(game);
        var screens = game.Services.GetRequiredSingleton<IStateMachine>();
        foreach (var (index, state) in way.Split('/', StringSplitOptions.RemoveEmptyEntries).Index())
        {
            if (game.State == state) continue;
            if (state == "Neighbours")
            {
                var coming = ClubCheats.BringNeighbours();
                game.Until(() => coming.IsCompleted);
                coming.GetAwaiter().GetResult();
                game.Play(20);
                continue;
            }
            if (state == "Fights")
            {
                game.Play(2);
                ClubCheats.LetNeighboursFight();
                game.Play(20);
                continue;
            }
            if (!state.EndsWith("State", StringComparison.Ordinal))
            {
                Touch(state);
                game.Play(2);
                continue;
            }
            if (state == "CombatState")
            {
                Fight(game);
                continue;
            }
            // Places give way to each other; other screens lie on top of them.
            if (index > 0 || !Doors.LeadsToPlace(state))
            {
                game.Open(state);
                continue;
            }
            var change = screens.SwitchAsync(state);
            game.Until(() => change.IsCompleted);
            change.GetAwaiter().GetResult();
        }
        game.Play(seconds);
        using var photograph = Stage.Current.Photograph();
        photograph.SavePng(picture);
        return 0;
    }

    /// <summary>The next mission of the story, up to the player's first move.</summary>
    static void Fight(QuietGame game)
    {
        var player = game.Player;
        game.Services.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new InitializeCurrentStoryMissionCommand(player.CurrentMission, player.StoryProgressModel, player));
        game.Services.GetRequiredSingleton<IStateMachine>().GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath("CombatState"));
        game.Until(() => World.Find<BattleSceneSetup>() is { InputLocked: false });
    }

    /// <summary>What opens by itself would lie over the picture.</summary>
    static void CloseNews(QuietGame game)
    {
        while (Popups.Visible.Select(popup => popup.Get<PopupController>()!).FirstOrDefault(popup => popup.HoldsPlayer) is { } news)
        {
            news.ClosePopup(null);
            game.Play(3);
        }
    }

    static void Touch(string name)
    {
        var words = name.Split('#');
        var place = World.FindAll<Button>().Where(button => button.Owner.Name == words[0]).ElementAtOrDefault(words.Length > 1 ? int.Parse(words[1]) : 0)?.Owner
            ?? throw new KeyNotFoundException($"No button to be seen is called \"{name}\", only {string.Join(", ", World.FindAll<Button>().Select(button => button.Owner.Name).Distinct())}.");
        var middle = place.InParents<Canvas>()!.ToScreen(Vector3.Transform(Vector3.Zero, place.WorldMatrix));
        Pointers.Current.Press(middle);
        Pointers.Current.Release(middle);
    }
}
