/*
 * Takes every record that owns abilities, whatever its list, and compares each slot and ability
 * name with the written abilities.
 */
namespace Corvel.Client.Tests.Content;

/// <summary>Does everybody who owns an ability have it from the first level, in the slot for which it was made?</summary>
sealed class MissingAbilities : IContentCheck
{
    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        // The versions of an ability share its name and differ in level, so a lookup keeps them
        // together where a dictionary would throw.
        var versions = content["AbilityDefinition"].Select(record => (AbilityDefinition)record.Read).ToLookup(ability => ability.Name);
        foreach (var record in content.Records)
        {
            if (record.Read is not IAbilityOwnerDefinition owner) continue;
            foreach (var (slot, name) in owner.OwnedAbilityNames)
            {
                // Existence is tested first, because First and Min need at least one version. A
                // name gets one mistake at most, and its slot is judged by the first version
                // alone.
                if (!versions.Contains(name))
                    yield return record.Mistake($"there is no ability \"{name}\"", "Write one, or name another");
                else if (versions[name].First().SlotId != slot)
                    yield return record.Mistake($"the ability \"{name}\" is made for slot {versions[name].First().SlotId} and stands in {slot}", "Name it there");
                else if (versions[name].Min(ability => ability.Level) > 1)
                    yield return record.Mistake($"the ability \"{name}\" has no version for level 1", "Write one");
            }
        }
    }
}
