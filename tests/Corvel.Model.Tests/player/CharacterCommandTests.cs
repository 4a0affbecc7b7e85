/*
 * Checks the commands that change a player's characters: levelling up, the tutorial's gifts and
 * amounts, and buying with shards. The constructor adds a listener that collects the tags of
 * level-up events, so tests see what is announced as well as what is paid. Refusals are checked
 * together with what must stay unchanged.
 */
namespace Corvel.Model.Tests.Player;

public sealed class CharacterCommandTests
{
    readonly PlayerSession session = new();
    readonly List<string> events = [];

    /// <summary>
    /// Joins the tags of an event to one text, so the number of texts is the number of events.
    /// </summary>
    public CharacterCommandTests() => session.Player.EventRuleBrokerModel.AddRuleListener(
        new CyclicTaskDefinition { Id = "Train", RuleEvent = GameEvent.LevelUp }, (entry, _) => events.Add(string.Join(' ', entry.Tags)));

    InventoryItem Marta => session.Inventory.FindInventoryItem("Marta")!;

    long Gold => session.Inventory.GetAmountWithDefinitionId("Gold");

    [Fact]
    public void ALevelIsPaidForAndAnnounced()
    {
        LevelUp(Marta);

        // The first level costs 10 of the 100 gold.
        Assert.Equal((2, 90), (Marta.Level, Gold));
        Assert.Contains("Level2", Assert.Single(events));
        // Split into whole tags, since a search in the text would also find "Level1" inside a tag
        // such as "Level10".
        Assert.DoesNotContain("Level1", events[0].Split(' '));
    }

    [Fact]
    public void WhoCannotPayForALevelKeepsEverything()
    {
        // One gold short of the price.
        session.Send(new TutorialSetItemAmountCommand(session.Inventory, "Gold", 9));

        Refuses($"Player could not afford the level up of character Marta with ref id {Marta.RefId}", () => LevelUp(Marta));
        Assert.Equal((1, 9, 0), (Marta.Level, Gold, events.Count));
    }

    [Fact]
    public void TheLastLevelOfARarityIsTheLast()
    {
        // Sets the level without payment, so the gold of 100 below shows that the refused step
        // took nothing.
        session.Run(context => Marta.SetLevel(20, context.ContentManager.GetCharacterUpgradeProvider()));

        Refuses("Character is already at max level 20 for rarity Good", () => LevelUp(Marta));
        Assert.Equal(100, Gold);
    }

    [Fact]
    public void TheTutorialGivesACharacterOnce()
    {
        // Marta is there from the start and has to go first; of the two gifts that follow, the
        // second must add nothing.
        session.Run(_ => session.Inventory.Remove(Marta));

        session.Send(new TutorialAddCharacterToRosterCommand(session.Inventory, "Marta"));
        session.Send(new TutorialAddCharacterToRosterCommand(session.Inventory, "Marta"));

        Assert.Equal(["Agnes", "Marta"], session.Inventory.Characters.Select(character => character.DefinitionId).Order());
    }

    /// <summary>
    /// All three would pass if the id were merely searched for in a comma-separated text; it has to
    /// be a whole entry.
    /// </summary>
    [Theory]
    [InlineData("Mart")]
    [InlineData(",")]
    [InlineData("Marta,Agnes")]
    public void PartOfTheTutorialsListIsNoCharacter(string id) => Refuses(
        $"Character {id} is not allowed.", () => session.Send(new TutorialAddCharacterToRosterCommand(session.Inventory, id)));

    [Fact]
    public void TheTutorialSetsAmounts()
    {
        session.Give("Marta_Shard", 5);
        Set("Gold", 0);
        Set("Marta_Shard", 0);
        Set("Gem", 7);
        session.Give("Gem", 2);

        // 7 set and 2 given make 9 gems. At zero the gold keeps its entry, while the shards lose
        // theirs.
        Assert.Equal((0, 9), (Gold, session.Inventory.GetAmount(session.Inventory.FindInventoryItem("Gem")!)));
        Assert.NotNull(session.Inventory.FindInventoryItem("Gold"));
        Assert.Null(session.Inventory.FindInventoryItem("Marta_Shard"));
        // The player has no Veil, so setting an amount would have to create one, which is refused
        // for equipment.
        Refuses("Creating an instance of type Equipment is not supported yet.", () => Set("Veil", 5));

        void Set(string id, long amount) => session.Send(new TutorialSetItemAmountCommand(session.Inventory, id, amount));
    }

    /// <summary>The save could not be read any more if a team, or a hero, still named it.</summary>
    [Theory]
    [InlineData("Marta")]
    [InlineData("Apron")]
    public void WhatTheTutorialTakesAwayIsMissedNowhere(string id)
    {
        var apron = session.Give("Apron");
        session.Run(_ => Marta.SetEquipmentAtSlot(apron.EquipmentSlot, apron));
        // Marta now wears the apron and is the whole team, so removing either one leaves a
        // reference to clear.
        session.Send(new ModifyBattleTeamCommand([Marta], session.Player, session.Player.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey)));

        session.Send(new TutorialSetItemAmountCommand(session.Inventory, id, 0));

        // Loading the save is part of the test: a leftover reference would show here. The checks
        // below hold for both cases.
        var next = session.Restart();
        Assert.Null(next.Inventory.FindInventoryItem(id));
        Assert.DoesNotContain(next.Inventory.Characters, hero => hero.EquippedItems.Any());
        Assert.DoesNotContain(next.Player.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey).Characters, hero => hero.DefinitionId == id);
        Assert.All(next.Inventory.Entries, item => Assert.False(item.IsEquipped));
    }

    [Fact]
    public void ShardsBuyCharacters()
    {
        var shards = session.Give("Marta_Shard", 29);

        // Three characters are asked for. 29 shards are refused and 30 are used up entirely, so
        // one costs 10.
        Refuses("Cannot claim shard items", Claim);
        session.Run(_ => session.Inventory.Add(shards, 1));
        Claim();

        Assert.Equal(3, session.Player.Rewards!.Characters.Count(character => character.DefinitionId == "Marta"));
        Assert.Null(session.Inventory.FindInventoryItem("Marta_Shard"));

        void Claim() => session.Send(new ClaimShardItemCommand(
            session.Player.Rewards!, session.Inventory, shards, session.Player.GachaModel, session.Player.AvailabilityResolver,
            session.Player, 3));
    }

    void LevelUp(InventoryItem hero) => session.Send(
        new LevelUpCharacterCommand(session.Inventory, session.Player, hero, session.Player.EventRuleBrokerModel));

    /// <summary>
    /// Searches the whole exception text, so a wrapped reason is found too.
    /// </summary>
    static void Refuses(string reason, Action command) => Assert.Contains(reason, Assert.ThrowsAny<Exception>(command).ToString());
}
