/*
 * Keeps one health pool for all linked enemies and raises their common level whenever damage
 * empties it. The calls come in order: Init, LinkEnragingEnemy for each enemy, then
 * CalculateHealths, which sums the enemies' healths into a table by level. ReceiveDamage carries
 * damage through as many pools as it empties, stores the new level, health and maximum, and passes
 * the level on to the linked enemies. ReceiveHealing moves only the current pool and the damage
 * total. Reading a pool before CalculateHealths fails, because the table is still empty.
 */
namespace Corvel.Model.Battle;

public sealed class EnrageModel : IEnrageModel, IAnalyzable
{
    readonly List<IEnragingBattleEntity> _enragingEnemies = [];
    /// <summary>
    /// The index is the level, the value the sum over the linked enemies; empty from Init until
    /// CalculateHealths.
    /// </summary>
    FixedPoint[] _healthsAtAnyLevel = [];
    EnrageModelAnalytics? _enrageModelAnalytics;
    readonly ILoggingService? _logger;
    /// <summary>
    /// The most levels one hit can add. It is at least 2, so the loop that spends the damage makes
    /// at least one pass.
    /// </summary>
    readonly int _maxEnragesPerDamage;
    readonly FixedPoint _fromSummonedSourceDamageMultiplier;

    public EnrageModel(int maxEnragesPerDamage, FixedPoint fromSummonedSourceDamageMultiplier, ILoggingService? logger)
    {
        maxEnragesPerDamage.ThrowIfLessThan(2, nameof(maxEnragesPerDamage));
        fromSummonedSourceDamageMultiplier.ThrowIfNotPositive(nameof(fromSummonedSourceDamageMultiplier));
        _maxEnragesPerDamage = maxEnragesPerDamage;
        _fromSummonedSourceDamageMultiplier = fromSummonedSourceDamageMultiplier;
        _logger = logger;
    }

    public FixedPoint CurrentHealth { get; private set; }

    public FixedPoint MaxHealth { get; private set; }

    public int CurrentEnragingLevel { get; private set; }

    public int TeamBattleLevel { get; private set; } = 1;

    public FixedPoint TotalDamage { get; private set; }

    public IEnumerable<IEnragingBattleEntity> EnragingEnemies => _enragingEnemies;

    /// <summary>The whole pool of the current level; levels past the last known one are like that one.</summary>
    public FixedPoint GetHealthAtBattleLevel =>
        _healthsAtAnyLevel[System.Math.Min(CurrentEnragingLevel, _healthsAtAnyLevel.Length - 1)];

    /// <summary>Begins afresh, as the battle of one mission may be prepared more than once.</summary>
    public void Init(int battleTeamAverageLevel)
    {
        _logger?.Debug(() => $"Enraging Controller initialized with Team level:{battleTeamAverageLevel}");
        battleTeamAverageLevel.ThrowIfNotPositive(nameof(battleTeamAverageLevel));
        TeamBattleLevel = battleTeamAverageLevel;
        // Links and table are dropped together, so enemies must be linked and summed again before
        // the next damage.
        _enragingEnemies.Clear();
        _healthsAtAnyLevel = [];
        CurrentEnragingLevel = 0;
        CurrentHealth = MaxHealth = TotalDamage = 0;
    }

    public void LinkEnragingEnemy(IEnragingBattleEntity enragingEnemyBattleModel)
    {
        enragingEnemyBattleModel.ThrowIfNull(nameof(enragingEnemyBattleModel));
        _logger?.Debug(() => $"Linking Enraging enemy:{enragingEnemyBattleModel}");
        _enragingEnemies.Add(enragingEnemyBattleModel);
    }

    public void CalculateHealths()
    {
        _enragingEnemies.ThrowIfNullOrEmpty(nameof(_enragingEnemies));
        _logger?.Debug(() => $"Enraging Controller calculating health for:{_enragingEnemies.Count} enemies.");
        // The first enemy decides how many levels the table has. Every other enemy needs at least
        // as many entries; further ones are not added in.
        _healthsAtAnyLevel = new FixedPoint[_enragingEnemies[0].HealthsAtAnyLevel.Count];
        foreach (var enemy in _enragingEnemies)
        {
            FixedPoint[] healths = [.. enemy.HealthsAtAnyLevel];
            for (var level = 0; level < _healthsAtAnyLevel.Length; level++)
                _healthsAtAnyLevel[level] += healths[level];
        }
        CurrentHealth = MaxHealth = GetHealthAtBattleLevel;
    }

    public EnragingHistory ReceiveDamage(FixedPoint damageAmount)
    {
        _logger?.Debug(() => $"Enraging Controller receiving damage:{damageAmount}");
        damageAmount.ThrowIfNegative(nameof(damageAmount));
        // Taken before anything changes, because the history needs both sides of the hit and the
        // next steps overwrite all three.
        var (startLevel, startMaxHealth, startHealth) = (CurrentEnragingLevel, MaxHealth, CurrentHealth);

        TotalDamage += damageAmount;
        // Must come before MaxHealth is set: this call moves CurrentEnragingLevel, from which
        // GetHealthAtBattleLevel picks the pool.
        CurrentHealth = CalculateNewHealthAndUpdateLevel(startHealth, damageAmount);
        MaxHealth = GetHealthAtBattleLevel;
        foreach (var enemy in _enragingEnemies)
            enemy.UpdateStatsToEnrageLevel(CurrentEnragingLevel);
        return new EnragingHistory(
            damageAmount, startLevel, startMaxHealth, startHealth, CurrentEnragingLevel, MaxHealth, CurrentHealth);
    }

    /// <summary>
    /// Scales first, so TotalDamage and the history hold the multiplied amount, not the one passed
    /// in.
    /// </summary>
    public EnragingHistory ReceiveDamageFromSummon(FixedPoint damageAmount) =>
        ReceiveDamage(damageAmount * _fromSummonedSourceDamageMultiplier);

    /// <summary>Fills the pool up again at most; the level never falls.</summary>
    public EnragingHealingHistory ReceiveHealing(FixedPoint healAmount)
    {
        _logger?.Debug(() => $"Enraging Controller receiving Heal:{healAmount}");
        healAmount.ThrowIfNegative(nameof(healAmount));
        var startHealth = CurrentHealth;
        CurrentHealth = FixedPoint.Min(CurrentHealth + healAmount, MaxHealth);
        // Only health really restored is taken off: at 90 of 100, a heal of 30 gives 100 and
        // lowers TotalDamage by 10.
        TotalDamage -= CurrentHealth - startHealth;
        return new EnragingHealingHistory(startHealth, CurrentHealth);
    }

    public void RemoveEntity(IEnragingBattleEntity enemy)
    {
        // The last enemy must stay, since CalculateHealths needs one. Removing another leaves the
        // summed table as it is, so the pool keeps that enemy's share.
        if (_enragingEnemies.Count == 1)
        {
            throw new InvalidOperationException(
                $"Removing the enemy [{enemy.LocalId}] is not supported as its the last Enemy registered.");
        }
        if (!_enragingEnemies.Remove(enemy))
        {
            throw new InvalidOperationException($"Removing the enemy [{enemy.LocalId}] is not supported "
                + $"as its not registered in the EnrageModel.{nameof(_enragingEnemies)}.");
        }
    }

    public IEmitsRecords GetAnalyticsView() => _enrageModelAnalytics ??= new EnrageModelAnalytics(this);

    /// <summary>
    /// Expires the view for whoever still holds it; the next GetAnalyticsView then builds a new
    /// one.
    /// </summary>
    public void DeleteAnalyticsView()
    {
        _enrageModelAnalytics?.SetExpired();
        _enrageModelAnalytics = null;
    }

    /// <summary>Each time the pool is exhausted the level rises and the rest of the damage goes into the next pool.</summary>
    FixedPoint CalculateNewHealthAndUpdateLevel(FixedPoint health, FixedPoint damage)
    {
        // Starts as a debt to which pools are added until it turns positive. With damage 250,
        // pools 100, 120 and 150 and a limit of 4, it goes -250, -150, -30, 120: two levels up,
        // 120 health left. Exactly 0 counts as exhausted, so the next pool starts full.
        var remainder = -damage;
        for (var pass = 1; pass < _maxEnragesPerDamage; pass++)
        {
            remainder += health;
            if (remainder > 0) return remainder;
            CurrentEnragingLevel++;
            health = GetHealthAtBattleLevel;
        }
        _logger?.Warn(() => "CalculateNewHealthAndUpdateLevel performed more than _maxEnragesPerDamage allowed by "
            + "K3V.EnrageBattles.MaxEnragesPerDamage configuration.");
        // At the limit the rest of the damage is dropped and the next pool starts full, though
        // TotalDamage has counted the whole hit.
        CurrentEnragingLevel++;
        return GetHealthAtBattleLevel;
    }
}
