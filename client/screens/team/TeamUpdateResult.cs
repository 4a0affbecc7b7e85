namespace Corvel.UI.Character;

public enum UpdateResult
{
    NoAction = 0,
    CharacterAdded = 1,
    CharacterRemoved = 2,
}

/// <summary>What a touch on a character does to the team that is being put together.</summary>
public sealed class TeamUpdateResult(InventoryItem character, IReadOnlyCollection<InventoryItem> characters)
{
    public const int MaxTeamSize = 5;

    public UpdateResult GetResult() =>
        characters.Contains(character) ? UpdateResult.CharacterRemoved
        : characters.Count >= MaxTeamSize || ContainsInstanceOfHero(character.DefinitionId) ? UpdateResult.NoAction
        : UpdateResult.CharacterAdded;

    /// <summary>Nobody fights beside themselves.</summary>
    public bool ContainsInstanceOfHero(string heroId) => characters.Any(member => member.DefinitionId == heroId);
}
