/*
 * Checks that target selectors can be built for the ids that content may use, and that ability
 * groups are refused when they do not suit their selector. Battlefield's static Group builds a
 * group from an id, a count, arguments and a condition, and its instance methods turn that group
 * into a selector. ThrowIfMissingRequirements then judges a group against its own condition, its
 * trigger and the side it is used by.
 */
namespace Corvel.Model.Tests.Battle;

using static Battlefield;

public sealed class TargetSelectorCatalogueTests
{
    readonly Battlefield field = new();

    /// <summary>Whatever the content can name gets a selector that draws.</summary>
    [Fact]
    public void EverySelectorCanBeMade()
    {
        // One set of arguments serves every id, so it has to hold whatever any of the selectors
        // reads.
        const string arguments = "{ Coordinates: [[0], [1]], Range: 1, Rows: [0], SelectionType: 'All' }";
        // Walking the enum means that a newly added id is tested at once and fails here until a
        // selector can be built for it.
        foreach (var id in Enum.GetValues<TargetSelectorId>())
        {
            var group = Group(id, 1, arguments);
            var owner = field.Enemies[0];
            // The target type decides which factory fits; the last assertion of this test shows
            // that a character selector refuses a gem id.
            object selector = id.TargetSelectorTargetType() switch
            {
                TargetSelectorTargetType.Character => field.Characters(owner, group),
                TargetSelectorTargetType.Grid when id is TargetSelectorId.GemsAtColumns or TargetSelectorId.GemsAtRows =>
                    field.GemsOf(owner, Group(id, 2, arguments)),
                TargetSelectorTargetType.Grid => field.GemsOf(owner, group),
                _ => field.EnemiesOf(owner, group),
            };
            Assert.NotNull(selector);
        }
        // RandomGem does not choose characters, so asking for a character selector with it must
        // throw instead of giving a selector of the wrong kind.
        Assert.Throws<ArgumentException>(() => field.Characters(field.Team[0], Group(TargetSelectorId.RandomGem)));
    }

    /// <summary>
    /// A limit is tested on both sides, as with 35 and 36 for GemsAtCoords. Conditions are matched
    /// without regard to case, but both halves are needed: IsEnemy without NotNull is refused. The
    /// last row shows that the trigger's condition can meet the requirement in place of the group's
    /// own.
    /// </summary>
    [Theory]
    [InlineData(TargetSelectorId.GemsAtCoords, 35, null, null, "")]
    [InlineData(TargetSelectorId.GemsAtCoords, 36, null, null, "requires the TargetCount to be 35 or less.")]
    [InlineData(TargetSelectorId.TargetSelf, 2, null, null, "requires the TargetCount to be 1 or less.")]
    [InlineData(TargetSelectorId.ManuallySelectedGemAndSameColor, 99, null, null, "")]
    [InlineData(TargetSelectorId.PreviousEffectTargetedEnemy, 1,
        "previouseffecttarget.notnull == true && previouseffecttarget.isenemy == true", null, "")]
    [InlineData(TargetSelectorId.PreviousEffectTargetedEnemy, 1, "PreviousEffectTarget.IsEnemy == True", null,
        "\"PreviousEffectTarget.NotNull == True && PreviousEffectTarget.IsEnemy == True\"")]
    [InlineData(TargetSelectorId.ActingCharacter, 1, null, null, "\"ActingEntity.NotNull == True && ActingEntity.IsCharacter == True\"")]
    [InlineData(TargetSelectorId.ActionSubjectEnemy, 1, null, "ReactionSource.IsEnemy == True", "")]
    public void GroupsMustSuitTheirSelector(
        TargetSelectorId id, int count, string? condition, string? triggerCondition, string complaint)
    {
        var trigger = new TriggerDefinition(TriggerId.EntityDamaged, triggerCondition, 0, false);
        var error = Record.Exception(() =>
            Group(id, count, condition: condition).ThrowIfMissingRequirements(sourceIsEnemy: false, "Bite", trigger));
        Assert.Contains(complaint, error?.Message ?? "", StringComparison.Ordinal);
        // This decides the rows without a complaint: there, no exception may have been thrown at
        // all.
        Assert.Equal(complaint.Length > 0, error is ArgumentException);
    }

    [Fact]
    public void EnemiesCannotHurtEachOther()
    {
        // The same group is judged twice and passes for a non-enemy source, so the refusal that
        // follows can only come from sourceIsEnemy.
        var group = Group(TargetSelectorId.RandomEnemy);
        group.ThrowIfMissingRequirements(sourceIsEnemy: false, "Bite", null);
        var error = Assert.Throws<ArgumentException>(() => group.ThrowIfMissingRequirements(sourceIsEnemy: true, "Bite", null));
        Assert.StartsWith("Bite: EnemySource Damage has selector RandomEnemy but", error.Message, StringComparison.Ordinal);
    }
}
