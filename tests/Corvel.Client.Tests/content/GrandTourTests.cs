namespace Corvel.Client.Tests.Content;

using System.Globalization;

public sealed class GrandTourTests
{
    const int EnoughBattles = 1000;

    readonly ContentManager content = ShippedContent.Load();

    [Fact]
    public void EveryBattleEndsAlikeWatchedOrNotReloadedOrNotAndInAnotherProcess()
    {
        var battles = Proof.Tries(always: 50, inFull: 1000);
        using var other = OtherProcess.Start("tour", battles.ToString(CultureInfo.InvariantCulture));

        var tour = new GrandTour(content).Play(battles);

        // Only a boss that grows with every blow goes home undefeated.
        Assert.Empty(tour.Endings.Keys.Except([EndCondition.Victory, EndCondition.Defeat, EndCondition.TurnLimit]));
        Assert.InRange(tour.Endings[EndCondition.Victory], battles / 4, battles * 9 / 10);
        Assert.Equal(tour.State, new GrandTour(content, recorded: true).Play(battles).State);
        Assert.Equal(tour.State, new GrandTour(content, reloaded: true).Play(battles).State);
        Assert.Equal(tour.State.ToString(CultureInfo.InvariantCulture), other.StandardOutput.ReadLine());
    }

    /// <summary>An effect that never finds a target, or a trigger that nothing pulls, is a mistake in the content or in the rules.</summary>
    [Fact]
    public void EveryAbilityHasItsDay()
    {
        var tour = new GrandTour(content);
        string[] unseen;
        do
        {
            tour.Play(50);
            unseen = [.. tour.Witness.FindUnseen(content.GetGameData().AbilityDefinitions)];
        }
        while (unseen.Length > 0 && tour.Battles < EnoughBattles);

        Assert.Empty(unseen);
    }
}
