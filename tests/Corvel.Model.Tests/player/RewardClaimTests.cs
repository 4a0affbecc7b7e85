namespace Corvel.Model.Tests.Player;

public sealed class RewardClaimTests
{
    readonly PlayerSession session = new();

    long Gold => session.Inventory.GetAmountWithDefinitionId("Gold");

    [Fact]
    public void AVictoryIsRewardedOnce()
    {
        session.PlayMission("Currency{Gold(5)}", EndCondition.Victory);

        ClaimMission();

        Refuses("Current mission with id Cellar is already claimed.", ClaimMission);
        Assert.Equal(105, Gold);
    }

    [Fact]
    public void ADefeatBringsNothing()
    {
        session.PlayMission("Currency{Gold(5)}", EndCondition.Defeat);

        Refuses("Trying to claim current mission with id Cellar but result state was Defeat", ClaimMission);
        Refuses("Mission has result already set: ", () => session.Player.CurrentMission.SetBattleResult(new EndResult(EndCondition.Victory)));
        Assert.Equal(100, Gold);
    }

    [Fact]
    public void RewardsThatFindNoPlaceCanBeClaimedLater()
    {
        var full = new Full();
        session.Inventory.WithValidator(full);
        session.PlayMission("Currency{Gold(5)};Character{Agnes(1)}", EndCondition.Victory);

        Refuses("Committing transaction to Inventory failed. TransactionId: ", ClaimMission);
        Assert.Equal((100, 2), (Gold, session.Inventory.Characters.Count()));

        full.IsFull = false;
        ClaimMission();
        Assert.Equal((105, 3), (Gold, session.Inventory.Characters.Count()));
    }

    [Fact]
    public void AFaultyMissionLeavesTheOldOneInPlace()
    {
        session.PlayMission("Currency{Gold(5)}", EndCondition.Victory);

        Assert.ThrowsAny<Exception>(() => session.PlayMission("Currency{Gold(5}", EndCondition.Victory, id: "Attic"));

        Assert.Equal("Cellar", session.Player.CurrentMission.Id);
        ClaimMission();
        Assert.Equal(105, Gold);
    }

    [Fact]
    public void AMissionDrawsTheSameLootEachTimeAndShowsItClosed()
    {
        string Draw()
        {
            session.PlayMission("LootDrop{Basket(9)}", EndCondition.Victory);
            return string.Join(' ', session.Player.CurrentMission.Rewards!.Entries.Select(item => item.DefinitionId));
        }

        Assert.Equal(Draw(), Draw());
        Assert.Equal(["Basket"], session.Player.CurrentMission.PreviewRewards!.Entries.Select(item => item.DefinitionId));
    }

    [Fact]
    public void GeneratorItemsMakeCurrencyThatWaitsToBeCollected()
    {
        var bread = session.Give("Bread", 2);
        Refuses("Trying to claim resources but cannot claim", () => session.Send(new ClaimResourceGeneratorItemCommand(session.Player, bread, 3)));

        session.Send(new ClaimResourceGeneratorItemCommand(session.Player, bread, 2));
        Assert.Equal((15, 0, 100),
            (session.Player.Rewards!.GetAmountWithDefinitionId("Gold"), session.Inventory.GetGeneratorItemAmount("Bread"), Gold));

        session.Send(new ClaimGenericRewardsCommand(session.Player));
        Assert.Equal((0, 115), (session.Player.Rewards.Count, Gold));
    }

    [Fact]
    public void WhatWaitsIsStillThereWhenItCannotBeCollected()
    {
        session.Inventory.WithValidator(new Full());
        session.Run(context => session.Player.Rewards!.Add(
            session.Player.Rewards.FindOrCreateCurrencyItemWithId("Gem", context.ModelService, session.Content), 3));

        Refuses("Commit transaction failure", () => session.Send(new ClaimGenericRewardsCommand(session.Player)));

        Assert.Equal(3, session.Player.Rewards!.GetAmountWithDefinitionId("Gem"));
    }

    [Theory]
    [InlineData(10, 1, true)]
    [InlineData(9, 1, false)]
    [InlineData(100, 30, false)] // content has no level beyond
    public void OnlyALevelThatExistsCanBeAfforded(long gold, int level, bool affordable)
    {
        session.Send(new TutorialSetItemAmountCommand(session.Inventory, "Gold", gold));
        var hero = Stub.Of<ICharacterItem>(("Level", level), ("NextLevel", level + 1), ("MaxLevel", 99));

        Assert.Equal(affordable, session.Inventory.FastCanAffordToLevelUpCharacter(
            session.Content.GetCharacterUpgradeProvider(), hero, null));
    }

    void ClaimMission() => session.Send(new ClaimCurrentMissionRewardsCommand(session.Player.CurrentMission, session.Inventory));

    static void Refuses(string reason, Action command) => Assert.Contains(reason, Assert.ThrowsAny<Exception>(command).ToString());

    /// <summary>Takes nothing more while it is full.</summary>
    sealed class Full : IExchangeValidator<InventoryItem>
    {
        public bool IsFull { get; set; } = true;

        public ValidationResult ValidateSoftLimit(InventoryItem? item, long currentAmount, long newAmount) => IsFull && newAmount > currentAmount
            ? new(ValidationStatus.OtherValidationFailure, currentAmount, "full")
            : new(ValidationStatus.Ok, newAmount, "");

        public ValidationResult ValidateHardLimit(InventoryItem? item, long currentAmount, long newAmount) =>
            ValidateSoftLimit(item, currentAmount, newAmount);
    }
}
