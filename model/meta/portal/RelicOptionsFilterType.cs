namespace Corvel.Model.Ged;

/// <summary>Which relics a run does not offer again.</summary>
public enum RelicOptionsFilterType
{
    All = 0,
    BlockAlreadyOwnedOnAllTiers = 1,
    BlockExactDuplicates = 2,
}
