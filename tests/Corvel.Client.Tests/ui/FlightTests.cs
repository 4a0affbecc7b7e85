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
        game.Until(() => PopupController.IsPopupOpen("GenericRewards") && !PopupController.TransitionActive);

        Touch("Claim");

        Assert.Equal(before + 250, Coins());
        var flights = game.Bootstrapper.IocContainer.GetRequiredSingleton<MetaVfxManager>();
        Assert.True(flights.IsAnythingFlying);
        Assert.Equal($"{before}", Shown());
        game.Until(() => !flights.IsAnythingFlying);
        game.Play(2);
        Assert.Equal($"{before + 250}", Shown());
    }

    [Fact]
    public void AThingIsExplainedUntilTheNextTouch()
    {
        game.Start().Enter();
        Give("Dust", 5);
        game.Until(() => PopupController.IsPopupOpen("GenericRewards") && !PopupController.TransitionActive);
        var tips = game.Bootstrapper.IocContainer.GetRequiredSingleton<TooltipOverlayViewController>();

        Touch("Reward");
        Assert.True(tips.IsTooltipOpen);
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
