/*
 * Carries the enemy offsets and the base character level that event campaigns use for one hero
 * level. A record is found by its place in the list, not by its id. Inserting, removing or
 * reordering records therefore changes which hero level the later ones serve.
 */
namespace Corvel.Model.Adventure;

using System.Globalization;

/// <summary>How hard event campaigns are. The place in the list is the hero level of the players, from 1.</summary>
[ContentType("AdventureDynamicDifficultyDefinition", "Adventure", "{ContentType}", true)]
public sealed class AdventureDynamicDifficultyDefinition : IGameDataEntry
{
    public AdventureDynamicDifficultyDefinition()
    {
    }

    public AdventureDynamicDifficultyDefinition(
        string id, int globalEnemyLevelOffset, int globalEnemyRarityOffset, int characterLevelBase)
    {
        Id = id;
        GlobalEnemyLevelOffset = globalEnemyLevelOffset;
        GlobalEnemyRarityOffset = globalEnemyRarityOffset;
        CharacterLevelBase = characterLevelBase;
    }

    /// <summary>
    /// Builds the id from the level offset, so an offset of -3 gives the id "-3", and records with
    /// equal offsets get equal ids.
    /// </summary>
    public AdventureDynamicDifficultyDefinition(
        int globalEnemyLevelOffset, int globalEnemyRarityOffset, int characterLevelBase)
        : this(
            globalEnemyLevelOffset.ToString(CultureInfo.InvariantCulture),
            globalEnemyLevelOffset,
            globalEnemyRarityOffset,
            characterLevelBase)
    {
    }

    public string Id { get; init; } = null!;

    [NumberRange(int.MinValue, int.MaxValue)]
    public int GlobalEnemyLevelOffset { get; init; }

    [NumberRange(-100, 100)]
    public int GlobalEnemyRarityOffset { get; init; }

    [NumberRange(1, 1000)]
    public int CharacterLevelBase { get; init; }
}
