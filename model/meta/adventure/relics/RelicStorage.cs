namespace Corvel.Model.Adventure.Relics;

using Newtonsoft.Json;

/// <inheritdoc />
public sealed class RelicStorage : IRelicStorage
{
    const int RelicsInBag = 3;

    [JsonProperty]
    List<Relic> _acquiredRelics = [];

    [JsonProperty]
    OrderedDictionary<string, List<Relic>> _relicBagIdToFoundRelics = [];

    IAdventureDefinitionProvider? _definitionProvider;
    IRandomModel? _randomModel;

    [JsonIgnore]
    public IReadOnlyList<Relic> AcquiredRelics => _acquiredRelics;

    public void Initialize(IAdventureDefinitionProvider definitionProvider, IRandomModel randomModel)
    {
        definitionProvider.ThrowIfNull(nameof(definitionProvider));
        randomModel.ThrowIfNull(nameof(randomModel));
        _definitionProvider = definitionProvider;
        _randomModel = randomModel;
        _acquiredRelics.RemoveAll(IsGone);
        foreach (var found in _relicBagIdToFoundRelics.Values)
            found.RemoveAll(IsGone);

        bool IsGone(Relic relic) => !definitionProvider.HasRelicDefinition(relic.Id);
    }

    public bool AreRelicsFoundForBag(string relicBagId)
    {
        relicBagId.ThrowIfNullOrEmpty(nameof(relicBagId));
        return _relicBagIdToFoundRelics.TryGetValue(relicBagId, out var found) && found.Count > 0;
    }

    public IReadOnlyList<Relic> GetRelicsFoundForBag(string relicBagId) => AreRelicsFoundForBag(relicBagId)
        ? _relicBagIdToFoundRelics[relicBagId]
        : throw new InvalidOperationException($"No relics have been found for bag {relicBagId}.");

    public void FindRelicsForBag(string relicBagId)
    {
        relicBagId.ThrowIfNullOrEmpty(nameof(relicBagId));
        if (_definitionProvider is null || _randomModel is null)
            throw new InvalidOperationException("Can't execute relic finding. Initialization needs to be done first.");
        if (!_definitionProvider.HasRelicDefinitions())
            throw new InvalidOperationException($"Can't execute relic finding. No {nameof(AdventureRelicDefinition)}'s exist.");
        var pool = _definitionProvider.GetRelicDefinitions().ToList();
        var found = new List<Relic>();
        while (found.Count < RelicsInBag)
            found.Add(new Relic(_randomModel.GetRandomElement(pool, remove: true).Id));
        _relicBagIdToFoundRelics[relicBagId] = found;
    }

    public void AcquireRelicFromBag(string relicBagId, ChosenRelicIndex index)
    {
        var relic = GetRelicsFoundForBag(relicBagId)[index.ToZeroBased()];
        _relicBagIdToFoundRelics.Remove(relicBagId);
        _acquiredRelics.Add(relic);
    }

    public void SupportAddRelic(string relicId) => _acquiredRelics.Add(new Relic(relicId));

    public void SupportRemoveRelic(string relicId) => _acquiredRelics.Remove(new Relic(relicId));
}
