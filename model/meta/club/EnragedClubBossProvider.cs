namespace Corvel.Model.Club.EnragedClubBoss;

using Corvel.Model.Ged;
using Corvel.Model.Ged.EnragedClubBoss;

/// <summary>The enraged bosses and their cycles, found by id.</summary>
[ContentTypeProvider(
    "EnragedClubBossData", "JsonEnragedClubBossData", "JsonEnragedClubBossData", typeof(EnragedClubBossDataContainer), false)]
public sealed class EnragedClubBossProvider : IEnragedClubBossProvider, IContentProvider
{
    readonly OrderedDictionary<string, EnragedClubBossDefinition> bosses;
    readonly OrderedDictionary<string, EnragedClubBossCycleDefinition> cycles;

    public EnragedClubBossProvider(EnragedClubBossDataContainer container)
    {
        bosses = container.EnragedClubBossDefinitions.ToOrderedDictionary(definition => definition.Id);
        cycles = container.EnragedClubBossCycleDefinitions.ToOrderedDictionary(definition => definition.Id);
    }

    public IReadOnlyDictionary<string, EnragedClubBossDefinition> EnragedClubBossDefinitions => bosses;

    public IReadOnlyDictionary<string, EnragedClubBossCycleDefinition> EnragedClubBossCycleDefinitions => cycles;

    public IEnumerable<IValidData> GetDataForValidation() => bosses.Values.Concat<IValidData>(cycles.Values);
}
