/*
 * Checks the damage and mana multipliers that CombatMultiplierProvider derives from the battle
 * settings. Each test starts from the defaults of BattleSettings and replaces or removes single
 * keys, so an expected value depends on those defaults wherever the test does not set it.
 */
namespace Corvel.Tests.Battle;

public class CombatMultiplierProviderTests
{
    /// <summary>
    /// With 3 and 5 set, the unbroken run ends at 3. Cascade 4 therefore gets 0.75, and 5 gets its
    /// own 2, but 7 falls back to the 0.75 from before the gap, not to the 2.
    /// </summary>
    [Theory]
    [InlineData(3, 0.75)]
    [InlineData(4, 0.75)]
    [InlineData(5, 2)]
    [InlineData(7, 0.75)]
    public void Cascades_past_the_first_gap_keep_its_last_multiplier_unless_they_have_their_own(int cascade, double expected)
    {
        var settings = new BattleSettings()
            .With("K3V.CascadeMultiplier.3", new FixedPoint(0.75))
            .With("K3V.CascadeMultiplier.5", new FixedPoint(2));

        Assert.Equal(expected, new CombatMultiplierProvider(settings).GetCascadeMultiplier(cascade));
    }

    [Fact]
    public void Small_matches_get_no_bonus_and_bigger_ones_than_configured_the_last()
    {
        var multipliers = new CombatMultiplierProvider(new BattleSettings());

        Assert.Equal(
            [1, 1.5, 1.5], new[] { 3, 4, 9 }.Select(gems => (double)multipliers.GetHorizontalMultimatchMultiplier(gems)));
        Assert.Equal([1, 2], new[] { 4, 5 }.Select(gems => (double)multipliers.GetOverlappingMatchMultiplier(gems)));
        Assert.Equal(1, multipliers.GetCharacterManaPerMissedGem());
        Assert.Equal(1.5, multipliers.GetFactionAdvantageMultiplier(FactionColor.L, FactionColor.D));
    }

    [Theory]
    [InlineData("K3V.CascadeMultiplier.1", "No cascade damage multipliers found in game data")]
    [InlineData("K3V.GemDamageContribution_Character_3",
        "Setting with key K3V.GemDamageContribution_Character_3 missing from GED")]
    public void A_battle_needs_all_of_its_settings(string missing, string message)
    {
        // The constructor itself throws, so a missing setting shows when the provider is created
        // and not at the first hit that needs it.
        var error = Assert.Throws<InvalidOperationException>(
            () => new CombatMultiplierProvider(new BattleSettings().Without(missing)));
        Assert.Equal(message, error.Message);
    }

    /// <summary>
    /// Only a team that has a level and is behind the enemy gets modifiers other than 1; level 0
    /// counts as having none.
    /// </summary>
    [Theory]
    [InlineData("of equal level", 50, 50, 1, 1)]
    [InlineData("weaker than the enemy", 40, 42, 1.627, 1.474)]
    [InlineData("stronger than the enemy", 42, 40, 1, 1)]
    [InlineData("without a level", 0, 42, 1, 1)]
    public void An_enraged_enemy_hits_harder_the_further_it_is_ahead(
        string team, int teamLevel, int enemyLevel, double outgoing, double incoming)
    {
        var multipliers = new CombatMultiplierProvider(new BattleSettings());

        // Fixed-point results differ slightly from the decimal fractions, hence the tolerance of
        // 0.001.
        Assert.True(System.Math.Abs(outgoing
            - (double)multipliers.GetEnragingEnemyOutgoingDamageModifier(teamLevel, enemyLevel)) < 0.001, team);
        Assert.True(System.Math.Abs(incoming
            - (double)multipliers.GetEnragingEnemyIncomingDamageModifier(teamLevel, enemyLevel)) < 0.001, team);
    }
}
