/*
 * Leaves a battle at different moments of a turn and checks that it then stands still. The test
 * swipes, plays up to the chosen frame, leaves, and describes gems, enemies and turn count as
 * text; twelve seconds later the text must be the same, no projectile may have landed and nothing
 * may have been logged.
 */
namespace Corvel.Client.Tests.Battle;

using Corvel.Battle.Cascade;
using Corvel.Battle.Match3;
using Corvel.Tests;

/// <summary>Whoever starts the game anew takes the services away long before the scene of a battle: by then nothing may play there any more.</summary>
public sealed class LeftBattleTests
{
    /// <summary>
    /// Spreads the moments over the turn: six tries give frames 5, 42, 79, 116, 153 and 190. As 37
    /// and 240 share no factor, sixty tries give sixty different frames between 5 and 244.
    /// </summary>
    public static TheoryData<int> Frames => [.. Enumerable.Range(0, Proof.Tries(always: 6, inFull: 60)).Select(part => 5 + part * 37 % 240)];

    [Theory]
    [MemberData(nameof(Frames))]
    public void NothingGoesOnInABattleThatWasLeft(int frame)
    {
        using var log = new LogCapture();
        using var battle = new PlayedBattle("Chapter1Mission4").Start();
        battle.Swipe(battle.AllowedSwaps[0].Tile, battle.AllowedSwaps[0].Pair);
        battle.Play(frame / 60.0);
        battle.Scene.Leave();
        // The description is taken only after this tenth of a second, so what the leaving itself
        // changes is not counted.
        battle.Play(.1);
        var (left, hits) = (Describe(battle), 0);
        battle.Scene.Owner.InChildren<ProjectileCascadeMovementController>()!.OnStepMovementFinished += _ => hits++;
        battle.Play(12);
        Assert.Equal((left, 0), (Describe(battle), hits));
        Assert.Empty(log.Lines);
    }

    static string Describe(PlayedBattle battle) => string.Join(
        '\n', [.. battle.Board.Owner.AllInChildren<GemController>().Select(gem => $"{gem.GridIndex} {gem.GemModel}"), .. battle.Foes.GetAllEnemies().Select(enemy => enemy.EnemyModel.LocalId), $"{battle.Model.TurnOperationOrder.TurnCount}"]);
}
