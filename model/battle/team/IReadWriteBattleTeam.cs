namespace Corvel.Model.Battle.Characters;

using Corvel.Model.Battle.Ability;
using Corvel.Model.Battle.Damage;
using Corvel.Model.Battle.Enemy;
using Corvel.Model.Battle.Entity;
using Orlend.Sdk.Math;

/// <summary>The player's side of the battle.</summary>
public interface IReadWriteBattleTeam : IModelSource<CharacterBattleModel>, IBattleTeamCollisionHandler
{
    void ExecuteCharacterAbility(int characterIndex, ManualTargetSelection selectedTargets);

    /// <summary>The damage of the whole team for one projectile; the dead still give their base attack.</summary>
    IDamageComposite CreateDamageForEachCharacter(IEnvironmentContext context, IDamageFilterCollection damageFilters);

    PartialQueueRange OnUpdateTempEffects(TemporaryEffectsUpdatePhase phase);

    void UnregisterDeadCharacters();

    RaiseCharacterReceipt DoRaiseCharacter(string raisecharacterId, FixedPoint resultingHealthNormalized);

    void UpdateCharacterStats(INormalizedCharacterStatsProvider statsProvider);

    IEnumerable<long> GetCharacterRefIds();

    ISet<string> GetBattleTags();
}
