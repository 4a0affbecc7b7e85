namespace Corvel.Model.Ged.Ability;

/// <summary>Which temporary effects an effect may remove.</summary>
public enum TemporaryEffectSelectionCriteria
{
    Any = 0,
    Positive = 1,
    Negative = 2,
}
