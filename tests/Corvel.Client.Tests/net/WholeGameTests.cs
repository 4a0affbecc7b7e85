/*
 * Runs the real game rules on a device and in the GameService and checks that battles, offline
 * play and purchases end the same on both. A test calls Start first, which makes the device, loads
 * the content and sets up the player. Commands then go through Run, and Fight plays a whole battle
 * with an AutoBattler whose moves are commands too. StateOf gives the service the bytes of a
 * game's state, the running battle included. ChooseMissionCommand puts the player into any
 * mission, so that battles need no progress in the story.
 */
namespace Corvel.Client.Tests.Net;

using System.Text;

/// <summary>The real game on both ends: whatever chance and rules do in a battle, device and service must agree on it.</summary>
public sealed class WholeGameTests : IDisposable
{
    readonly World world = new();
    readonly ManualClock clock = new();
    readonly GameService service;
    /// <summary>
    /// Empty until Start, which replaces it when a test starts twice. Player and Diamonds therefore
    /// read it anew on each use, while models fetched earlier still belong to the old device.
    /// </summary>
    Device device = null!;

    public WholeGameTests() =>
        service = new(new Game(disableAnalytics: true), Orchard.Serializer, clock) { StateOf = StateOf, Documents = ShippedDocuments.Read() };

    PlayerModel Player => (PlayerModel)device.Pipeline.GameManager!.Primary;

    public void Dispose() => world.Dispose();

    /// <summary>Starts the game as far as its player and its content go.</summary>
    void Start(bool offline = false, byte[]? token = null)
    {
        device = new Device(new Game(disableAnalytics: true), clock, offline ? null : new DirectTransport(service), offline).Join(token);
        // Offline there is no service to compare with, so the witness stays out.
        if (!offline) device.Pipeline.AddFilter(new StateWitness(service, device.Pipeline));
        device.Load("DataPatch[]", "DataPatch");
        foreach (var document in service.Documents.Keys.Where(document => document.StartsWith("Json", StringComparison.Ordinal) && !document.Contains('/')))
            device.Load(document, document);
        // These run on each Start, also for a player who comes back, so they must not give
        // anything twice. The offline test finds its coins unchanged after the second one.
        Run(new InitializePlayerCommand(Player));
        Run(new InitializeInventoryItemsCommand(Player));
        Run(new InitializeRewardsCommand(Player));
    }

    [Fact]
    public void EveryBattleGoesTheSameWayOnDeviceAndService()
    {
        Start();
        var missions = device.Pipeline.GetStoryProvider().GetMissionDefinitions().ToArray();
        var battles = Proof.Tries(always: 20, inFull: 200);
        for (var battle = 0; battle < battles; battle++)
        {
            // Moves the time on between battles, so that they do not all begin at the same moment.
            clock.Advance(17);
            // Goes round the missions while the offset runs through 0, 8, up to 48. Battle 9, for
            // example, has an offset of 9 % 7 * 8 = 16.
            Run(new ChooseMissionCommand { Player = new(Player), MissionId = missions[battle % missions.Length].Id, EnemyLevelOffset = battle % 7 * 8 });
            Fight();
            // Checked after each battle, so that a difference is found in the battle where it
            // arose.
            Assert.Empty(service.Faults);
            // The first report is the session itself.
            Assert.Empty(device.Reports.Skip(1));
        }
        // Guards against a run that passes because hardly anything was compared: on average a
        // battle must bring more than ten compared commands.
        Assert.True(service.Players[0].ComparedCommands > 10 * battles);
    }

    [Fact]
    public void TheSameGameIsPlayedOffline()
    {
        Start(offline: true);
        Run(new ChooseMissionCommand { Player = new(Player), MissionId = "Chapter1Mission1" });
        Fight();
        Run(new ClaimCurrentMissionRewardsCommand(Player.CurrentMission, Player.MainInventory));
        var coins = Player.MainInventory.GetAmountWithDefinitionId("Coins");
        // Tells the game that it is closing. The second Start has neither service nor token, so
        // the coins can only come from what the device kept.
        world.TellAll(AppEvent.Quitting);
        device.Play(0.1);
        Start(offline: true);

        Assert.Equal(coins, Player.MainInventory.GetAmountWithDefinitionId("Coins"));
        Assert.Equal(["session 0.0.0-offline"], device.Reports);
    }

    [Fact]
    public void TheShopComesWithTheContent()
    {
        Start();
        // Asks for the same object and not an equal one: the provider has to hand on the
        // pipeline's shop data as it is.
        Assert.Same(
            device.Pipeline.GetShopData(), new BroxShopDataContainerProvider(device.Pipeline).ProvideDataContainer().Ended());
    }

    /// <summary>The game is closed while the store still thinks about the receipt.</summary>
    [Fact]
    public void WhatWasPaidForArrivesOnceAndInTheNextSessionToo()
    {
        Start();
        var wallet = LoadWallet();
        var before = Diamonds;
        var diamonds = device.Pipeline.GetShopData().StoreProducts.Single(product => product.Id == "diamonds_small").GetBroxStoreProduct(StoreType.TestStore);
        var purchase = Purchase.Create(new PurchaseProduct(diamonds, "Diamonds_Small"));
        // With this verdict the purchase stays in validation, and taking it must not bring any
        // diamonds yet.
        service.Validate = _ => Brox.Sdk.ValidationResult.Unknown;
        Run(new StartPurchaseCommand(purchase));
        Run(new StorePurchaseReceiptCommand(purchase.TransactionId, purchase.Product, new("Store-1", [1, 2, 3], 4.99, "USD")));
        device.Play(1);
        Assert.Equal(PurchaseStatus.Validating, wallet.Purchases.Single().Status);
        Take();
        Assert.Equal(0, Diamonds - before);

        service.Validate = _ => Brox.Sdk.ValidationResult.Valid;
        // The token is read from the old device before Start replaces it.
        Start(token: device.Token);
        // The earlier wallet belongs to the old device and would not change any more.
        wallet = LoadWallet();
        Run(new ValidatePendingPurchasesCommand());
        device.Play(1);
        // Taken twice on purpose: the diamonds must grow by 500 and not by 1000.
        Take();
        Take();
        Assert.Equal((500, PurchaseStatus.Consumed), (Diamonds - before, wallet.Purchases.Single().Status));
        // Once the purchase is consumed, the receipt itself stays but its data is gone.
        Assert.Null(wallet.Purchases.Single().Receipt!.ReceiptData);
        // The counter holds whole numbers, and the price of 4.99 appears in it as 5.
        Assert.Equal(5, Player.MainInventory.AsBlackboard().GetCounter(ItemType.PurchaseHistory, PlayerModel.TotalSpend));
        Assert.Equal(["Consumed: - No message provided -"], service.Players[0].StoreReports);
        Assert.Empty(service.Faults);

        void Take()
        {
            Run(new ConsumeShopPurchaseCommand(purchase.TransactionId, diamonds.ProductId, Player));
            device.Play(1);
        }
    }

    long Diamonds => Player.MainInventory.GetAmountWithDefinitionId("Diamonds");

    WalletModel LoadWallet()
    {
        WalletModel? wallet = null;
        // Subscribed before the command runs, so that the answer cannot be missed. Shared models
        // of another type leave the wallet as it is.
        device.Pipeline.OnSharedModel += (_, model) => wallet = model as WalletModel ?? wallet;
        Run(new LoadWalletCommand());
        device.Until(() => wallet is not null);
        return wallet!;
    }

    /// <summary>
    /// Needs a current mission, so ChooseMissionCommand has to run before it.
    /// </summary>
    void Fight()
    {
        Run(new InitializeBattleCommand(Player, Player.CurrentMission, null));
        // Read only after the command above, which creates the battle. It can be read at once
        // because the device executes a command without waiting for the service.
        var battle = Player.BattleModel!;
        Run(new StartBattleCommand(battle));
        // The fighter has its own fixed random source, apart from the battle's, so choosing a move
        // does not use up the chance that both ends must share.
        var fighter = new AutoBattler(battle, new CommandPlayer(battle, Run), new RandomModel(1), device.Log, default);
        while (fighter.NextMove())
            device.Play(0.05);
        Run(new BattleEndCommand(Player));
        // Lets the service catch up, so that faults from the last moves are there when the caller
        // checks.
        device.Play(1);
    }

    void Run(ModelCommand command) => device.Pipeline.ExecuteCommand(command);

    /// <summary>The running battle is never saved, so it is looked at beside the player.</summary>
    static byte[] StateOf(GameManager game)
    {
        var player = (PlayerModel)game.Primary;
        var state = new StringBuilder();
        if (player.BattleModel is { } battle)
        {
            // The random state comes first, because one draw too many on either end shows here
            // even while health and mana still agree.
            state.Append(battle.RandomModelState);
            foreach (var hero in battle.BattleTeam.Models)
                state.Append($" {hero.Id} {hero.CurrentHealth.Value} {hero.CurrentMana}");
            foreach (var enemy in battle.EnemyGrid.Models)
                state.Append($" {enemy.Id} {enemy.CurrentHealth.Value} {enemy.CurrentMana}");
        }
        // Without a battle the text is empty and the state is the player alone.
        return [.. Encoding.UTF8.GetBytes(state.ToString()), .. Orchard.Serializer.SerializeWithType(player)];
    }
}

/// <summary>Takes a mission of the story, whether the player has come that far or not.</summary>
public sealed class ChooseMissionCommand : ModelCommand
{
    public ModelRef<PlayerModel> Player { get; set; } = new();

    public string MissionId { get; set; } = "";

    public int EnemyLevelOffset { get; set; }

    /// <summary>
    /// Runs on the device and again on the service, so it may use only its own properties and what
    /// the context and the player give. Anything else could set the two apart.
    /// </summary>
    public override void Execute(ModelCommandContext context)
    {
        var player = Player.Ref!;
        var mission = context.GetStoryProvider().GetMissionDefinition(MissionId)!;
        // Works on a copy, because the definition belongs to the content and an offset applied to
        // it would still be there in later battles.
        var level = context.GetBattleDataProvider().GetBattleLevelDefinition(mission.LevelId).Clone();
        level.ApplyEnemyLevelOffset(EnemyLevelOffset);
        player.CurrentMission.Initialize(
            mission.Id, GameplayMode.Story, level, context.ContentManager,
            mission.MissionReward, context.ModelService, mission.BattleBackgroundPrefab, mission.MusicId, player.Seed, player.GachaModel,
            player.AvailabilityResolver);
    }
}
