namespace Corvel.Model.BulletinBoard;

using Newtonsoft.Json;

/// <summary>
/// Whom an errand asks for. Each craft and each rarity wants one hero; the two lists know nothing of each other, so one hero
/// can serve in both.
/// </summary>
public interface ICharacterSelectionRequirements
{
    IReadOnlyList<FactionColor> Factions { get; }

    /// <summary>The lowest that will do.</summary>
    IReadOnlyList<Rarity> Rarities { get; }

    /// <summary>Whoever comes along for nothing does no harm.</summary>
    bool RequirementsMet(IEnumerable<ICharacterItem> characters);

    IReadOnlyList<Rarity> GetUnfilledRarities(IEnumerable<ICharacterItem> selectedCharacters);

    IReadOnlyList<FactionColor> GetUnfilledFactions(IEnumerable<ICharacterItem> selectedCharacters);
}

public sealed class QuestCharacterSelectionRequirements : ICharacterSelectionRequirements
{
    [JsonProperty]
    List<FactionColor> _factions = [];

    [JsonProperty]
    List<Rarity> _rarities = [];

    public QuestCharacterSelectionRequirements()
    {
    }

    public QuestCharacterSelectionRequirements(IEnumerable<FactionColor> factions, IEnumerable<Rarity> rarities)
    {
        _factions = [.. factions];
        _rarities = [.. rarities];
    }

    [JsonIgnore]
    public IReadOnlyList<FactionColor> Factions => _factions;

    [JsonIgnore]
    public IReadOnlyList<Rarity> Rarities => _rarities;

    public bool RequirementsMet(IEnumerable<ICharacterItem> characters)
    {
        List<ICharacterItem> selected = [.. characters];
        return GetUnfilledFactions(selected).Count == 0 && GetUnfilledRarities(selected).Count == 0;
    }

    public IReadOnlyList<FactionColor> GetUnfilledFactions(IEnumerable<ICharacterItem> selectedCharacters)
    {
        selectedCharacters.ThrowIfNull(nameof(selectedCharacters));
        var unfilled = _factions.ToList();
        foreach (var character in selectedCharacters)
            unfilled.Remove(character.Faction);
        return unfilled;
    }

    /// <summary>The weakest choose first, and each takes the highest place that it can fill.</summary>
    public IReadOnlyList<Rarity> GetUnfilledRarities(IEnumerable<ICharacterItem> selectedCharacters)
    {
        selectedCharacters.ThrowIfNull(nameof(selectedCharacters));
        var unfilled = _rarities.OrderDescending().ToList();
        foreach (var character in selectedCharacters.OrderBy(character => character.Rarity))
        {
            var filled = unfilled.FindIndex(rarity => rarity <= character.Rarity);
            if (filled >= 0) unfilled.RemoveAt(filled);
        }
        return unfilled;
    }
}
