/*
 * Holds each item in an entry with its amount, paid share and claimed count. Add, AddPaid and
 * Claim all go through Exchange, which lets TryExchange work out the new amount before it writes
 * anything; the ValidateAdd methods stop after that check. ApplyLimits asks the validators, and
 * TryExchange then adds the rules for claiming. Transactions are tried out in full and only then
 * replayed through Exchange. Remove, Clear, MergeItems and loading do not ask the validators.
 */
namespace Orlend.Sdk.InventoryManagement;

using Newtonsoft.Json;

/// <summary>
/// Items with their amounts and the share of each amount that was paid for. Amounts change only through exchanges that
/// every validator accepts; each change is announced and makes the data views look again.
/// </summary>
public abstract partial class Inventory<T> where T : class
{
    readonly IInventoryEntryCollection<T> _entries;
    readonly List<IExchangeValidator<T>> _validators = [];
    readonly List<InventoryDataView<T>> _dataViews = [];

    public delegate void ItemAmountChangedEventHandler(ItemAmountChangedArgs<T> args);

    public event ItemAmountChangedEventHandler? ItemAmountChanged;

    /// <summary>
    /// The factory property is read before a derived constructor's body runs, so an override can't
    /// rely on what is assigned there. The capacity matters only for the plain list.
    /// </summary>
    protected Inventory(int capacity) =>
        _entries = EntryCollectionFactory?.Create() ?? new InventoryEntryList<T>(capacity);

    /// <summary>Called by the constructor; null keeps the entries in a plain list.</summary>
    protected virtual InventoryEntryCollectionFactory<T>? EntryCollectionFactory => null;

    /// <summary>How the entries are saved. Reading restores them as they were, without limits or events.</summary>
    [JsonProperty("Entries", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    List<InventoryEntry<T>> SavedEntries
    {
        // Returns a copy. Replace makes Json.NET build a new list and call the setter; if it
        // filled this copy instead, the loaded entries would be lost.
        get => [.. _entries];
        set
        {
            _entries.Clear();
            foreach (var entry in value)
                _entries.Add(entry);
            UpdateDataViews();
        }
    }

    /// <summary>Counts entries, those of amount 0 included.</summary>
    [JsonIgnore]
    public int Count => _entries.Count;

    /// <summary>
    /// Evaluated lazily over the live entries, so take a copy before changing the inventory in a
    /// loop.
    /// </summary>
    [JsonIgnore]
    public IEnumerable<T> Entries => _entries.Select(entry => entry.Details);

    /// <summary>Every entry with its stored amount.</summary>
    protected IEnumerable<(T Item, long Amount)> Amounts => _entries.Select(entry => (entry.Details, entry.Amount));

    /// <summary>
    /// Validators are asked in the order they were added. Returning the inventory lets calls be
    /// chained.
    /// </summary>
    public Inventory<T> WithValidator(IExchangeValidator<T> validator)
    {
        _validators.Add(validator);
        return this;
    }

    public bool HasItem(T item) => _entries.FindEntry(item) is not null;

    internal T? FindStoredItem(T item) => _entries.FindEntry(item)?.Details;

    public long GetAmountPaid(T item) => _entries.FindEntry(item)?.AmountPaid ?? 0;

    /// <summary>
    /// The item passed in, not the stored one, says whether it is claimable. If GetAmount gives 10
    /// and 4 are claimed, 6 remain.
    /// </summary>
    public long GetClaimableAmount(T item) =>
        item is IClaimableItem { IsClaimable: true } && _entries.FindEntry(item) is { } entry
            ? GetAmount(item) - entry.AmountClaimed
            : 0;

    public bool ValidateAdd(T item, long amount, ExchangeBehavior behavior = ExchangeBehavior.Default) =>
        CanExchange(item, amount, behavior);

    public bool Add(T item, long amount, ExchangeBehavior behavior = ExchangeBehavior.Default) =>
        Exchange(item, amount, paid: false, behavior);

    /// <summary>
    /// The same check as ValidateAdd, because limits look at the whole amount and not at the paid
    /// share.
    /// </summary>
    public bool ValidateAddPaid(T item, long amount, ExchangeBehavior behavior = ExchangeBehavior.Default) =>
        CanExchange(item, amount, behavior);

    public bool AddPaid(T item, long amount, ExchangeBehavior behavior = ExchangeBehavior.Default) =>
        Exchange(item, amount, paid: true, behavior);

    public bool Claim(T item, long claimAmount) => Add(item, claimAmount, ExchangeBehavior.Claim);

    /// <summary>Takes the item out whatever the limits say; null when it is not held.</summary>
    public T? Remove(T item)
    {
        if (_entries.FindEntry(item) is not { } entry) return null;

        // Saved before the entry is zeroed, because the event reports it. The entry is gone by the
        // time handlers run.
        var oldAmount = entry.Amount;
        entry.Amount = 0;
        entry.AmountPaid = 0;
        _entries.Remove(entry);
        OnItemAmountChanged(entry.Details, 0, oldAmount);
        return entry.Details;
    }

    /// <summary>Empties the inventory. The items keep their amounts, since another inventory may hold them by now.</summary>
    public void Clear()
    {
        // Copied first, because the events follow only when the inventory is already empty.
        // Raising them directly, not through OnItemAmountChanged, refreshes the views once and not
        // once per entry.
        var cleared = _entries.ToList();
        _entries.Clear();
        UpdateDataViews();
        foreach (var entry in cleared)
        {
            if (entry.Amount != 0)
                ItemAmountChanged?.Invoke(new ItemAmountChangedArgs<T>(entry.Details, 0, entry.Amount));
        }
    }

    /// <summary>Folds equal entries and drops spent ones; returns the items that left.</summary>
    public IReadOnlyList<T> MergeItems()
    {
        var removed = _entries.MergeItems();
        UpdateDataViews();
        return removed;
    }

    /// <summary>Whether every part would pass, each measured against what the earlier ones leave.</summary>
    public bool ValidateTransaction(InventoryTransaction<T> transaction)
    {
        // Running amounts of held entries, so that parts on the same item add up: with 10 held,
        // two parts of -6 are tried as 10 to 4 and 4 to -2.
        var amounts = new Dictionary<InventoryEntry<T>, long>();
        foreach (var part in transaction.Parts)
        {
            var entry = _entries.FindEntry(part.Item);
            var amount = entry is null ? 0 : amounts.GetValueOrDefault(entry, entry.Amount);
            // A part is split into its paid share and the rest: a change of 10 with 4 paid is
            // tried as 4, then 6.
            if (part.AmountPaidChange != 0
                && !TryExchange(entry, part.Item, amount, part.AmountPaidChange, part.Behavior, out amount))
                return false;
            if (!TryExchange(entry, part.Item, amount, part.AmountChange - part.AmountPaidChange, part.Behavior, out amount))
                return false;
            if (entry is not null) amounts[entry] = amount;
        }
        return true;
    }

    /// <summary>Applies every part, or changes nothing and returns false.</summary>
    public bool CommitTransaction(InventoryTransaction<T> transaction)
    {
        if (!ValidateTransaction(transaction)) return false;
        foreach (var part in transaction.Parts)
        {
            // The paid share goes first, in the order in which ValidateTransaction tried the
            // steps.
            if (part.AmountPaidChange != 0) Exchange(part.Item, part.AmountPaidChange, paid: true, part.Behavior);
            Exchange(part.Item, part.AmountChange - part.AmountPaidChange, paid: false, part.Behavior);
        }
        return true;
    }

    /// <summary>Adds up to <paramref name="count"/> of the item as it is held here, its paid share included.</summary>
    public void AddItemToTransaction(T item, InventoryTransaction<T> transaction, long count = long.MaxValue)
    {
        var entry = _entries.FindEntry(item) ?? throw new ArgumentException($"Unknown item {item}", nameof(item));
        // The default count stands for all there is, so only an explicit positive count can ask
        // for too much.
        if (count is > 0 and < long.MaxValue && entry.Amount < count)
            throw new InvalidOperationException(
                $"Item {item} amount is {entry.Amount}, but tried to add {count} to transaction.");

        var total = count <= 0 ? System.Math.Max(entry.Amount, count) : System.Math.Min(entry.Amount, count);
        // Paid units go first: of 10 held with 4 paid, a count of 3 moves 3 paid ones, and a count
        // of 6 moves 4.
        var paidShare = System.Math.Max(0, System.Math.Min(entry.AmountPaid, count));
        transaction.Add(entry.Details, total, paidShare, ExchangeBehavior.Default);
    }

    public void AddAllItemsToTransaction(InventoryTransaction<T> transaction)
    {
        foreach (var entry in _entries)
            transaction.Add(entry.Details, entry.Amount, entry.AmountPaid, ExchangeBehavior.Default);
    }

    /// <summary>
    /// Handlers of the event run before the data views are refreshed.
    /// </summary>
    protected void OnItemAmountChanged(T item, long amount, long oldAmount)
    {
        ItemAmountChanged?.Invoke(new ItemAmountChangedArgs<T>(item, amount, oldAmount));
        UpdateDataViews();
    }

    bool CanExchange(T item, long amount, ExchangeBehavior behavior)
    {
        ArgumentNullException.ThrowIfNull(item);
        var entry = _entries.FindEntry(item);
        return TryExchange(entry, item, entry?.Amount ?? 0, amount, behavior, out _);
    }

    bool Exchange(T item, long amount, bool paid, ExchangeBehavior behavior)
    {
        ArgumentNullException.ThrowIfNull(item);
        var entry = _entries.FindEntry(item);
        var oldAmount = entry?.Amount ?? 0;
        // Nothing has been written up to here, so a refusal leaves the entry as it was.
        if (!TryExchange(entry, item, oldAmount, amount, behavior, out var newAmount)) return false;

        if (entry is null)
        {
            // A new item is stored even with amount 0 and then counts as held. If paid, its whole
            // amount is the paid share.
            _entries.Add(new InventoryEntry<T>(item, newAmount, paid ? newAmount : 0));
            OnItemAmountChanged(item, newAmount, 0);
            return true;
        }

        // The change that really happens, after any cap: 8 held plus 5, capped at 10, gives 2, and
        // the paid share grows by no more than that.
        var delta = newAmount - oldAmount;
        if (behavior.HasFlag(ExchangeBehavior.Claim))
        {
            // Amount stays the same, so the method returns before the event.
            entry.AmountClaimed += delta;
            return true;
        }
        // With 10 held and 6 claimed, spending 3 leaves 3 claimed under ReduceUnclaimedFirst.
        // Otherwise 6 stay claimed, since the claimed count is only kept from exceeding the new
        // amount of 7.
        if (delta < 0 && item is IClaimableItem { IsClaimable: true })
            entry.AmountClaimed = behavior.HasFlag(ExchangeBehavior.ReduceUnclaimedFirst)
                ? System.Math.Max(0, entry.AmountClaimed + delta)
                : System.Math.Min(entry.AmountClaimed, newAmount);

        entry.Amount = newAmount;
        // Spending 6 of 10 with 4 paid leaves 4, none of them paid. An unpaid addition does not
        // touch the paid share.
        if (delta < 0 || paid) // spending uses up the paid share first
            entry.AmountPaid = System.Math.Max(0, entry.AmountPaid + delta);
        OnItemAmountChanged(entry.Details, newAmount, oldAmount);
        return true;
    }

    /// <summary>Works out the amount after an exchange, without changing anything.</summary>
    bool TryExchange(
        InventoryEntry<T>? entry, T item, long currentAmount, long change, ExchangeBehavior behavior, out long newAmount)
    {
        if (!ApplyLimits(entry, currentAmount, change, behavior, retainSoftLimitOverage: false, out newAmount))
            return false;

        var claims = behavior.HasFlag(ExchangeBehavior.Claim);
        // A claimable item can't fall below zero, whatever the validators allow, and a claim must
        // fit into what is still unclaimed. Other items refuse a claim; whether their amount may
        // be negative is up to the validators.
        return item is IClaimableItem { IsClaimable: true }
            ? newAmount >= 0 && (!claims || GetClaimableAmount(item) >= change)
            : !claims;
    }

    /// <summary>Every validator judges the same uncapped sum; their caps add up in <paramref name="adjustedAmount"/>.</summary>
    bool ApplyLimits(
        InventoryEntry<T>? entry,
        long currentAmount,
        long change,
        ExchangeBehavior behavior,
        bool retainSoftLimitOverage,
        out long adjustedAmount)
    {
        var newAmount = currentAmount + change;
        adjustedAmount = newAmount;
        foreach (var validator in _validators)
        {
            // The flag skips only the soft limit; the hard one below is still asked.
            if (!behavior.HasFlag(ExchangeBehavior.AllowSoftLimitOverage))
            {
                var soft = validator.ValidateSoftLimit(entry?.Details, currentAmount, newAmount);
                // Works only for callers that set retainSoftLimitOverage, which TryExchange does
                // not. An amount of 120 over a soft cap of 100 then stays 120 and is not cut, and
                // this validator's hard limit is passed over.
                if (retainSoftLimitOverage && IsAlreadyBeyond(soft, currentAmount))
                {
                    adjustedAmount = currentAmount;
                    continue;
                }
                if (!soft.Apply(behavior, currentAmount, ref adjustedAmount)) return false;
            }
            var hard = validator.ValidateHardLimit(entry?.Details, currentAmount, newAmount);
            if (!hard.Apply(behavior, currentAmount, ref adjustedAmount)) return false;
        }
        return true;
    }

    /// <summary>
    /// Compares strictly, so an amount exactly at the cap is not yet beyond it: with a cap of 100,
    /// 101 is an overflow already present and 100 is not.
    /// </summary>
    static bool IsAlreadyBeyond(ValidationResult limit, long amount) => limit.Status switch
    {
        ValidationStatus.Overflow => limit.CappedAmount < amount,
        ValidationStatus.Underflow => amount < limit.CappedAmount,
        _ => false,
    };
}
