namespace Corvel.Model;

/// <summary>Several inventories from which one team is chosen. It only looks into them.</summary>
public sealed class CompoundInventory : ICharacterInventory
{
    readonly OrderedSet<ICharacterInventory> _sources = [];
    Func<ICharacterItem, bool> _characterFilter = _ => true;

    /// <summary>Only those whom the filter admits. The searches below find the others too.</summary>
    public IEnumerable<ICharacterItem> Characters => AllCharacters.Where(character => _characterFilter(character));

    IEnumerable<ICharacterItem> AllCharacters => _sources.SelectMany(source => source.Characters);

    /// <summary>Where ref ids repeat, the source that was added first counts.</summary>
    public CompoundInventory WithSource(ICharacterInventory source)
    {
        _sources.Add(source);
        return this;
    }

    public CompoundInventory SetFilter(Func<ICharacterItem, bool> filterMethod)
    {
        _characterFilter = filterMethod;
        return this;
    }

    public InventoryItemTransaction CreateTransaction() =>
        throw new NotSupportedException("CompoundInventory does not support transactions.");

    public IEnumerable<ICharacterItem> FindCharactersByDefinitionId(string definitionId) =>
        _sources.SelectMany(source => source.FindCharactersByDefinitionId(definitionId));

    public ICharacterItem GetCharacterByRefId(long refId) =>
        AllCharacters.FirstOrDefault(character => character.RefId == refId)
        ?? throw new ArgumentException($"Character with refId {refId} not found in any source inventory!", nameof(refId));
}
