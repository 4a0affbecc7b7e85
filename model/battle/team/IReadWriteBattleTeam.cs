namespace Corvel.Model.Battle.Characters;

/// <summary>The player's side of the battle.</summary>
public interface IReadWriteBattleTeam : IModelSource<CharacterBattleModel>, IBattleTeamCollisionHandler
{
    void ExecuteCharacterAbility(int characterIndex, ManualTargetSelection selectedTargets);

    /// <summary>The damage of the whole team for one projectile; the dead still give their base attack. It holds until the next call.</summary>
    IDamageComposite CreateDamageForEachCharacter(IEnvironmentContext context, IDamageFilterCollection damageFilters);

    PartialQueueRange OnUpdateTempEffects(TemporaryEffectsUpdatePhase phase);

    void UnregisterDeadCharacters();

    RaiseCharacterReceipt DoRaiseCharacter(string raisecharacterId, FixedPoint resultingHealthNormalized);

    void UpdateCharacterStats(INormalizedCharacterStatsProvider statsProvider);

    IEnumerable<long> GetCharacterRefIds();

    ISet<string> GetBattleTags();
}
