namespace Corvel.Model.Battle.GameMode;

/// <summary>Prepares the battles of one mode.</summary>
public interface ICreateBattle
{
    /// <param name="abilityAnimationQueue">Null where nobody watches.</param>
    /// <param name="customGrid">The mission's designed board, if it has one.</param>
    BattleModel CreateBattle(
        ModelCommandContext modelCommandContext,
        PlayerModel playerModel,
        IAbilityAnimationQueue? abilityAnimationQueue,
        CustomGridData? customGrid);
}
