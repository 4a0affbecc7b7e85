/*
 * Answers questions about a selector from its id: whom it aims at, whether the player must pick,
 * how many targets it allows, which arguments it takes and which conditions it needs.
 * EffectGroupDefinitionExtensions uses the limits and conditions to check content. Several answers
 * are given for ranges of ids, so they depend on the numeric order of TargetSelectorId: an id
 * inserted inside a range takes on that range's answer, and moving one can change it without any
 * compile error.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>What the rules know of a selector by its id alone.</summary>
public static class TargetSelectorIdExtensions
{
    /// <summary>
    /// Stands for no limit in a check that refuses counts above the maximum; at 2147483646, only
    /// int.MaxValue itself would be refused.
    /// </summary>
    const int NoMaximum = int.MaxValue - 1;

    /// <summary>
    /// Two separate texts, each of which must appear in the trigger's condition. The order and
    /// whatever stands between them do not matter, because each is searched for on its own.
    /// </summary>
    static readonly string[] ActingEnemy = [IsTrue("ActingEntity.NotNull"), IsTrue("ActingEntity.IsEnemy")];
    static readonly string[] ActingCharacter = [IsTrue("ActingEntity.NotNull"), IsTrue("ActingEntity.IsCharacter")];
    /// <summary>
    /// One text is enough here, with no NotNull demanded beside it as there is for the acting
    /// entity.
    /// </summary>
    static readonly string[] ActionSubjectIsEnemy = [IsTrue("ReactionSource.IsEnemy")];
    static readonly string[] ActionSubjectIsCharacter = [IsTrue("ReactionSource.IsCharacter")];
    /// <summary>
    /// The three lists for previous targets are looked for in the effect group's condition, not in
    /// the trigger's. They share the NotNull text and differ in the kind of target, which has to
    /// match what the selector draws.
    /// </summary>
    static readonly string[] PreviousTargetIsEnemy =
        [IsTrue("PreviousEffectTarget.NotNull"), IsTrue("PreviousEffectTarget.IsEnemy")];
    static readonly string[] PreviousTargetIsCharacter =
        [IsTrue("PreviousEffectTarget.NotNull"), IsTrue("PreviousEffectTarget.IsCharacter")];
    static readonly string[] PreviousTargetIsGem =
        [IsTrue("PreviousEffectTarget.NotNull"), IsTrue("PreviousEffectTarget.IsGem")];

    /// <summary>
    /// The first matching arm wins, so the ally and self ids are named ahead of the ranges.
    /// SameTeam stands apart because those selectors aim at the owner's own side, which may be
    /// characters or enemies. An id outside all arms throws, so a new selector placed beyond the
    /// ranges has to be added here.
    /// </summary>
    public static TargetSelectorTargetType TargetSelectorTargetType(this TargetSelectorId id) => id switch
    {
        TargetSelectorId.RandomAlly or TargetSelectorId.TargetSelf or TargetSelectorId.RandomNonduplicateAlly =>
            Ged.Ability.TargetSelectorTargetType.SameTeam,
        >= TargetSelectorId.RandomEnemy and <= TargetSelectorId.AllEnemiesWithSourceColor =>
            Ged.Ability.TargetSelectorTargetType.Enemy,
        >= TargetSelectorId.RandomCharacter and <= TargetSelectorId.CharactersUnderEnemy =>
            Ged.Ability.TargetSelectorTargetType.Character,
        >= TargetSelectorId.RandomGem and <= TargetSelectorId.GemsAtColumnsUnderEnemy =>
            Ged.Ability.TargetSelectorTargetType.Grid,
        _ => throw new ArgumentException($"{nameof(TargetSelectorId)} {id} has not recognized Owner type"),
    };

    /// <summary>
    /// An id that is defined but not manual gives None, while a number that is no member of the
    /// enum throws. A new manual selector outside the gem range would therefore be reported as None
    /// until it gets an arm.
    /// </summary>
    public static ManualSelectorType ManualSelectorType(this TargetSelectorId id) => id switch
    {
        TargetSelectorId.ManuallySelectedEnemy => Selector.ManualSelectorType.Enemy,
        >= TargetSelectorId.ManuallySelectedGem and <= TargetSelectorId.ManuallySelectedGemAndSameColumn =>
            Selector.ManualSelectorType.Gem,
        _ when Enum.IsDefined(id) => Selector.ManualSelectorType.None,
        _ => throw new ArgumentException(
            $"{nameof(TargetSelectorId)} {id} not recognized as manual nor non-manual selector"),
    };

    /// <summary>The greatest target count that makes sense for the selector.</summary>
    public static int MaximumEffectGroupTargets(this TargetSelectorId id) => id switch
    {
        TargetSelectorId.ManuallySelectedEnemy
            or (>= TargetSelectorId.ActingEnemy and <= TargetSelectorId.PreviousEffectTargetedEnemy)
            or TargetSelectorId.TargetSelf
            or (>= TargetSelectorId.ActingCharacter and <= TargetSelectorId.PreviousEffectTargetedCharacter)
            or (>= TargetSelectorId.ManuallySelectedGem and <= TargetSelectorId.ManuallySelectedGemAndAdjacentInColumn)
            or (>= TargetSelectorId.ManuallySelectedGemAndSameRow and <= TargetSelectorId.PreviousEffectTargetedGem) => 1,
        TargetSelectorId.GemsAtCoords => 35,
        TargetSelectorId.GemsAtColumns or TargetSelectorId.GemsAtColumnsUnderEnemy => 7,
        TargetSelectorId.GemsAtRows => 5,
        _ => NoMaximum,
    };

    /// <summary>The record that the content fills for the selector; null when it takes no arguments.</summary>
    public static Type? ArgumentsType(this TargetSelectorId id) => id switch
    {
        TargetSelectorId.CharactersUnderEnemy => typeof(TargetSelectorsDataTypes.EnemyToCharactersSelectionData),
        TargetSelectorId.GemsAtCoords or TargetSelectorId.GemsAtColumns or TargetSelectorId.GemsAtRows =>
            typeof(TargetSelectorsDataTypes.CoordinatesData),
        TargetSelectorId.GemsAtCoordsAndNeighbours => typeof(TargetSelectorsDataTypes.CoordsAndRangeData),
        TargetSelectorId.RandomGemAndNeighbours => typeof(TargetSelectorsDataTypes.RangeData),
        TargetSelectorId.GemsAtColumnsUnderEnemy => typeof(TargetSelectorsDataTypes.EntityToColumnsSelectionData),
        _ => null,
    };

    /// <summary>What the condition of the effect group must ensure, or the selector may find nobody to point at.</summary>
    public static IReadOnlyList<string> RequiredEffectGroupConditions(this TargetSelectorId id) => id switch
    {
        TargetSelectorId.PreviousEffectTargetedEnemy => PreviousTargetIsEnemy,
        TargetSelectorId.PreviousEffectTargetedCharacter => PreviousTargetIsCharacter,
        TargetSelectorId.PreviousEffectTargetedGem => PreviousTargetIsGem,
        _ => [],
    };

    /// <summary>What the condition of the ability's trigger must ensure.</summary>
    public static IReadOnlyList<string> RequiredSelectorTriggerConditions(this TargetSelectorId id) => id switch
    {
        TargetSelectorId.ActingEnemy => ActingEnemy,
        TargetSelectorId.ActingCharacter => ActingCharacter,
        TargetSelectorId.ActionSubjectEnemy => ActionSubjectIsEnemy,
        TargetSelectorId.ActionSubjectCharacter => ActionSubjectIsCharacter,
        _ => [],
    };

    /// <summary>
    /// A bool is formatted with a capital letter, so IsTrue("ReactionSource.IsEnemy") gives
    /// "ReactionSource.IsEnemy == True". ContainsCondition ignores case, so content may write true,
    /// but the single spaces around the equals signs must match.
    /// </summary>
    static string IsTrue(string variable) => $"{variable} == {true}";
}
