/*
 * Plays the installed game through its buttons, from the map to a promoted and dressed hero.
 * Progress and rewards come from commands sent straight to the pipeline, so no mission is fought.
 * The one game instance is quit and started again between stages, and the last stage compares
 * rarity, attack and worn pieces with what was read before the restart.
 */
namespace Corvel.Client.Tests.Screens;

/// <summary>What the first chapter pays makes a better hero, and the next evening everything is as it was left.</summary>
public sealed class FirstStarTests : IDisposable
{
    readonly InstalledGame game = new InstalledGame().Start();

    /// <summary>
    /// Looked up afresh at each use, so it follows the player across restarts; the highest rarity
    /// picks the promoted copy over any left unpromoted.
    /// </summary>
    InventoryItem Bram => game.Player.MainInventory.FindCharactersByDefinitionId("Hero_BramTolliver").Cast<InventoryItem>().MaxBy(bram => bram.Rarity)!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void FromTheMapToAHeroWithAStarAndClothes()
    {
        game.Enter();
        Win(1, 6);
        game.TouchUntil("Heroes", "RosterState");
        game.TouchUntil("Promote", "CharacterPromotionState");
        Touch("Candidate_0");
        // Several buttons share the name "Candidate"; a name of its own lets the touch by name
        // reach exactly the last one.
        World.FindAll<Button>().Last(button => button.Owner.Name == "Candidate").Owner.Name = "Double";
        Touch("Double");
        Touch("Promote");
        Touch("Confirm");
        Touch("Close");
        Assert.Equal(Rarity.Great, Bram.Rarity);

        OpenAgain();
        Win(1, 8);
        game.TouchUntil("Heroes", "RosterState");
        game.TouchUntil("RosterHero_0", "CharacterDetailsState");
        var attack = Bram.MaxAttack;
        Touch("Head");
        for (var piece = 0; piece < 4; piece++) Touch("Wear");
        Assert.False(PopupController.IsAnyPopupOpen);
        Assert.True(Bram.MaxAttack > attack);
        attack = Bram.MaxAttack;

        OpenAgain();
        Assert.Equal((Rarity.Great, attack, 4), (Bram.Rarity, Bram.MaxAttack, Bram.EquippedItems.Count()));
        game.AssertIsWell();
    }

    void OpenAgain()
    {
        game.Quit();
        game.Start().Enter();
    }

    /// <summary>With everything that the mission pays.</summary>
    void Win(int chapter, int mission)
    {
        var pipeline = game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>();
        var reward = pipeline.GetStoryProvider().GetChapterMissionDefinition(chapter, mission).MissionReward;
        // Mission 8 rolls over to the next chapter: (1, 6) reaches (1, 7), but (1, 8) reaches (2,
        // 1).
        pipeline.ExecuteCommand(mission < 8 ? new ReachMissionCommand(game.Player, chapter, mission + 1) : new ReachMissionCommand(game.Player, chapter + 1, 1));
        pipeline.ExecuteCommand(new ReceiveItemsCommand(game.Player, reward!));
    }

    void Touch(string name)
    {
        game.Touch(name);
        game.Play(2.5);
    }
}
