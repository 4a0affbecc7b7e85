namespace Corvel.Model.Tests.Player;

using System.Text;

public sealed class PlayerSavingTests
{
    [Fact]
    public void ANewAndAReloadedPlayerEndAlike()
    {
        var session = new PlayerSession();

        Assert.Equal(session.SaveWithoutIds(), session.Restart().SaveWithoutIds());
    }

    [Fact]
    public void APlayerWhoHasPlayedComesBackToTheByte()
    {
        var session = new PlayerSession();
        session.PlayMission("Currency{Gold(5)}", EndCondition.Victory);
        session.Send(new ClaimCurrentMissionRewardsCommand(session.Player.CurrentMission, session.Inventory));
        session.Run(_ =>
        {
            session.Player.Seed.IncrementSeed(SeedCategoryType.RadioRewards, "Offer");
            session.Player.LoginModel.AddLoginDateToHistory(new DateTime(2024, 2, 29, 0, 0, 0, DateTimeKind.Utc));
        });
        var reloaded = session.Restart();

        Assert.Equal(session.SaveWithoutIds(), reloaded.SaveWithoutIds());
        // The purse, the counted claims, what the mission had shown before it was fought, and the coins in it had no ids.
        Assert.Equal(session.Player.RunningRefId + 4, reloaded.Player.RunningRefId);
        Assert.Equal(Encoding.UTF8.GetString(reloaded.Save()), Encoding.UTF8.GetString(reloaded.Restart().Save()));
    }

    [Fact]
    public void AHeroWonInAMissionIsThereOnceAfterLoading()
    {
        var session = new PlayerSession();
        session.PlayMission("Character{Marta(1)}", EndCondition.Victory);
        session.Send(new ClaimCurrentMissionRewardsCommand(session.Player.CurrentMission, session.Inventory));
        var heroes = session.Inventory.Characters.Select(character => character.RefId).ToList();

        var reloaded = new PlayerSession(session.Save());

        Assert.Equal(3, heroes.Count);
        Assert.Equal(heroes, reloaded.Inventory.Characters.Select(character => character.RefId));
        reloaded.Send(new LevelUpCharacterCommand(
            reloaded.Inventory, reloaded.Player, (InventoryItem)reloaded.Inventory.Characters.Last(), reloaded.Player.EventRuleBrokerModel));
        Assert.Equal([1, 1, 2], reloaded.Inventory.Characters.Select(character => character.Level));
    }

    [Fact]
    public void ASaveCutShortAnywhereIsRefused()
    {
        var saved = new PlayerSession().Save();
        for (var length = 1; length < saved.Length; length++)
            Assert.Throws<FormatException>(() => new PlayerSession(saved[..length]));
    }
}
