namespace Corvel.Client.Tests.UI;

/// <summary>Rewards that fly home, and things that explain themselves, in the installed game.</summary>
public sealed class FlightTests : IDisposable
{
    readonly InstalledGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void RewardsFlyToThePurseWhichWaitsForTheFirst()
    {
        game.Start().Enter();
        var before = Coins();
        Give("Coins", 250);
        game.UntilSeen("GenericRewards");

        Touch("Claim");

        Assert.Equal(before + 250, Coins());
        Assert.True(Flights.IsAnythingFlying);
        Assert.Equal($"{before}", Shown());
        game.Until(() => !Flights.IsAnythingFlying);
        game.Play(2);
        Assert.Equal($"{before + 250}", Shown());
    }

    [Fact]
    public void WhatWasBoughtFliesHomeWhenItsPaperCloses()
    {
        game.Start().Enter();
        var services = game.Bootstrapper.IocContainer;
        PopupController.ShowPopup("ShopRewards", services, new RewardViewModel("Currency{Coins(200)}", services.GetRequiredSingleton<CommandPipeline>())).Forget();
        game.UntilSeen("ShopRewards");
        Touch("Close");
        Assert.True(Flights.IsAnythingFlying);
    }

    /// <summary>A claim waits for the last arrival, so it must come: once, whatever was in the way.</summary>
    [Theory]
    [InlineData("Coins,Nothing,Diamonds", "Default", true)]
    [InlineData("Nothing", "Default", false)]
    [InlineData("Coins", "Unknown", false)]
    public void WhatCannotFlyIsLeftOutAndEverybodyHearsOfTheRest(string items, string configuration, bool areFlying)
    {
        game.Start().Enter();
        var (first, last) = (0, 0);
        Fly(items, configuration, () => first++, () => last++);
        Assert.Equal((areFlying, areFlying ? 0 : 1, areFlying ? 0 : 1), (Flights.IsAnythingFlying, first, last));
        game.Until(() => first == 1);
        Assert.Equal(areFlying ? 0 : 1, last);
        game.Until(() => !Flights.IsAnythingFlying);
        Assert.Equal((1, 1), (first, last));
    }

    /// <summary>Another screen has a purse, too. Goes it while coins fly there, the one below counts again, and shows what is in it.</summary>
    [Fact]
    public void APurseThatGoesTakesNothingWithIt()
    {
        game.Start().Enter();
        var purse = FlyingMovementTarget.FindTarget(FlyingMovementTargetType.Coins)!;
        var other = SceneObject.Create("Other").Add<FlyingMovementTarget>();
        other.Owner.SetActive(false);
        other.Item = "Coins";
        other.Owner.SetActive(true);
        Assert.Same(other, FlyingMovementTarget.FindTarget(FlyingMovementTargetType.Coins));
        Fly("Coins");
        other.Owner.Destroy();
        game.Until(() => !Flights.IsAnythingFlying);
        Assert.Same(purse, FlyingMovementTarget.FindTarget(FlyingMovementTargetType.Coins));

        Fly("Coins");
        Give("Coins", 40);
        Flights.CancelFlyingCurrencies();
        game.UntilSeen("GenericRewards");
        Touch("Claim");
        Flights.CancelFlyingCurrencies();
        game.Play(2);
        Assert.Equal($"{Coins()}", Shown());
    }

    /// <summary>The game may start anew while a page shows rewards: it closes then, and lets them fly.</summary>
    [Fact]
    public void NothingFliesAfterTheSessionHasEnded()
    {
        game.Start().Enter();
        Flights.Dispose();
        var isOver = false;

        Fly("Coins", onLast: () => isOver = true);

        Assert.True(isOver);
        Assert.DoesNotContain(game.Log, line => line.Contains("cannot fly"));
    }

    [Fact]
    public void AThingIsExplainedUntilTheNextTouch()
    {
        game.Start().Enter();
        Give("Dust", 5);
        game.UntilSeen("GenericRewards");
        var tips = game.Bootstrapper.IocContainer.GetRequiredSingleton<TooltipOverlayViewController>();

        Touch("Reward");
        Assert.True(tips.IsTooltipOpen);
        Assert.Contains(World.FindObject("Taps")!.AllInChildren<ParticleSystem>(), sparks => sparks.IsPlaying);
        Touch("Reward");
        Assert.False(tips.IsTooltipOpen);
        Touch("Reward");
        Assert.True(tips.IsTooltipOpen);
        game.Play(6);
        Assert.False(tips.IsTooltipOpen);
    }

    /// <summary>Right of the screen it moves left, above it down.</summary>
    [Theory]
    [InlineData(470, 800, -140, -60)]
    [InlineData(-500, -900, 170, 0)]
    public void ATooltipStaysOnTheScreen(float x, float y, float wayX, float wayY) =>
        Assert.Equal(new(wayX, wayY), TooltipOverlayItem.GetWayInside(new(x, y), new(420, 220), new(1080, 1920)));

    MetaVfxManager Flights => game.Bootstrapper.IocContainer.GetRequiredSingleton<MetaVfxManager>();

    /// <summary>Five of each.</summary>
    void Fly(string items, string configuration = "Default", Action? onFirst = null, Action? onLast = null)
    {
        var services = game.Bootstrapper.IocContainer;
        var rewards = items.Split(',').Select(id =>
        {
            var place = SceneObject.Create("Reward");
            var context = place.Add<DataContext>();
            context.AssociatedViewModelType = nameof(ItemAmountDefinition);
            services.Inject(context);
            var reward = place.Add<FlyingMovementBinding>();
            context.Initialize(new ItemAmountDefinition(id, ItemType.Currency, 5, Rarity.None, ItemAmountDefinition.UnspecifiedLevel));
            return reward;
        }).ToList();
        Flights.SpawnFlyingMovement(rewards, configuration, services.GetRequiredSingleton<CommandPipeline>().ContentManager!, onFirst, onLast);
    }

    void Touch(string name)
    {
        game.Touch(name);
        game.Play(.3);
    }

    long Coins() => game.Player.MainInventory.GetAmountWithDefinitionId("Coins");

    string Shown() => World.FindAll<HudFlyingMovementTarget>().Single(purse => purse is { TargetType: FlyingMovementTargetType.Coins, IsActiveAndEnabled: true })
        .AnimatedText!.Get<Text>()!.Value;

    void Give(string id, long amount) => game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(context =>
        game.Player.Rewards!.CommitTransaction(game.Player.Rewards.FindOrCreateTransactionFromDefinitions(
            [new(id, ItemType.Currency, amount, Rarity.None, ItemAmountDefinition.UnspecifiedLevel)], context.ModelService, context.ContentManager))));
}
