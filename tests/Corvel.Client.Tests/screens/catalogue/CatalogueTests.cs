namespace Corvel.Client.Tests.Screens;

using Corvel.UI.Character;

public sealed class CatalogueTests : IDisposable
{
    readonly InstalledGame game = new InstalledGame().Start();

    public void Dispose() => game.Dispose();

    /// <summary>Who has left again stays in the book, and who is missing can be looked at like all others.</summary>
    [Fact]
    public void TheLineUnderHeroesLeadsToEverybodyWhoIsMissing()
    {
        game.Enter();
        var pipeline = game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>();
        pipeline.ExecuteCommand(new ReceiveItemsCommand(game.Player, "Character{Hero_LadyTarn(1)}"));
        var met = game.Player.MainInventory.Characters.Select(hero => hero.DefinitionId).Distinct().Count();
        pipeline.ExecuteCommand(new Script(_ => game.Player.MainInventory.Remove((InventoryItem)game.Player.MainInventory.FindCharactersByDefinitionId("Hero_LadyTarn").Single())));

        game.TouchUntil("Heroes", "RosterState");
        game.TouchUntil("Catalogue", "CharacterCatalogState");
        var book = Shown<CharacterCatalogViewModel>();
        Assert.Equal($"{met} / 20", book.CollectedEntriesCountText);
        Assert.Equal(["Hero_LadyTarn"], book.Tier1CatalogEntries.Where(entry => entry.HasBeenCollected).Select(entry => entry.DefinitionId));

        var missing = book.OrderedEntries.Last(entry => !entry.HasBeenCollected);
        _ = World.Find<CharacterCatalogViewController>()!.OnPreviewCharacter(new() { Character = missing.Definition });
        game.Until(() => game.State == "CharacterPreviewState");
        game.Play(1);
        Assert.Equal((missing.DefinitionId, false), (Shown<CharacterPreviewViewModel>().CharacterDefinition.Id, Shown<CharacterPreviewViewModel>().HasBeenCollected));
        Assert.All(Shown<CharacterPreviewViewModel>().Abilities, ability => Assert.False(ability.IsLocked));
        game.Touch("PreviousHero");
        game.Play(1);
        var order = book.OrderedEntries.Select(entry => entry.DefinitionId).ToList();
        Assert.Equal(order[order.IndexOf(missing.DefinitionId) - 1], Shown<CharacterPreviewViewModel>().CharacterDefinition.Id);
        game.GoBack();
        Assert.Equal("CharacterCatalogState", game.State);
        game.AssertIsWell();
    }

    [Theory]
    [InlineData("Heroes", "RosterState", "Shape")]
    [InlineData("Summon", "BasementState", "Face")]
    public void WhoeverIsShownSmallComesCloserAtATouch(string door, string page, string face)
    {
        game.Enter();
        game.OpenMission(6);
        game.TouchUntil(door, page);
        game.TouchUntil(face, "CharacterPreviewState");
        game.GoBack();
        Assert.Equal(page, game.State);
    }

    static T Shown<T>() => World.FindAll<DataContext>().Select(context => context.ViewModelInstance).OfType<T>().First();
}
