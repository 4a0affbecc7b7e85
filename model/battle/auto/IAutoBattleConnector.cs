namespace Corvel.Model.Battle.Auto;

/// <summary>Carries out what the automatic player decides, in the way of a player's own touches.</summary>
public interface IAutoBattleConnector
{
    /// <summary>Null where the turn goes on by itself after the call.</summary>
    SwapGemsHistory? SwapGems(GridIndex from, GridIndex to);

    void UseCharacterAbility(CharacterBattleModel model, int characterIndex, ManualTargetSelection selectedTarget);
}
