/*
 * Checks the promotion view model without touching the screen's buttons. Each test stocks the
 * joined player through commands, then calls Initialize and, for a single hero, selects the target
 * before reading candidates, obstacles or previews. The last test instead builds an automatic
 * plan, sends its steps as one command and reads the result back from the inventory.
 */
namespace Corvel.Client.Tests.Screens;

public sealed class PromotionChoiceTests : IDisposable
{
    readonly ScreenWorld screens = new();
    readonly PlayerModel player;
    readonly CharacterPromotionViewModel promotion = new();

    public PromotionChoiceTests()
    {
        player = screens.Join();
        screens.Services.Inject(promotion);
    }

    /// <summary>
    /// The first copy in inventory order serves as the target; the player must already own one, or
    /// the index throws.
    /// </summary>
    InventoryItem Bram => Copies("Hero_BramTolliver")[0];

    public void Dispose() => screens.Dispose();

    [Fact]
    public void OnlyWhoFitsCanMakeRoomAndNobodyBeyondThat()
    {
        Give("Character{Hero_BramTolliver(2),Hero_SibAshdown(1),Hero_OskBarrow(1)}");
        promotion.Initialize();
        promotion.SelectTargetCharacter(Bram);
        var (first, second) = (Copies("Hero_BramTolliver")[1], Copies("Hero_BramTolliver")[2]);
        // Three copies are now owned, the one from the start and two given; the target itself and
        // the two other heroes are left out.
        Assert.Equal([first, second], player.MainInventory.Characters.Cast<InventoryItem>().Where(promotion.CharacterCanBeUsedForUpgrade));
        Assert.Equal("CharacterPromotion.InvalidIngredients", promotion.FindObstacle());

        promotion.AddIngredientCharacter(second);
        promotion.UpdateState();
        Assert.Null(promotion.FindObstacle());
        // One ingredient fills the only place, so the copy that fitted a moment ago is now refused
        // and its card shows as locked.
        Assert.False(promotion.CharacterCanBeUsedForUpgrade(first));
        Assert.Equal(
            (PromotionViewState.Target, PromotionViewState.Ingredient, PromotionViewState.Locked), (StateOf(Bram), StateOf(second), StateOf(first)));
    }

    /// <summary>The craft that was looked at last may be another one than that of the hero whom the player comes from.</summary>
    [Fact]
    public void WhoMakesRoomIsFoundWhateverCraftIsShown()
    {
        Give("Character{Hero_BramTolliver(1)}");
        promotion.Initialize();
        // Set before the target is chosen, so that selecting the hero has to cope with a filter
        // already in place.
        promotion.SetColorFilter(FactionColor.G);
        promotion.SelectTargetCharacter(Bram);

        Assert.Equal(Copies("Hero_BramTolliver"), promotion.Candidates.Select(card => card.Item));
        // The candidates include the target, yet the suggestion must be the other copy.
        Assert.Equal(Copies("Hero_BramTolliver")[1], promotion.RarityCostViewModels.Single().Suggestion);
    }

    [Fact]
    public void ThePreviewKeepsWhatTheHeroWears()
    {
        Give("Equipment{Gear_EmberHead1(1),Gear_EmberTorso1(1),Gear_EmberHands1(1),Gear_EmberLegs1(1)}");
        // The list is copied first, so equipping cannot disturb the loop if it changes the
        // inventory.
        foreach (var piece in player.MainInventory.Equipment.ToList())
            Send(new EquipItemCommand(player.MainInventory, Bram, piece, player, piece.EquipmentSlot));
        promotion.Initialize();
        promotion.SelectTargetCharacter(Bram);

        Assert.Equal((58d, 750d), (Round(promotion.PrePromotionCharacterPreview!.MaxAttack), Round(promotion.PrePromotionCharacterPreview.MaxHealth)));
        // Higher than the values before promotion, with the four pieces worn in both previews.
        Assert.Equal((61.999, 799.592), (Round(promotion.PostPromotionCharacterPreview!.MaxAttack), Round(promotion.PostPromotionCharacterPreview.MaxHealth)));
    }

    [Fact]
    public void EightCopiesBecomeOneHighOneAndTwoThatWait()
    {
        // Tops up to eight: with one copy owned, seven are given.
        Give($"Character{{Hero_NellThorne({8 - Copies("Hero_NellThorne").Count})}}");
        // One copy from the middle gets level 5, to show that the level ends up on the best hero.
        Send(new Script(context => Copies("Hero_NellThorne")[3].SetLevelAndUpdateCharacterNonSerializedFields(5, context.ContentManager.GetCharacterUpgradeProvider())));
        Send(new SetAutoPromotionSettingCommand(player, AutoPromotionOptionsViewModel.GetAutoPromotionFilterFromSetting(AutoPromotionSetting.PromoteAll)));
        promotion.Initialize();

        var plan = promotion.CreateAutoPromotion();
        var roster = new RosterViewModel(player, screens.Services.GetRequiredSingleton<ICharacterUpgradeProvider>(), []);
        // Counted before the command is sent, while all eight copies still exist.
        Assert.Equal((3, 3, 3), (roster.PromotableCount, promotion.PromotableCount, plan.AggregatedAutoPromotionEntries.Count));
        Send(new RarityUpCharacterModelCommand(player, [.. plan.GetPromotions().Cast<RarityUpStep>()]));

        // Each promotion uses up one copy: four pairs make four Great, two of those make one
        // GreatPlus, so 8 - 5 leaves three heroes.
        Assert.Equal(5, plan.GetPromotions().Count);
        Assert.Equal(
            [(Rarity.GreatPlus, 5), (Rarity.Great, 1), (Rarity.Great, 1)],
            Copies("Hero_NellThorne").OrderByDescending(nell => nell.Rarity).Select(nell => (nell.Rarity, nell.Level)));
    }

    /// <summary>
    /// Three decimals let fixed-point results be compared exactly with the literals above.
    /// </summary>
    static double Round(Orlend.Sdk.Math.FixedPoint number) => Math.Round((double)number, 3);

    /// <summary>
    /// Throws unless exactly one card shows the hero.
    /// </summary>
    PromotionViewState StateOf(InventoryItem hero) => promotion.Roster.Single(card => card.Item.Equals(hero)).State;

    List<InventoryItem> Copies(string id) => [.. player.MainInventory.FindCharactersByDefinitionId(id).Cast<InventoryItem>()];

    void Give(string items) => Send(new ReceiveItemsCommand(player, items));

    void Send(IModelCommand command) => screens.Services.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(command);
}
