namespace Corvel.Model.Battle.Entity;

/// <summary>What one heal did to the shared health pool of an enraged battle. The default value stands for none.</summary>
public readonly record struct EnragingHealingHistory
{
    public EnragingHealingHistory(FixedPoint startHealth, FixedPoint resultHealth)
    {
        startHealth.ThrowIfNegative(nameof(startHealth));
        resultHealth.ThrowIfNegative(nameof(resultHealth));
        startHealth.ThrowIfMoreThan(resultHealth, nameof(startHealth));
        TotalDamageHealed = resultHealth - startHealth;
        StartingHealth = startHealth;
        ResultingHealth = resultHealth;
    }

    public FixedPoint TotalDamageHealed { get; }

    public FixedPoint StartingHealth { get; }

    public FixedPoint ResultingHealth { get; }

    public bool IsValid => this != default;
}
