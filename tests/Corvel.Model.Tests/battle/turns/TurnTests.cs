/*
 * Drives the turn order of sample battles directly, without commands, and checks what a turn
 * returns and what it leaves behind. Start creates a battle from a fixed seed and starts it, after
 * which it waits for an action; several tests then swap the same two gems. One test plays whole
 * campaigns instead and compares their final states.
 */
namespace Corvel.Model.Tests.Battle;

public sealed class TurnTests
{
    const long Seed = 1700000038000;

    /// <summary>
    /// With this seed, swapping these two gems makes a match, and the tests rely on it by using the
    /// returned turn without a null check. Another seed can break that.
    /// </summary>
    static readonly GridIndex s_tile = new(2, 1);
    static readonly GridIndex s_pair = new(2, 2);

    [Fact]
    public void BattlesArePlayedToTheirEndAndAlikeWhetherWatchedOrReloaded()
    {
        var campaign = new SampleCampaign().Play(12);

        // Between 1 and 11 victories means that the campaign compared below contains at least one
        // victory without consisting of twelve.
        Assert.InRange(campaign.Victories, 1, 11);
        Assert.Equal(campaign.State, new SampleCampaign(recorded: true).Play(12).State);
        Assert.Equal(campaign.State, new SampleCampaign(reloaded: true).Play(12).State);
    }

    [Fact]
    public void ASwapThatMatchesNothingIsTakenBack()
    {
        var order = Start(out var battle);
        var (board, random) = (Boards.Show(battle.GemGrid.Grid), battle.RandomModelState);

        // A swap without a match returns null and leaves the random state alone, so later play is
        // not changed by it; the next swap still starts with cascade 1.
        Assert.Null(order.SwapGems(new GridIndex(0, 0), new GridIndex(0, 1)));

        Assert.Equal((board, random), (Boards.Show(battle.GemGrid.Grid), battle.RandomModelState));
        Assert.Equal(1, order.SwapGems(s_tile, s_pair)!.BattleCascades[0].CascadeNumber);
    }

    [Fact]
    public void ATurnIsShownPhaseByPhaseWithoutGaps()
    {
        var queue = QueueRecorder.Create();
        var order = Start(out _, queue: queue);
        var before = queue.PendingAnimationsCount;

        var turn = order.SwapGems(s_tile, s_pair)!;

        var first = turn.BattleCascades[0];
        // Each phase checked here must begin at the queue size at which the one before it ended,
        // and the last must end at the size the queue has now.
        Assert.Equal(before, first.GemCascade.TriggeredAbilities.QueueSizeBeforeStart);
        Assert.Equal(first.GemCascade.TriggeredAbilities.QueueSizeAfterEnd, first.GemShiftQueueRange.QueueSizeBeforeStart);
        Assert.Equal(1, first.GemShiftQueueRange.Length);
        Assert.Equal(turn.BattleTeamEffectsUpdate.QueueSizeAfterEnd, turn.EnemyTurn.TurnStarts.QueueSizeBeforeStart);
        Assert.Equal(
            turn.EnemyTurn.TurnEndReactions.QueueSizeAfterEnd,
            turn.FinalizeTurnHistory!.PlayerTurnStartedTrigger.QueueSizeBeforeStart);
        Assert.Equal(queue.PendingAnimationsCount, turn.FinalizeTurnHistory.ShuffleQueueRange.QueueSizeAfterEnd);
    }

    [Fact]
    public void MatchedGemsAreCountedByColour()
    {
        var order = Start(out _);
        var matches = order.SwapGems(s_tile, s_pair)!.BattleCascades
            .SelectMany(cascade => cascade.GemCascade.Matches.Concat(cascade.GemCascade.ExtraMatches)).ToList();

        Assert.Equal(matches.Sum(match => match.MatchSize), order.TotalMatches.Values.Sum());
        // This compares in order, so the colours must be listed in the order in which they were
        // first matched.
        Assert.Equal(matches.Select(match => match.MatchColor).Distinct(), order.TotalMatches.Keys);
    }

    [Fact]
    public void ARefusedPhaseChangesNothing()
    {
        var order = Start(out _);

        Assert.Equal(
            "Expected the state to be WaitingForTurnFinalization but actual state is WaitingForAction",
            Assert.Throws<InvalidOperationException>(order.FinalizeTurn).Message);
        Assert.Equal(1, order.TurnCount);
    }

    [Fact]
    public void TheLastTurnOfALimitedBattleIsPlayedToItsEnd()
    {
        var order = Start(out var battle, turnLimit: 1);

        var turn = order.SwapGems(s_tile, s_pair)!;

        Assert.True(turn.BattleEnded);
        Assert.NotNull(turn.FinalizeTurnHistory);
        Assert.Equal(EndCondition.TurnLimit, battle.EndResult!.EndCondition);
    }

    [Fact]
    public void WhoFleesCannotFleeAgain()
    {
        // This battle is created but not started, so Flee has to work before StartBattle as well.
        var battle = new SampleBattle(SampleContent.CreateTeam(), Seed).Model;
        battle.TurnOperationOrder.Flee();

        Assert.Equal(EndCondition.Flee, battle.EndResult!.EndCondition);
        Assert.Equal(
            "Expected the state to NOT be BattleEnded but it is.",
            Assert.Throws<InvalidOperationException>(battle.TurnOperationOrder.Flee).Message);
    }

    static IReadWriteTurnOperationOrder Start(out BattleModel battle, IAbilityAnimationQueue? queue = null, int turnLimit = -1)
    {
        battle = new SampleBattle(SampleContent.CreateTeam(), Seed, queue, turnLimit: turnLimit).Model;
        battle.TurnOperationOrder.StartBattle();
        return battle.TurnOperationOrder;
    }
}
