/*
 * Checks the view models behind the club boss pages without a running game: the way through the
 * tiers, the moves on it and the short ranking, and also the pictures of resting bosses. The
 * constructor gives each test a club with an unbeaten boss. Tests then add tiers, points and
 * fights, and compare nodes or rows as one short string. The game data is loaded once and shared
 * by them all.
 */
namespace Corvel.Client.Tests.Screens;

using Corvel.Client.Tests.Content;

public sealed class ClubBossPagesTests
{
    const long Hour = 3_600_000;

    static readonly GameDataContainer GameData = ShippedContent.Load().GetGameData();
    static readonly Guid Last = Id(100), Present = Id(101);

    readonly ClubSharedModel club = new() { Name = "Bakers" };

    public ClubBossPagesTests()
    {
        club.Boss = new();
        // Counted from time 0, the boss is active for 22 hours and rests for 2, so hour 1 falls
        // into the fight and hour 23 into the rest.
        club.Boss.Reset(Present, 30_000, GameData.ClubBossDefinitions[0], new StateTimer<BossTimerState>(0, BossTimerState.Expired, (BossTimerState.Active, 22 * Hour), (BossTimerState.Cooldown, 2 * Hour)));
    }

    static Guid Id(int number) => new(number, 0, 0, new byte[8]);

    /// <summary>C is completed, H is here, N comes next, and dots are far.</summary>
    [Theory]
    [InlineData(3, 25, "known", 1, false, "CCH.......")]
    [InlineData(3, 25, "known", 1, true, "CCHN......")]
    [InlineData(3, 25, "known", 23, false, "CNH.......")]
    [InlineData(1, 0, "known", 23, false, "N.........")] // nothing is below
    [InlineData(3, 25, "unseen", 1, false, "CHN.......")]
    [InlineData(3, 25, "new", 1, false, "CCH.......")]
    public void TheWayShowsWhatThePlayerHasSeen(int tier, int points, string player, int hour, bool isDefeated, string way)
    {
        (club.BossTier, club.ClubBossPoints) = (tier, points);
        club.PreviousBossRecord = new() { BossId = Last, BossTier = 2, BossPoints = 15, BossDefeated = true };
        if (isDefeated) Fight(1, 30_000);
        // The first argument is the boss that the player saw last. Whoever saw the present one
        // gets tier 3, with N above it after a victory, or below it when the rest begins without
        // one. Whoever saw only the last one is shown at its tier 2 with 3 to come, and an empty
        // id is treated like the present boss.
        var path = new ClubBossLinearPathViewModel(player switch { "known" => Present, "unseen" => Last, _ => Guid.Empty }, club, GameData, () => hour * Hour);
        Assert.Equal(way, string.Concat(path.NodeViewModels.Select(node => node.BossNodeState switch
        {
            BossNodeState.Completed => 'C',
            BossNodeState.Current => 'H',
            BossNodeState.Next => 'N',
            _ => '.',
        })));
    }

    [Theory]
    [InlineData(3, 2, 0)]
    [InlineData(2, 3, 0)]
    [InlineData(2, 2, 1)]
    [InlineData(10, 12, 1)] // there were more tiers once
    public void AMoveEndsOnce(int to, int from, int endsAtOnce)
    {
        // The way has ten nodes, as the strings above show, so a start at 12 lies beyond its end
        // and leaves no move to 10.
        var path = new ClubBossLinearPathViewModel(Last, club, GameData, () => 0);
        var ends = 0;
        path.AnimateBossNodeChange(to, from, bossDefeated: to > from, () => ends++, () => { });
        Assert.Equal(endsAtOnce, ends);
        // Ends the animations by hand. However many nodes took part, the end is reported once, and
        // no animation data stays behind.
        foreach (var node in path.NodeViewModels) node.AnimationData?.OnAnimationComplete!();
        Assert.Equal((1, true), (ends, path.NodeViewModels.All(node => node.AnimationData is null)));
    }

    /// <summary>
    /// The first three are shown, and then the player if they stand lower, as 5 does. A player
    /// among the first three gets the fourth as well, and one who has not fought adds no row.
    /// </summary>
    [Theory]
    [InlineData(0, 1, "")]
    [InlineData(3, 2, "1 2* 3")]
    [InlineData(5, 2, "1 2* 3 4")]
    [InlineData(5, 5, "1 2 3 5*")]
    [InlineData(5, 9, "1 2 3")]
    public void TheShortRankingHasThePlayer(int fighters, int player, string rows)
    {
        // Damage falls as the number rises, 999 for the first and 998 for the second, so number
        // and rank are the same.
        for (var number = 1; number <= fighters; number++) Fight(number, 1000 - number);
        Assert.Equal(rows, string.Join(' ', new ClubBossRankingViewModel(club.Boss!, Id(player)).GetRankedParticipants()
            .Select(row => row.PlayerRank + (row.HighlightParticipant ? "*" : ""))));
    }

    [Fact]
    public void WhoeverRestsHasAFigureThatSleeps()
    {
        var (enemies, pictures) = (ShippedContent.Load().GetEnemyProvider(), new MissingPictures());
        // Looks for the enemy's own path with "-Asleep" added, and names the boss whose picture is
        // missing.
        Assert.All(GameData.ClubBossDefinitions, boss => Assert.True(pictures.Exists($"{enemies.FindDefinition(boss.BossDefinitionId!)!.PrefabPath}-Asleep"), boss.BossDefinitionId));
    }

    /// <summary>
    /// One whole battle of a member. Damage of 30,000 equals the health set in the constructor and
    /// brings the boss down.
    /// </summary>
    void Fight(int member, long damage)
    {
        club.Boss!.StartBattle(Id(member));
        club.Boss.EndBattle(Id(member), 1, damage, null);
    }
}
