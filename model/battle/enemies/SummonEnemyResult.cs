/*
 * Pairs a summoned enemy with a state of it, and takes the id of its summoner in a separate, later
 * step.
 */
namespace Corvel.Model.Battle.Enemy;

/// <summary>An enemy that joined during the battle.</summary>
public sealed class SummonEnemyResult(EnemyBattleModel battleModel, EnemyBattleModelState battleModelState)
{
    /// <summary>Who called it; empty until that is attached.</summary>
    public string SourceLocalID { get; private set; } = "";

    public EnemyBattleModel BattleModel { get; } = battleModel;

    public EnemyBattleModelState BattleModelState { get; } = battleModelState;

    /// <summary>
    /// An id that is in place cannot be replaced: a second call throws, even with the same id, and
    /// the first one stays.
    /// </summary>
    public void AttachSourceLocalId(string id)
    {
        if (SourceLocalID.Length > 0)
        {
            throw new InvalidOperationException(
                $"SummonEnemyResult already has a caster id {SourceLocalID} attached. Tried to attach {id}");
        }
        SourceLocalID = id;
    }

    public override string ToString() =>
        $"{nameof(SummonEnemyResult)}: {nameof(SourceLocalID)} {SourceLocalID}, "
        + $"BattleModel.LocalId {BattleModel.LocalId}, {nameof(BattleModelState)} {BattleModelState}";
}
