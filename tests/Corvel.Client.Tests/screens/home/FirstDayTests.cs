/*
 * Plays one long session through the real screens: a won fight, the task list, the shop's gift and
 * a purchase, one summon, then a quit and a restart. The fight is not fought; its outcome is
 * entered as game events in the player's rule broker. What the player owns and which badges are
 * lit is noted just before the quit and compared with the same readings after the restart. The
 * helpers ask the game's current container on each call, so they answer for whichever run is
 * active.
 */
namespace Corvel.Client.Tests.Screens;

using Corvel.Client.Tests.App.Boot;
using Orlend.Sdk.Pipeline;

/// <summary>The first day on which everything that a day brings is open, and what is left of it after a restart.</summary>
public sealed class FirstDayTests : IDisposable
{
    readonly InstalledGame game = new InstalledGame().Start();
    readonly Stage stage = new();

    /// <summary>
    /// Field initialisers run before this body, so the game has already started when the stage
    /// becomes the world's picture.
    /// </summary>
    public FirstDayTests() => World.Current.Picture = stage;

    public void Dispose()
    {
        game.Dispose();
        stage.Dispose();
    }

    [Fact]
    public void WorkPaysAndPaysForTheMarketAndARestartChangesNothing()
    {
        game.Enter();
        game.OpenMission(6);
        Do(GameEvent.CombatEnded, 3, "Victory");
        Do(GameEvent.GemsMatchedOrActivated, 200);
        ComeToRest();
        Assert.True(Badges.ShouldShowTasklistNotification());
        game.TouchUntil("Tasks", "TaskListState");
        game.Touch("CollectTasks");
        game.UntilSeen("ShopRewards");
        game.Touch("Close");
        ComeToRest();
        game.GoBack();

        game.Touch("Market");
        game.Until(() => PopupController.IsPopupOpen("Shop"));
        ComeToRest();
        foreach (var touch in new[] { "TakeGift", "Close", "Buy", "Confirm", "Close" })
        {
            game.Touch(touch);
            ComeToRest();
        }
        game.TouchUntil("Summon", "BasementState");
        game.Touch("One");
        game.Play(1);
        // The gift was a task, too.
        Assert.True(Badges.ShouldShowTasklistNotification());
        // LitBadges builds its list at once, so this holds the state before the quit and does not
        // follow the badges after the restart.
        var (before, badges) = (Owned(), LitBadges());
        Assert.Equal(6, before.Heroes);

        game.Quit();
        game.Start().Enter();
        Assert.Equal(before, Owned());
        Assert.Equal(badges, LitBadges());
        // The gift was taken before the quit, so the new run must still refuse it.
        Assert.False(game.Bootstrapper.IocContainer.GetRequiredSingleton<ShopController>().GetProduct("Today_Gift").CanPurchase);
    }

    CorvelHudNotificationHelper Badges => game.Bootstrapper.IocContainer.GetRequiredSingleton<CorvelHudNotificationHelper>();

    IEnumerable<bool> LitBadges() =>
        [Badges.ShouldShowTasklistNotification(), Badges.ShouldShowGameModeStoreNotification(), Badges.ShouldShowShopNotification(), Badges.ShouldShowGachaNotification(), Badges.ShouldShowInboxNewsNotification()];

    (long Coins, long Xp, long Diamonds, int Heroes) Owned() => (Amount("Coins"), Amount("Xp"), Amount("Diamonds"), game.Player.MainInventory.Characters.Count());

    long Amount(string id) => game.Player.MainInventory.GetAmountWithDefinitionId(id);

    void Do(GameEvent deed, int amount, params string[] tags) => game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>()
        .ExecuteCommand(new Script(_ => game.Player.EventRuleBrokerModel.EnterGameEventEntries([new(deed, amount, tags)])));

    /// <summary>
    /// The first half second lets a transition begin; without it the wait could end before one had
    /// started.
    /// </summary>
    void ComeToRest()
    {
        game.Play(.5);
        game.Until(() => !PopupController.TransitionActive);
        game.Play(.5);
    }
}
