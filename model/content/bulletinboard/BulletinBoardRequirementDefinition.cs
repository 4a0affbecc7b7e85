namespace Corvel.Model.Ged;

/// <summary>The heroes that a quest of this level asks for.</summary>
[ContentType("BulletinBoardRequirementDefinition", "BulletinBoard", "{ContentType}", true)]
[View("Bulletin board requirements", [nameof(Id)])]
public sealed class BulletinBoardRequirementDefinition(
    string id, int questLevel, int characterCount, IReadOnlyList<Rarity>? rarityRequirement) : IGameDataEntry
{
    [Required]
    public string Id { get; init; } = id;

    [NumberRange(0, int.MaxValue)]
    public int QuestLevel { get; init; } = questLevel;

    [NumberRange(1, int.MaxValue)]
    public int CharacterCount { get; init; } = characterCount;

    /// <summary>The lowest rarity of each hero, the highest first.</summary>
    public IReadOnlyList<Rarity>? RarityRequirement { get; init; } = rarityRequirement;
}
