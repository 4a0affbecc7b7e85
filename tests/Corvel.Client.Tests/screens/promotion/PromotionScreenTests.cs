namespace Corvel.Client.Tests.Screens;

public sealed class PromotionScreenTests : IDisposable
{
    readonly InstalledGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void BramGainsAStarAndWhatHisDoubleHadLearnedComesBackOnce()
    {
        game.Start().Enter();
        Send(new ReachMissionCommand(game.Player, 1, 7));
        Send(new ReceiveItemsCommand(game.Player, "Character{Hero_BramTolliver(1)[level:5]}"));
        var coins = Coins;
        game.TouchUntil("Heroes", "RosterState");
        game.TouchUntil("Promote", "CharacterPromotionState");

        // The weaker Bram rises: behind him stands his double.
        Touch("Candidate_1");
        World.FindAll<Button>().Last(button => button.Owner.Name == "Candidate").Owner.Name = "Double";
        Touch("Double");
        game.Touch("Promote");
        // A second touch right after the first was not meant for the question.
        Touch("Confirm");
        Assert.True(PopupController.IsPopupOpen("ConfirmCharacterPromotion"));
        Touch("Confirm");
        Touch("Close");
        Assert.True(PopupController.IsPopupOpen("PromotionLevelResourceReturn"));
        Touch("Claim");
        game.Play(3);

        Assert.False(PopupController.IsAnyPopupOpen);
        Assert.Equal((Rarity.Great, 1), game.Player.MainInventory.FindCharactersByDefinitionId("Hero_BramTolliver").Select(bram => (bram.Rarity, bram.Level)).Single());
        Assert.True(Coins > coins);
        game.AssertIsWell();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoRisesByThemselvesIsShownOnceTheServiceKnowsOfIt(bool hasService)
    {
        if (hasService)
            game.Line = new DirectTransport(new(new Game(disableAnalytics: true), new JsonSerializer(), game.Clock) { Documents = ShippedDocuments.Read() });
        game.Start().Enter();
        Send(new ReachMissionCommand(game.Player, 5, 1));
        Send(new ReceiveItemsCommand(game.Player, "Character{Hero_BramTolliver(1)}"));
        Send(new SetAutoPromotionSettingCommand(game.Player, [Tier.Cool]));
        game.TouchUntil("Heroes", "RosterState");
        game.TouchUntil("Promote", "CharacterPromotionState");

        Touch("PromoteAll");
        Touch("Confirm");
        game.Until(() => PopupController.IsPopupOpen("CharacterAutoPromotionResults"));
        Assert.Equal(Rarity.Great, game.Player.MainInventory.FindCharactersByDefinitionId("Hero_BramTolliver").Single().Rarity);
    }

    [Theory]
    [InlineData(false, "CharacterAutoPromotionConfirmation")]
    [InlineData(true, "MessagePopup")]
    public void WhoeverPromotesAllForTheFirstTimeMayStillSayWhoRises(bool saysNobody, string next)
    {
        game.Start().Enter();
        Send(new ReachMissionCommand(game.Player, 5, 1));
        Send(new ReceiveItemsCommand(game.Player, "Character{Hero_BramTolliver(1)}"));
        game.TouchUntil("Heroes", "RosterState");
        game.TouchUntil("Promote", "CharacterPromotionState");

        Touch("PromoteAll");
        if (saysNobody) Send(new SetAutoPromotionSettingCommand(game.Player, []));
        Touch("Close");
        Assert.True(PopupController.IsPopupOpen(next));
    }

    /// <summary>The player touches LEVEL UP all the way back.</summary>
    [Fact]
    public void ThePageOfAHeroWhoHasMadeRoomClosesAndTakesNoMoney()
    {
        game.Start().Enter();
        Send(new ReachMissionCommand(game.Player, 5, 1));
        Send(new ReceiveItemsCommand(game.Player, "Character{Hero_BramTolliver(1)};Currency{Coins(1000),Xp(1000)}"));
        game.TouchUntil("Heroes", "RosterState");
        InventoryItem[] brams = [.. game.Player.MainInventory.FindCharactersByDefinitionId("Hero_BramTolliver").Cast<InventoryItem>()];
        Open("CharacterDetailsState", brams[1]);
        Open("CharacterPromotionState", brams[1]);
        Send(new RarityUpCharacterModelCommand(game.Player, [new RarityUpStep(brams[0], [brams[1]])]));
        var coins = Coins;

        game.Frame = 1 / 60f;
        Assert.True(game.Bootstrapper.GoBack());
        for (var frames = 0; frames < 120; frames++)
            if (InstalledGame.CanTouch("LevelUp")) game.Touch("LevelUp");
            else game.Play(game.Frame);
        Assert.Equal(("RosterState", coins), (game.State, Coins));
        game.AssertIsWell();
    }

    /// <summary>Whoever was chosen to rise still is.</summary>
    [Fact]
    public void WhoHasGoneMakesNoRoomAndWhoHasComeDoes()
    {
        game.Start().Enter();
        Send(new ReachMissionCommand(game.Player, 5, 1));
        Send(new ReceiveItemsCommand(game.Player, "Character{Hero_OskBarrow(1)[rarity:Excellent]}"));
        var target = game.Player.MainInventory.Characters.First();
        Open("CharacterPromotionState", target);
        game.TouchUntil("Farewell", "ScrapState");
        var gone = (InventoryItem)game.Player.MainInventory.FindCharactersByDefinitionId("Hero_OskBarrow").Single();
        Send(new ScrapCharactersCommand(game.Player.MainInventory, [gone], game.Player.EventRuleBrokerModel, game.Player, game.Player.Rewards!));
        Send(new ReceiveItemsCommand(game.Player, "Character{Hero_MossieCrake(1)}"));
        game.UntilSeen("GenericRewards");
        Touch("Claim");
        game.GoBack();

        var page = World.FindAll<DataContext>().Select(context => context.ViewModelInstance).OfType<CharacterPromotionViewModel>().First();
        Assert.Equal(target, page.TargetCharacter);
        Assert.Equal(game.Player.MainInventory.Characters.ToHashSet(), page.Roster.Select(card => card.Item).ToHashSet<ICharacterItem>());
    }

    [Fact]
    public void WhoMakesRoomIsStillChosenAfterALookAtTheSettings()
    {
        game.Start().Enter();
        Send(new ReachMissionCommand(game.Player, 5, 1));
        Send(new ReceiveItemsCommand(game.Player, "Character{Hero_BramTolliver(1)}"));
        Open("CharacterPromotionState", game.Player.MainInventory.FindCharactersByDefinitionId("Hero_BramTolliver").First());
        World.FindAll<Button>().Last(button => button.Owner.Name == "Candidate").Owner.Name = "Double";
        Touch("Double");
        Touch("Settings");
        game.GoBack();

        var page = World.FindAll<DataContext>().Select(context => context.ViewModelInstance).OfType<CharacterPromotionViewModel>().First();
        Assert.Equal(game.Player.MainInventory.FindCharactersByDefinitionId("Hero_BramTolliver").Last(), Assert.Single(page.SelectedIngredients));
    }

    /// <summary>The pages below show a hero that no way names.</summary>
    [Fact]
    public void ADoorOnAHerosPageLeadsOnAndBack()
    {
        game.Start().Enter();
        Send(new ReachMissionCommand(game.Player, 5, 1));
        Open("CharacterDetailsState", game.Player.MainInventory.Characters.First());
        Open("CharacterPromotionState", game.Player.MainInventory.Characters.First());
        game.TouchUntil("Farewell", "ScrapState");
        game.GoBack();
        game.Until(() => game.State == "CharacterPromotionState");
        game.AssertIsWell();
    }

    long Coins => game.Player.MainInventory.GetAmountWithDefinitionId("Coins");

    void Open(string page, ICharacterItem hero)
    {
        game.Bootstrapper.IocContainer.GetRequiredSingleton<IStateMachine>().EnterAsync(page, hero);
        game.Until(() => game.State == page);
        game.Play(1);
    }

    void Touch(string name)
    {
        game.Touch(name);
        game.Play(2);
    }

    void Send(IModelCommand command) => game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(command);
}
