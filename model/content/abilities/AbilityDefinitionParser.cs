/*
 * Groups the versions of abilities by name and checks each group, then gives each owner one flat
 * list with all versions of the abilities it names. The groups are made once in the constructor;
 * owners added later through AddAbilityOwners are matched against the same groups, so a new
 * ability needs a new parser.
 */
namespace Corvel.Model.Ged;

/// <summary>Binds the names by which owners refer to abilities to the versions of those abilities.</summary>
public sealed class AbilityDefinitionParser : IAbilityDefinitionParser
{
    readonly OrderedDictionary<string, IReadOnlyList<AbilityDefinition>> _abilityDefinitionsByOwnerId = [];
    readonly Dictionary<string, List<AbilityDefinition>> _versionsByName;

    public AbilityDefinitionParser(
        IEnumerable<AbilityDefinition> abilityDefinitions, IEnumerable<IAbilityOwnerDefinition> abilityOwners)
    {
        abilityDefinitions.ThrowIfNull(nameof(abilityDefinitions));
        abilityOwners.ThrowIfNull(nameof(abilityOwners));
        AllAbilityDefinitions = abilityDefinitions;
        _versionsByName = abilityDefinitions
            .GroupBy(ability => ability.Name)
            .ToDictionary(versions => versions.Key, SortAndValidateVersions);
        AddAbilityOwners(abilityOwners);
    }

    /// <summary>
    /// Keeps the sequence it was given, so a lazy one runs again each time it is read.
    /// </summary>
    public IEnumerable<AbilityDefinition> AllAbilityDefinitions { get; }

    public IEnumerable<string> AllAbilityOwnerIds => _abilityDefinitionsByOwnerId.Keys;

    public IReadOnlyDictionary<string, IReadOnlyList<AbilityDefinition>> AbilityDefinitionsByOwnerId =>
        _abilityDefinitionsByOwnerId;

    /// <summary>Owners without abilities are left out; an id that is known already is an error.</summary>
    public void AddAbilityOwners(IEnumerable<IAbilityOwnerDefinition> abilityOwners)
    {
        abilityOwners.ThrowIfNull(nameof(abilityOwners));
        // Owners are added one at a time, so when one throws, those before it stay registered.
        foreach (var owner in abilityOwners.Where(owner => owner.OwnedAbilityNames.Count > 0))
            _abilityDefinitionsByOwnerId.Add(owner.Id, FindAllVersions(owner));
    }

    static List<AbilityDefinition> SortAndValidateVersions(IGrouping<string, AbilityDefinition> group)
    {
        var versions = group.OrderByDescending(ability => ability.Level).ToList();
        var lowest = versions[^1];
        // Goes from the second lowest level upwards. Sorting puts equal levels side by side, so
        // comparing neighbours is enough: with levels 5, 3, 3, 1 the pair 3 and 1 passes, and the
        // pair 3 and 3 throws.
        for (var i = versions.Count - 2; i >= 0; i--)
        {
            var version = versions[i];
            var below = versions[i + 1];
            if (version.SlotId != lowest.SlotId)
                throw new ArgumentException(
                    $"The SlotId for AbilityDefinition {version.Id} does not match that of the other definitions "
                    + "with the same Name");
            if (version.Level == below.Level)
                throw new ArgumentException(
                    $"The Level ({version.Level}) is the same for both AbilityDefinitions: {version.Id} and {below.Id}.");
        }

        // Only the lowest version is held to the minimum, and it must match exactly: for a minimum
        // of 2, both 1 and 3 throw.
        var minimum = lowest.SlotId.MinimumAbilityLevelRequirement();
        if (lowest.SlotId.HasMinimumAbilityLevelRequirement() && lowest.Level != minimum)
            throw new ArgumentException(
                $"The lowest Level AbilityDefinition with the Name {group.Key} does not match the required minimum level "
                + $"of {minimum} for the SlotId {lowest.SlotId}");
        return versions;
    }

    IReadOnlyList<AbilityDefinition> FindAllVersions(IAbilityOwnerDefinition owner)
    {
        var abilities = new List<AbilityDefinition>();
        foreach (var (slot, name) in owner.OwnedAbilityNames)
        {
            if (!_versionsByName.TryGetValue(name, out var versions))
                throw new ArgumentException(
                    $"No AbilityDefinitions for an ability with the name {name} were found (owned by {owner.Id}).");
            // One version is enough to test, as the whole group shares its slot.
            if (versions[0].SlotId != slot)
                throw new ArgumentException(
                    $"SlotId for ability {versions[0].Id} owned by {owner.Id} did not match the expected slot {slot}.");
            abilities.AddRange(versions);
        }
        // Mixes the abilities by level: A with 5 and 1 and B with 3 and 1 give A5, B3, A1, B1. The
        // sort is stable, so equal levels keep the owner's order. For each slot, the first entry
        // not above the owner's level is thus the highest that applies.
        return [.. abilities.OrderByDescending(ability => ability.Level)];
    }
}
