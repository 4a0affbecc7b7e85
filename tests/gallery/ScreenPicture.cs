namespace Corvel.Gallery;

using Corvel.DevTools;
using Corvel.Engine;
using Corvel.Tests;
using Orlend.Sdk.Ioc;
using Orlend.Sdk.StateManagement;

/// <summary>Plays the whole game, without a window, as far as one of its screens, as one of the prepared players sees it.</summary>
static class ScreenPicture
{
    /// <param name="way">The states to go to from the map, one after another: "CharacterRosterState/CharacterDetailsState".</param>
    public static int Take(string player, string way, string picture, float seconds)
    {
        using var game = new QuietGame();
        game.Start(PreparedPlayer.Find(player)).Enter();
        game.Play(3);
        var screens = game.Services.GetRequiredSingleton<IStateMachine>();
        foreach (var (index, state) in way.Split('/', StringSplitOptions.RemoveEmptyEntries).Index())
        {
            if (game.State == state) continue;
            // Places give way to each other; other screens lie on top of them.
            var change = index == 0 ? screens.SwitchAsync(state) : screens.EnterAsync(state);
            game.Until(() => change.IsCompleted);
            change.GetAwaiter().GetResult();
        }
        game.Play(seconds);
        using var photograph = Stage.Current.Photograph();
        photograph.SavePng(picture);
        return 0;
    }
}
