namespace Corvel.Model.Battle.Enemy;

using Corvel.Model.Battle.Ability;
using Corvel.Model.Battle.Ability.Selector;
using Corvel.Model.Battle.Common;
using Corvel.Model.Battle.Damage;
using Corvel.Model.Battle.Enemy.ProjectileSimulation;
using Corvel.Model.Battle.Entity;
using Orlend.Sdk.Math;
using Orlend.Sdk.ModelFramework;

/// <summary>One enemy on its board.</summary>
public abstract class EnemyBattleModel : EntityModel, IAnalyzable
{
    public const int NonAttackingTimer = 0;
    public const int NonAttackingBasicAbilityRepetitionCount = 0;
    public const int MinBasicAbilityRepetitionCount = 1;

    public abstract BoundingBox BoundingBox { get; }

    public abstract int BasicAbilityRepetitionCount { get; }

    /// <summary>Enemy turns until the basic ability fires.</summary>
    public abstract int ActionTimer { get; }

    public abstract bool IntendsToUseAbility { get; }

    public abstract bool IsSummoned { get; }

    public abstract bool CanAttack { get; }

    /// <summary>The wave goes on while this enemy lives.</summary>
    public abstract bool Objective { get; }

    public abstract string PrefabPath { get; }

    public abstract int RowPosition { get; }

    public abstract int ColumnPosition { get; }

    public abstract int Width { get; }

    public abstract int Height { get; }

    public abstract IReadOnlyList<string> EquipmentIds { get; }

    public abstract IReadOnlyList<int> EquipmentLevels { get; }

    public abstract event Action<EnemyBattleModel>? OnEnemyKilled;

    public abstract void InitializeHealthAndMana(FixedPoint health, int mana);

    public abstract void InitializeActionTimer(int actionTimer);

    public abstract void RegisterAbilities(
        IReadWriteAbilitySystem readWriteAbilitySystem, SelectionWeights<IBattleEntity> persistentTargetingWeights);

    public abstract void UnregisterEntityAbilities();

    public abstract PartialQueueRange ResolveAbilityTurn(int enemyIndex);

    public abstract PartialQueueRange ResolveRegularTurn(int enemyIndex);

    public abstract ActionTimerAlterationReceipt AlterActionTimer(int actionTimerAlteration);

    public abstract void AlterBasicAbilityRepetitionCount(int repetitionCountAlteration);

    public abstract GemProjectileToEnemyCollisionResult OnGemCollision(
        GemProjectile gemProjectile, IDamageFilterCollection damageFilters);

    public abstract IEmitsRecords GetAnalyticsView();

    public abstract void DeleteAnalyticsView();
}
