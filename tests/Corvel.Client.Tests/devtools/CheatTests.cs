/*
 * Plays an installed game as a prepared player and tries what the developer tools offer: one test
 * opens the popups with sample data, the other presses the menu entries that take no parameters.
 * Both go through Begin and then drive the game by hand with Play and Until. The popup test
 * gathers its failures and judges them at the end, the menu test asks the game once after all
 * presses.
 */
namespace Corvel.Client.Tests.DevTools;

using Corvel.Client.Tests.App.Boot;
using Corvel.DevTools;
using Corvel.Tests;
using Orlend.Sdk.DebugMenu;
using Orlend.Sdk.StateManagement.Dravo;

/// <summary>What the menu offers works on the game as it is.</summary>
public sealed class CheatTests : IDisposable
{
    readonly InstalledGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void EveryPopupOpensWithSomethingToLookAt()
    {
        Begin("AllOpen");
        var moor = RunningGame.Services.GetRequiredSingleton<AdventureFirstVisitStrategy>().ExecuteAsync();
        game.Until(() => moor.IsCompleted);
        var failures = new List<string>();
        foreach (var popup in SampleData.Popups)
        {
            // Only lines that come after this count are charged to this popup.
            var before = game.Log.Count();
            try
            {
                var opening = PopupController.ShowPopup(popup, RunningGame.Services, SampleData.MakeFor(popup));
                game.Until(() => opening.IsCompleted);
                opening.Ended();
                game.Play(.5);
            }
            catch (Exception exception)
            {
                // Kept instead of thrown, so that one run names all the popups that fail.
                failures.Add($"{popup}: {exception.Message}");
            }
            failures.AddRange(game.Log.Skip(before).Where(line => line.StartsWith("Error", StringComparison.Ordinal) && !line.Contains("Sample")).Select(line => $"{popup}: {line}"));
            // Also reached after a failure, so that a popup left open does not stand in the way of
            // the next one.
            foreach (var open in Popups.Visible) open.Get<PopupController>()!.CancelPopup();
            game.Play(.1);
        }
        Assert.True(failures.Count == 0, string.Join("\n", failures));
    }

    public static TheoryData<string> Players => [.. PreparedPlayer.All.Select(player => player.Name)];

    /// <summary>On the map. What cannot be done there says so in the menu, and in the log as a warning.</summary>
    [Theory]
    [MemberData(nameof(Players))]
    public void EverythingThatAsksNothingCanBePressed(string player)
    {
        Begin(player);
        DebugMenuManager.Instance.RefreshItems();
        // The list is made before the first press, so the loop does not walk a tree that a press
        // may change.
        foreach (var item in DebugMenuManager.Instance.Root.All.Where(item => item.Entry is { IsLabel: false } entry && entry.Method.GetParameters().Length == 0).ToList())
        {
            // Whoever begins anew waits for the whole game each time.
            if (item.Parent!.Title == "Begin as") continue;
            var menu = World.Find<DebugMenuPopup>()!;
            menu.OpenMenu();
            // The parent is shown first because the button is then looked for by its title alone.
            menu.ShowMenu(item.Parent);
            menu.Owner.AllInChildren<Button>().First(button => button.Owner.InChildren<Text>()?.Value == item.Title).Click();
            game.Play(.5);
            menu.CloseMenuCompletely();
        }
        game.AssertIsWell();
    }

    void Begin(string player)
    {
        game.Start();
        DeveloperTools.Start(["--as", player]);
        game.Enter();
    }
}
