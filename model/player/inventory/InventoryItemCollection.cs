/*
 * Keeps items with their amounts and answers questions about them in two ways. Data views
 * registered in the constructor serve the character, equipment and currency properties, while
 * lookups by type, id or ref id scan Entries from the start and take the first match. Amounts
 * change through the inherited Add and Remove, and SetItemAmount first turns its target into a
 * difference. InventoryItemKey groups items for the entry lookup, and InventoryItem.Equals tells
 * apart those that share a key. The views live as long as the collection and are released in
 * Dispose.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>
/// Owned things: what the player has, what waits to be claimed, what a screen previews. Entries keep the order in which
/// their kinds first came. Items made without a model manager share ref id 0, so two equal heroes would become one entry:
/// pass the manager for everything that is to be kept.
/// </summary>
public partial class InventoryItemCollection : BlackboardInventory<InventoryItem, ItemType, string>,
    IInventoryModel, IRewardReceiverModel, ICharacterInventory, ICharacterItemInventory, IEquipmentInventory,
    IShardInventory, IResourceGeneratorItemInventory, IViewModel, IDisposable
{
    const int InitialCapacity = 10;

    readonly EquipmentDataView _equipmentsDataView;
    readonly CharactersDataView _charactersDataView;
    readonly CurrenciesDataView _currenciesDataView;
    readonly EquippedItemsDataView _equippedItemsDataView;
    readonly SortedCharactersDataView _sortedCharactersDataView;
    /// <summary>
    /// Several characters may share a definition and still be separate entries, so each id leads to
    /// a group and not to one item.
    /// </summary>
    readonly InventoryDataViewQuery<InventoryItem, ILookup<string, InventoryItem>> _charactersByDefinition;

    public long RefId { get; set; }

    public InventoryItemCollection() : base(InitialCapacity)
    {
        WithDataView(out _equipmentsDataView);
        WithDataView(out _charactersDataView);
        WithDataView(out _currenciesDataView);
        WithDataView(out _equippedItemsDataView);
        WithDataView(out _sortedCharactersDataView);
        // Groups what the characters view yields instead of filtering Entries again, so it depends
        // on _charactersDataView.
        WithDataView(_ => _charactersDataView.ToLookup(character => character.DefinitionId), out _charactersByDefinition);
    }

    /// <summary>
    /// The lambda compiles through the implicit conversion from InventoryItem to InventoryItemKey.
    /// Two characters of one definition with ref ids 5 and 9 get the same key, and only
    /// InventoryItem.Equals keeps them apart.
    /// </summary>
    protected override InventoryEntryCollectionFactory<InventoryItem> EntryCollectionFactory =>
        new InventoryEntryCollectionFactory<InventoryItem, InventoryItemKey>(item => item, InventoryItemKey.Comparer);

    [JsonIgnore]
    public virtual IEnumerable<ICharacterItem> Characters => _charactersDataView;

    /// <summary>
    /// Gives the interface the concrete item type. It reads the view directly, so a subclass that
    /// overrides Characters does not change what is returned here.
    /// </summary>
    IEnumerable<InventoryItem> IEquipmentInventory.Characters => _charactersDataView;

    /// <summary>The roster as the player sees it.</summary>
    [JsonIgnore]
    public SortedCharactersDataView SortedCharacters => _sortedCharactersDataView;

    [JsonIgnore]
    public IEnumerable<InventoryItem> Equipment => _equipmentsDataView;

    [JsonIgnore]
    public EquipmentDataView Equipments => _equipmentsDataView;

    [JsonIgnore]
    public CurrenciesDataView Currencies => _currenciesDataView;

    [JsonIgnore]
    public EquippedItemsDataView EquippedItems => _equippedItemsDataView;

    IEnumerable<InventoryItem> IEquipmentInventory.EquippedItems => _equippedItemsDataView;

    [JsonIgnore]
    public IEnumerable<IShardItem> ShardItems => ItemsOfType(ItemType.Shard);

    [JsonIgnore]
    public IEnumerable<IResourceGeneratorItem> ResourceGeneratorItems => ItemsOfType(ItemType.ResourceGenerator);

    /// <summary>
    /// Pairs the key of each record with its text, which is null as long as no BlackboardValue was
    /// set.
    /// </summary>
    [JsonIgnore]
    public IEnumerable<(string Key, string? Value)> SupportInfoEntries =>
        ItemsOfType(ItemType.SupportInfo).Select(item => (item.DefinitionId, item.BlackboardValue));

    [JsonIgnore]
    public ICharacterInventory AsCharacterInventory => this;

    /// <summary>
    /// Filters lazily: each enumeration scans Entries again, so copy the result before adding or
    /// removing items in a loop over it.
    /// </summary>
    public IEnumerable<InventoryItem> ItemsOfType(ItemType itemType) => Entries.Where(item => item.ItemType == itemType);

    public static IReadOnlyList<ICharacterItem> CharactersSorted(IEnumerable<ICharacterItem> characters) => characters.SortRoster();

    public long GetItemAmount(InventoryItem item) => GetAmount(item);

    /// <summary>Counts every kind of item with that id.</summary>
    public virtual long GetAmountWithDefinitionId(string definitionId) =>
        Amounts.Where(entry => entry.Item.DefinitionId == definitionId).Sum(entry => entry.Amount);

    public long GetGeneratorItemAmount(string generatorItemId) => GetFirstAmount(ItemType.ResourceGenerator, generatorItemId);

    public long GetShardItemAmount(string shardItemId) => GetFirstAmount(ItemType.Shard, shardItemId);

    /// <summary>
    /// Looks among currencies whatever type the cost names, and compares with the absolute amount
    /// because costs are negative: with 80 held, a cost of -50 passes as 80 &gt;= 50. A currency
    /// without an entry gives false, even for a cost of 0.
    /// </summary>
    public bool CanAffordCost(ItemAmountDefinition itemAmount) =>
        FindCurrencyItemWithIdFromDataView(itemAmount.DefinitionId) is { } currency
        && GetAmount(currency) >= itemAmount.AbsAmount;

    /// <summary>
    /// The type is ignored, so when items of different kinds share an id, the one whose entry comes
    /// first is returned.
    /// </summary>
    public InventoryItem? FindInventoryItem(string id) => Entries.FirstOrDefault(item => item.DefinitionId == id);

    public InventoryItem? FindCurrencyItemWithId(string id) => FindItem(ItemType.Currency, id);

    public InventoryItem? FindCurrencyItemWithIdFromDataView(string id) =>
        _currenciesDataView.FirstOrDefault(item => item.DefinitionId == id);

    /// <summary>
    /// Local items all have ref id 0, so 0 matches as soon as one of them is held.
    /// </summary>
    public bool HasInventoryItemWithRefId(long refId) => Entries.Any(item => item.RefId == refId);

    public InventoryItem GetInventoryItemWithRefId(long refId) =>
        FindItemWithRefId(refId)
        ?? throw new ArgumentException($"Item with refId: {refId} not found in inventory!", nameof(refId));

    /// <summary>
    /// InventoryItem implements ICharacterItem for every kind and the type is not checked here, so
    /// the caller has to pass the ref id of a character.
    /// </summary>
    public ICharacterItem GetCharacterByRefId(long refId) =>
        FindItemWithRefId(refId)
        ?? throw new ArgumentException($"Character with refId: {refId} not found in inventory!", nameof(refId));

    /// <summary>
    /// An unknown id gives an empty sequence, never null, because that is how a lookup answers a
    /// missing key.
    /// </summary>
    public IEnumerable<ICharacterItem> FindCharactersByDefinitionId(string definitionId) =>
        _charactersByDefinition.Value[definitionId];

    /// <summary>
    /// Content decides which ids carry the tag; ids without an entry here add nothing. The result
    /// follows the provider's order of ids first and the order of entries second.
    /// </summary>
    public IEnumerable<InventoryItem> GetCurrenciesWithTag(string tag, Ged.ICurrencyDefinitionProvider currencyDefinitionProvider) =>
        currencyDefinitionProvider.GetCurrencyDefinitionIdsWithTag(tag)
            .SelectMany(id => Entries.Where(item => item.DefinitionId == id));

    public void AddCharacter(InventoryItem characterItem) => Add(characterItem, 1);

    /// <summary>Adds to the first item with that id, which must be a currency; false when the amount is refused.</summary>
    public bool AddCurrencyAmountWithDefinitionId(string definitionId, long amount)
    {
        // A missing currency is an error here and is not started at zero.
        // FindOrCreateCurrencyItemWithId makes an item for that case.
        var item = FindInventoryItem(definitionId) ?? throw new InvalidOperationException(
            $"Trying to add item amount with id {definitionId}. Item not found in inventory.");
        if (item.ItemType != ItemType.Currency)
            throw new InvalidOperationException(
                $"Trying to add item amount with id {definitionId}. Item was not of type {ItemType.Currency}");
        return Add(item, amount);
    }

    /// <summary>
    /// Add takes a change, not a total: with 30 held, a target of 100 adds 70 and a target of 10
    /// adds -20.
    /// </summary>
    public void SetItemAmount(InventoryItem item, long amount) => Add(item, amount - GetAmount(item));

    public void RemoveWhere(Func<InventoryItem, bool> predicate)
    {
        // The list is needed because Remove changes Entries while the lazy filter would still be
        // reading them. It also means that the predicate has judged all items before the first one
        // goes.
        foreach (var item in Entries.Where(predicate).ToList())
            Remove(item);
    }

    public void Dispose()
    {
        Dispose(disposing: true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool disposing)
    {
        // A call from a finalizer passes false and must leave other managed objects alone, since
        // they may already have been finalized.
        if (!disposing) return;
        // Each view and query made in the constructor is released here, so a new one needs its own
        // line in both places.
        _equipmentsDataView.Dispose();
        _charactersDataView.Dispose();
        _currenciesDataView.Dispose();
        _equippedItemsDataView.Dispose();
        _sortedCharactersDataView.Dispose();
        _charactersByDefinition.Dispose();
    }

    /// <summary>
    /// Matches type and id together, so a shard is not mistaken for a character with the same id.
    /// Null means that nothing is held, which FindOrCreateItem takes as the sign to make a new
    /// item.
    /// </summary>
    InventoryItem? FindItem(ItemType itemType, string id) =>
        Entries.FirstOrDefault(item => item.ItemType == itemType && item.DefinitionId == id);

    InventoryItem? FindItemWithRefId(long refId) => Entries.FirstOrDefault(item => item.RefId == refId);

    /// <summary>
    /// Reads the first matching entry and gives 0 when there is none; GetAmountWithDefinitionId
    /// adds up several entries instead.
    /// </summary>
    long GetFirstAmount(ItemType itemType, string id) => FindItem(itemType, id) is { } item ? GetAmount(item) : 0;
}
