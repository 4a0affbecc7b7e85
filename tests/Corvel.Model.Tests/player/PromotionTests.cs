namespace Corvel.Model.Tests.Player;

public sealed class PromotionTests
{
    readonly PlayerSession session = new();

    InventoryItem Marta => session.Inventory.FindInventoryItem("Marta")!;

    IPromotionQueryService Queries => session.Player.GetRequiredSingleton<IPromotionQueryService>();

    [Fact]
    public void ACopyIsUsedUpAndItsLevelsComeBack()
    {
        var copy = session.Give("Marta");
        session.Run(context =>
        {
            copy.SetLevel(3, context.ContentManager.GetCharacterUpgradeProvider());
            session.Player.TeamSelection.GetBattleTeam("Story").AddItem(new(copy));
        });

        Promote(Marta, copy);

        Assert.Equal(Rarity.Great, Marta.Rarity);
        Assert.Equal(2, session.Inventory.Characters.Count());
        Assert.False(session.Player.TeamSelection.IsCharacterInAnyBattleTeam(copy));
        Assert.Equal(30, session.Player.Rewards!.GetAmountWithDefinitionId("Gold"));
    }

    [Fact]
    public void ARefusedPromotionUsesNobodyUp()
    {
        var agnes = session.Inventory.FindInventoryItem("Agnes")!;
        Refuses("as a payment to upgrading that character", () => Promote(Marta, Marta));
        Refuses("Invalid color character provided", () => Promote(Marta, agnes));
        Refuses("Mismatch between the amount", () => Promote(Marta, session.Give("Marta"), session.Give("Marta")));

        Assert.Equal(4, session.Inventory.Characters.Count());
        Assert.Equal(Rarity.Good, Marta.Rarity);

        static void Refuses(string reason, Action command) => Assert.Contains(reason, Assert.ThrowsAny<Exception>(command).ToString());
    }

    [Fact]
    public void ARefusedStepTakesBackTheStepsBeforeIt()
    {
        var (copy, other) = (session.Give("Marta"), session.Give("Marta"));

        Assert.ThrowsAny<Exception>(() => session.Send(new RarityUpCharacterModelCommand(
            session.Player, [new RarityUpStep(Marta, [copy]), new RarityUpStep(other, [copy])])));

        Assert.Equal(4, session.Inventory.Characters.Count());
        Assert.Equal(Rarity.Good, Marta.Rarity);
    }

    [Fact]
    public void ThePlanUsesUpTheCopiesOfTheLowestUse()
    {
        var (first, best) = (session.Give("Marta"), session.Give("Marta"));
        session.Run(context => best.SetLevel(5, context.ContentManager.GetCharacterUpgradeProvider()));
        var planner = session.Player.GetRequiredSingleton<IAutoPromotionManager>();

        Assert.True(planner.TryCreatePromotions(out var plan, _ => true));

        Assert.Equal([$"{best.RefId} -> {Marta.RefId}"], plan.Select(step => step.ToString()));
        Assert.True(plan.CanBeExecutedWithCharacterPool(session.Inventory.Characters));
        Assert.False(plan.CanBeExecutedWithCharacterPool([first, best]));
        Assert.Equal(Rarity.Good, best.Rarity);
    }

    [Fact]
    public void AHeroWhoCanReachTheTopNeedsNoMoreCopies()
    {
        Assert.False(Queries.CouldBeMaxPromoted("Marta"));
        var copy = session.Give("Marta");
        Assert.True(Queries.CouldBeMaxPromoted("Marta"));
        Assert.False(Queries.IsAlreadyMaxPromoted("Marta"));

        Promote(Marta, copy);

        Assert.True(Queries.IsAlreadyMaxPromoted("Marta"));
        Assert.False(Queries.CanAutoPromote(_ => true));
    }

    [Fact]
    public void WhoHasJustComeCanRiseWithTheHelpOfWhoeverWasThere()
    {
        var copy = session.Give("Marta");
        Assert.True(copy.CanCharacterBePromotedLazy(session.Inventory, session.Content.GetCharacterUpgradeProvider()));
    }

    void Promote(InventoryItem hero, params InventoryItem[] payment) =>
        session.Send(new RarityUpCharacterModelCommand(session.Player, [new RarityUpStep(hero, payment)]));
}
