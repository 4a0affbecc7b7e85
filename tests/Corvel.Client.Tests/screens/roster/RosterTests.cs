namespace Corvel.Client.Tests.Screens;

public sealed class RosterTests : IDisposable
{
    readonly InstalledGame game = new InstalledGame().Start();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ATouchLeadsToTheHeroAmongThoseThatAreListedAndTheNextVisitListsAll()
    {
        game.Enter();
        game.TouchUntil("Heroes", "RosterState");
        game.Touch("CraftTab");
        game.Play(.5);
        game.Touch("RosterHero_0");
        game.Until(() => game.State == "CharacterDetailsState");
        game.Play(1);
        var details = World.Find<CharacterDetailsViewController>()!;
        var hero = details.SelectedCharacter!;
        details.OnSelectNextCharacter(new());
        Assert.Equal((FactionColor.R, hero), (hero.Faction, details.SelectedCharacter));

        Assert.True(game.Bootstrapper.GoBack());
        game.Until(() => game.State == "RosterState");
        game.Play(2);
        game.TouchUntil("Journey", "StoryState");
        game.TouchUntil("Heroes", "RosterState");
        Assert.Equal(game.Player.MainInventory.Characters.Count(), CountCards());
        game.AssertIsWell();
    }

    /// <summary>As from the market, which lies over the page.</summary>
    [Fact]
    public void WhoeverComesWhileThePageIsOpenStandsAmongTheOthers()
    {
        game.Enter();
        game.TouchUntil("Heroes", "RosterState");
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new ReceiveItemsCommand(game.Player, "Character{Hero_MossieCrake(1)}"));
        game.Play(.5);
        Assert.Equal(game.Player.MainInventory.Characters.Count(), CountCards());
    }

    [Fact]
    public void WhoCouldPutSomethingOnIsMarked()
    {
        game.Enter();
        game.OpenMission(1, chapter: 2);
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new ReceiveItemsCommand(game.Player, "Equipment{Gear_EmberHead1(1)}"));
        game.TouchUntil("Heroes", "RosterState");
        game.Play(1);
        var cards = World.FindAll<Button>().Select(card => card.Owner).Where(card => card.Name.StartsWith("RosterHero", StringComparison.Ordinal)).ToList();
        Assert.Equal([FactionColor.R], cards.Where(card => card.Children.First(part => part.Name == "Clothes").ActiveSelf)
            .Select(card => ((InventoryItem)card.Get<DataContext>()!.ViewModelInstance!).Faction).Distinct());
    }

    static int CountCards() => World.FindAll<Button>().Count(card => card.Owner.Name.StartsWith("RosterHero", StringComparison.Ordinal));
}
