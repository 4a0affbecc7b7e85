namespace Corvel.Model.Battle.Ability.Selector;

using Corvel.Model.Ged.Ability;

/// <summary>What the rules know of a selector by its id alone.</summary>
public static class TargetSelectorIdExtensions
{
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

    public static ManualSelectorType ManualSelectorType(this TargetSelectorId id) => id switch
    {
        TargetSelectorId.ManuallySelectedEnemy => Selector.ManualSelectorType.Enemy,
        >= TargetSelectorId.ManuallySelectedGem and <= TargetSelectorId.ManuallySelectedGemAndSameColumn =>
            Selector.ManualSelectorType.Gem,
        _ when Enum.IsDefined(id) => Selector.ManualSelectorType.None,
        _ => throw new ArgumentException(
            $"{nameof(TargetSelectorId)} {id} not recognized as manual nor non-manual selector"),
    };
}
