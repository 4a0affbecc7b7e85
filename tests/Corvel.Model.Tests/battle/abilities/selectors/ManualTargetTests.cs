/*
 * Checks which manual target a player may hand in and which one the automatic player chooses in
 * the player's place. The first test builds a pick from an enemy index or a gem row and lets
 * ThrowIfInvalid judge it against the battlefield. The second feeds the valid targets of a real
 * selector through a stubbed registry into ManualTargetSelectionHelper, then looks at the answer,
 * the pick and the count of random draws.
 */
namespace Corvel.Model.Tests.Battle;

public sealed class ManualTargetTests
{
    /// <summary>
    /// xUnit builds a new instance for each case, so the draw count read at the end belongs to that
    /// case alone.
    /// </summary>
    readonly Battlefield field = new();

    [Theory]
    [InlineData(ManualSelectorType.Enemy, 1, null, true)]
    [InlineData(ManualSelectorType.Enemy, 3, null, false)] // dead
    [InlineData(ManualSelectorType.Enemy, 4, null, false)]
    [InlineData(ManualSelectorType.Enemy, null, 0, false)]
    [InlineData(ManualSelectorType.Gem, null, 4, true)]
    [InlineData(ManualSelectorType.Gem, null, 5, false)]
    [InlineData(ManualSelectorType.Gem, 1, null, false)]
    [InlineData(ManualSelectorType.None, null, null, true)]
    public void APickThatCannotBeATargetIsRefused(ManualSelectorType kind, int? enemy, int? gemRow, bool accepted)
    {
        // With both values null the pick stays default, which is what the None row hands in and
        // sees accepted.
        var pick = enemy is not null ? new ManualTargetSelection(enemy.Value)
            : gemRow is not null ? new ManualTargetSelection(new GridIndex(gemRow.Value, 0))
            : default;
        var enemies = Stub.Of<IModelSource<EnemyBattleModel>>(("Models", field.Enemies));
        Assert.Equal(accepted, Record.Exception(() => pick.ThrowIfInvalid(kind, enemies, field.Gems)) is null);
    }

    [Theory]
    [InlineData(TargetSelectorId.RandomEnemy, "", true, false, 0)]
    [InlineData(TargetSelectorId.ManuallySelectedEnemy, "IsAlive", true, true, 1)]
    [InlineData(TargetSelectorId.ManuallySelectedEnemy, "Faction == FactionColor.B", true, true, 0)]
    [InlineData(TargetSelectorId.ManuallySelectedEnemy, "CurrentHealth > 5000", false, false, 0)]
    [InlineData(TargetSelectorId.ManuallySelectedGem, "Gem.Faction == FactionColor.B", true, true, 1)]
    [InlineData(TargetSelectorId.ManuallySelectedGem, "Gem.IsCracked", false, false, 0)]
    public void TheAutomaticPlayerPicksWhatThePlayerCould(
        TargetSelectorId id, string rule, bool found, bool picked, int randomNumbers)
    {
        var hero = field.Team[0];
        var group = Battlefield.Group(id, rules: rule.Length > 0 ? [rule] : []);
        // The target lists are computed here, while the stub is built, so they reflect the
        // battlefield before the helper runs.
        var registry = Stub.Of<IReadOnlyAbilityRegistry>(
            ("GetFirstTargetSelector", id),
            ("GetAllValidTargets", id switch
            {
                TargetSelectorId.ManuallySelectedEnemy => field.EnemiesOf(hero, group).GetAllValidTargets(),
                TargetSelectorId.ManuallySelectedGem => field.GemsOf(hero, group).GetAllValidTargets(),
                _ => null,
            }));
        // The stub answers 1 for whichever enemy is asked about, so the test can tell that an
        // enemy was picked but not which one.
        var enemies = Stub.Of<IReadOnlyEnemyGrid>(("EnemyIndexFromId", 1));

        Assert.Equal(found, ManualTargetSelectionHelper.TryGetRandomTargetForManualActivatedAbility(
            hero, registry, enemies, field.Random, out var target));
        Assert.Equal(picked, target != default);
        // Devices must consume random numbers alike: choosing among living enemies costs one draw,
        // while the rule for faction B yields a pick without any.
        Assert.Equal(randomNumbers, field.Random.Draws);
    }
}
