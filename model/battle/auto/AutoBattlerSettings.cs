namespace Corvel.Model.Battle.Auto;

/// <summary>How the automatic player values a swap. Names with "GemHit" count only in swaps that hit an enemy.</summary>
/// <param name="HealThreshold">The part of their health below which characters count as hurt.</param>
/// <param name="ScorePerHitTargetPriority">For each enemy above a matched gem, times its priority.</param>
/// <param name="ScorePerGemOverThree">For each gem of a match beyond three, in swaps that hit an enemy.</param>
/// <param name="ScoreIfManaGain">For each match whose colour gives mana to a living character.</param>
public readonly record struct AutoBattlerSettings(
    FixedPoint HealThreshold,
    int ScorePerHitTargetPriority,
    int ScorePerGemOverThree,
    int ScoreIfManaGain,
    int ScorePerEmpoweredGem,
    int ScorePerCrackedGem,
    int ScorePerAbilityOwnerGem,
    int ScorePerWeaknessGem,
    int ScorePerWeaknessGemHit,
    int ScorePerDistractGem,
    int ScorePerDistractGemHit,
    int ScorePerVulnerabilityGem,
    int ScorePerVulnerabilityGemHit,
    int ScorePerPoisonGem,
    int ScorePerPoisonGemHit,
    int ScorePerRemoveBuffGem,
    int ScorePerRemoveBuffGemHit,
    int ScorePerDelayAttackGem,
    int ScorePerDelayAttackGemHit,
    int ScorePerShieldGem,
    int ScorePerHealingGem,
    int ScorePerHideGem,
    int ScorePerDodgeGem,
    int ScorePerThornsGem,
    int ScorePerRemoveDebuffGem,
    int DefaultScorePerEffectGem,
    int DefaultScorePerAddTemporaryEffectGem)
{
    public static readonly AutoBattlerSettings Default = new()
    {
        HealThreshold = new FixedPoint(0.5),
        ScorePerHitTargetPriority = 10,
        ScorePerGemOverThree = 100,
        ScoreIfManaGain = 1,
        ScorePerEmpoweredGem = 1,
        ScorePerCrackedGem = -1,
        ScorePerAbilityOwnerGem = 1,
        ScorePerWeaknessGem = 5,
        ScorePerDistractGem = 5,
        ScorePerVulnerabilityGem = 5,
        ScorePerPoisonGem = 5,
        ScorePerRemoveBuffGem = 5,
        ScorePerDelayAttackGem = 5,
        ScorePerShieldGem = 5,
        ScorePerHealingGem = 5,
        ScorePerHideGem = 5,
        ScorePerDodgeGem = 5,
        ScorePerThornsGem = 5,
        ScorePerRemoveDebuffGem = 5,
    };

    public FixedPoint HealThreshold { get; init; } = HealThreshold >= 0 && HealThreshold <= 1
        ? HealThreshold
        : throw new ArgumentException(
            $"{nameof(AutoBattlerSettings)} healThreshold must be between 0 and 1, given value was {HealThreshold}");

    /// <summary>What content makes of them.</summary>
    public static AutoBattlerSettings Read(IConfigProvider config)
    {
        return new(
            config.GetConfig<FixedPoint>("AutoBattler.AbilityRules.HealThreshold"),
            Score("ScorePerHitTargetPriority"),
            Score("ScorePerGemOverThree"),
            Score("ScoreIfManaGain"),
            Score("ScorePerEmpoweredGem"),
            Score("ScorePerCrackedGem"),
            Score("ScorePerAbilityOwnerGem"),
            Score("ScorePerWeaknessGem"),
            Score("ScorePerWeaknessGemHit"),
            Score("ScorePerDistractGem"),
            Score("ScorePerDistractGemHit"),
            Score("ScorePerVulnerabilityGem"),
            Score("ScorePerVulnerabilityGemHit"),
            Score("ScorePerPoisonGem"),
            Score("ScorePerPoisonGemHit"),
            Score("ScorePerRemoveBuffGem"),
            Score("ScorePerRemoveBuffGemHit"),
            Score("ScorePerDelayAttackGem"),
            Score("ScorePerDelayAttackGemHit"),
            Score("ScorePerShieldGem"),
            Score("ScorePerHealingGem"),
            Score("ScorePerHideGem"),
            Score("ScorePerDodgeGem"),
            Score("ScorePerThornsGem"),
            Score("ScorePerRemoveDebuffGem"),
            Score("DefaultScorePerEffectGem"),
            Score("DefaultScorePerAddTemporaryEffectGem"));

        int Score(string name) => (int)config.GetConfig<long>($"AutoBattler.MatchScoring.{name}");
    }
}
