namespace Corvel.Model.Ged;

/// <summary>How hard the portal is for a range of roster levels on the hero track, and what it pays.</summary>
[ContentType("BrenmoorHeroesPortalDynamicDifficultyDefinition", "BrenmoorHeroes", "{ContentType}", true)]
public sealed class BrenmoorHeroesPortalDynamicDifficultyDefinition(
    string id,
    int minLevel,
    int maxLevel,
    string baseReward,
    FixedPoint globalEnemyLevelOffsetDiff,
    int globalEnemyLevelOffsetBase,
    int globalEnemyRarityOffset,
    int characterLevelDiff,
    int characterLevelBase) : IGameDataEntry, ILevelRange
{
    public string Id { get; init; } = id;

    [NumberRange(1, int.MaxValue)]
    public int MinLevel { get; init; } = minLevel;

    [NumberRange(1, int.MaxValue)]
    public int MaxLevel { get; init; } = maxLevel;

    public string BaseReward { get; init; } = baseReward;

    /// <summary>What each further level of the range adds to the levels of enemies.</summary>
    public FixedPoint GlobalEnemyLevelOffsetDiff { get; init; } = globalEnemyLevelOffsetDiff;

    [NumberRange(int.MinValue, int.MaxValue)]
    public int GlobalEnemyLevelOffsetBase { get; init; } = globalEnemyLevelOffsetBase;

    [NumberRange(-100, 100)]
    public int GlobalEnemyRarityOffset { get; init; } = globalEnemyRarityOffset;

    [NumberRange(int.MinValue, int.MaxValue)]
    public int CharacterLevelDiff { get; init; } = characterLevelDiff;

    [NumberRange(int.MinValue, int.MaxValue)]
    public int CharacterLevelBase { get; init; } = characterLevelBase;
}
