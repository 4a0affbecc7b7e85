namespace Corvel.Model.Ged.Ability;

/// <summary>The kind of target that a selector looks for.</summary>
public enum TargetSelectorTargetType
{
    Enemy = 0,
    Character = 1,
    Grid = 2,
    SameTeam = 3,
}
