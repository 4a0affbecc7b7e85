namespace Corvel.Model.Club.EnragedClubBoss;

/// <summary>The enraged bosses and their cycles, found by id.</summary>
[ContentTypeProvider(
    "EnragedClubBossData", "JsonEnragedClubBossData", "JsonEnragedClubBossData", typeof(EnragedClubBossDataContainer), false)]
public sealed class EnragedClubBossProvider : IEnragedClubBossProvider, IContentProvider
{
    readonly OrderedDictionary<string, EnragedClubBossDefinition> _bosses;
    readonly OrderedDictionary<string, EnragedClubBossCycleDefinition> _cycles;

    public EnragedClubBossProvider(EnragedClubBossDataContainer container)
    {
        _bosses = container.EnragedClubBossDefinitions.ToOrderedDictionary(definition => definition.Id);
        _cycles = container.EnragedClubBossCycleDefinitions.ToOrderedDictionary(definition => definition.Id);
    }

    public IReadOnlyDictionary<string, EnragedClubBossDefinition> EnragedClubBossDefinitions => _bosses;

    public IReadOnlyDictionary<string, EnragedClubBossCycleDefinition> EnragedClubBossCycleDefinitions => _cycles;

    public IEnumerable<IValidData> GetDataForValidation() => _bosses.Values.Concat<IValidData>(_cycles.Values);
}
