/*
 * Answers which abilities an owner has at a level, which slots are still to come and which levels
 * bring a change, all from the parser's lists. Those lists put the highest level first, and the
 * lookups here depend on that order. GetAbilitiesForLevel keeps one dictionary per owner and
 * level, which GetLockedSlots shares by calling it; the other queries go to the parser each time.
 */
namespace Corvel.Model.Ged;

using System.Collections.Concurrent;

public sealed class AbilityDefinitionProvider : IAbilityDefinitionProvider
{
    readonly IAbilityDefinitionParser _parser;

    /// <summary>Every battle asks for each of its fighters again.</summary>
    readonly ConcurrentDictionary<(string OwnerId, int Level), IReadOnlyDictionary<SlotId, AbilityDefinition>> _byLevel = [];

    public AbilityDefinitionProvider(IAbilityDefinitionParser abilityDefinitionParser)
    {
        abilityDefinitionParser.ThrowIfNull(nameof(abilityDefinitionParser));
        _parser = abilityDefinitionParser;
    }

    public IEnumerable<AbilityDefinition> AllAbilityDefinitions => _parser.AllAbilityDefinitions;

    public IEnumerable<string> AllAbilityOwnerIds => _parser.AllAbilityOwnerIds;

    /// <summary>
    /// An unknown owner makes the indexer throw, whereas GetAbilitiesForLevel answers null.
    /// </summary>
    public IReadOnlyList<AbilityDefinition> AllAbilityDefinitionsForOwner(string ownerId) =>
        _parser.AbilityDefinitionsByOwnerId[ownerId];

    public IReadOnlyDictionary<SlotId, AbilityDefinition>? GetAbilitiesForLevel(string ownerId, int level)
    {
        ownerId.ThrowIfNullOrEmpty(nameof(ownerId));
        level.ThrowIfNotPositive(nameof(level));
        if (_byLevel.TryGetValue((ownerId, level), out var known)) return known;
        // This null is not cached, so an unknown owner is looked up again at each call.
        if (!_parser.AbilityDefinitionsByOwnerId.TryGetValue(ownerId, out var versions)) return null;

        var abilities = new OrderedDictionary<SlotId, AbilityDefinition>();
        foreach (var ability in versions)
        {
            // The first version that fits is the highest, and TryAdd keeps it: with versions at 7,
            // 4 and 1, level 5 skips 7, takes 4 and refuses 1.
            if (ability.Level <= level) abilities.TryAdd(ability.SlotId, ability);
        }
        if (abilities.Count == 0) throw new InvalidOperationException($"No abilities for {ownerId} at level {level}");
        return _byLevel[(ownerId, level)] = abilities;
    }

    /// <summary>The slots that the owner will fill at higher levels, the next one first; null when there are none.</summary>
    public IReadOnlyList<SlotId>? GetLockedSlots(string ownerId, int level)
    {
        var unlocked = GetAbilitiesForLevel(ownerId, level)
            ?? throw new ArgumentException($"No ability definition found for {ownerId} on level {level}");
        // Reversed, the versions run from the lowest level up: at level 2, slots that begin at 6
        // and 3 come out as 3, then 6.
        var locked = AllAbilityDefinitionsForOwner(ownerId).Reverse()
            .Select(ability => ability.SlotId)
            .Where(slot => !unlocked.ContainsKey(slot))
            .Distinct()
            .ToList();
        return locked.Count > 0 ? locked : null;
    }

    public AbilityDefinition GetFirstVersionInSlot(string ownerId, SlotId slot)
    {
        ownerId.ThrowIfNullOrEmpty("");
        // The last match is the version with the lowest level.
        return GetRecordedAbilities(ownerId).LastOrDefault(ability => ability.SlotId == slot)
            ?? throw new InvalidOperationException($"Slot {slot} does not exist for {ownerId}.");
    }

    /// <summary>The owner gains or improves an ability with this level.</summary>
    public bool IsUpgradeLevel(string ownerId, int level)
    {
        ownerId.ThrowIfNullOrEmpty(nameof(ownerId));
        level.ThrowIfNotPositive(nameof(level));
        var abilities = GetRecordedAbilities(ownerId);
        // Level 1 is the start and no upgrade, yet an unknown owner has already thrown above.
        return level > 1 && abilities.Any(ability => ability.Level == level);
    }

    IReadOnlyList<AbilityDefinition> GetRecordedAbilities(string ownerId) =>
        _parser.AbilityDefinitionsByOwnerId.TryGetValue(ownerId, out var abilities)
            ? abilities
            : throw new ArgumentException(ownerId + " has no abilities recorded");
}
