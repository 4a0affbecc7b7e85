namespace Corvel.Model.Ged;

/// <summary>How hard adventures are for a range of roster levels on the hero track.</summary>
[ContentType("BrenmoorHeroesAdventureDynamicDifficultyDefinition", "BrenmoorHeroes", "{ContentType}", true)]
public sealed class BrenmoorHeroesAdventureDynamicDifficultyDefinition(
    string id,
    int minLevel,
    int maxLevel,
    FixedPoint globalEnemyLevelOffsetDiff,
    int globalEnemyLevelOffsetBase,
    int globalEnemyRarityOffsetBase,
    int characterLevelDiff,
    int characterLevelBase) : IGameDataEntry, ILevelRange
{
    public string Id { get; init; } = id;

    [NumberRange(1, int.MaxValue)]
    public int MinLevel { get; init; } = minLevel;

    [NumberRange(1, int.MaxValue)]
    public int MaxLevel { get; init; } = maxLevel;

    /// <summary>What each further level of the range adds to the levels of enemies.</summary>
    public FixedPoint GlobalEnemyLevelOffsetDiff { get; init; } = globalEnemyLevelOffsetDiff;

    [NumberRange(int.MinValue, int.MaxValue)]
    public int GlobalEnemyLevelOffsetBase { get; init; } = globalEnemyLevelOffsetBase;

    [NumberRange(-100, 100)]
    public int GlobalEnemyRarityOffsetBase { get; init; } = globalEnemyRarityOffsetBase;

    [NumberRange(int.MinValue, int.MaxValue)]
    public int CharacterLevelDiff { get; init; } = characterLevelDiff;

    [NumberRange(int.MinValue, int.MaxValue)]
    public int CharacterLevelBase { get; init; } = characterLevelBase;
}
