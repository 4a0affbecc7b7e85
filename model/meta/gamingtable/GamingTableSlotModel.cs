/*
 * Keeps one seat: a reference to the character in it and the moment until which the seat stays
 * closed. AddItem fills a seat that is empty and off cooldown. RemoveItem empties it and starts a
 * cooldown, ForceRemoveItem empties it without one, and SkipCooldown ends a running one for a
 * price. The slot reads no clock itself; the caller passes the current time.
 */
namespace Corvel.Model.GamingTable;

using Orlend.Sdk.ModelFramework;
using Newtonsoft.Json;

/// <summary>One seat of the gaming table. After a character has left, the seat stays empty for a while.</summary>
public sealed class GamingTableSlotModel : Model, IAnalyzable
{
    /// <summary>
    /// Set by Initialize to the number of slots the table had before this one, so it equals the
    /// slot's place in the table's list.
    /// </summary>
    [JsonProperty("Index")]
    int _index;

    /// <summary>Unix milliseconds.</summary>
    [JsonProperty("CooldownEndTime")]
    long _cooldownEndTime;

    GamingTableSlotModelAnalytics? _analytics;

    [JsonProperty]
    public ModelRef<InventoryItem>? Item { get; private set; }

    public void Initialize(int index) => _index = index;

    public int GetIndex() => _index;

    /// <summary>
    /// Gives null for an empty seat; IsFilled rests on this alone.
    /// </summary>
    public InventoryItem? GetItem() => Item?.Ref;

    public bool IsFilled() => GetItem() is not null;

    public long GetCooldownEndTime() => _cooldownEndTime;

    /// <summary>
    /// The end moment itself is still closed: with an end time of 5000 the seat is shut at 5000 and
    /// free at 5001. An end time of 0 means no cooldown at any real time.
    /// </summary>
    public bool IsOnCooldown(long currentTime) => _cooldownEndTime >= currentTime;

    /// <summary>Brings back a moment that a clock running ahead once set: nobody would sit here for years.</summary>
    public void ForgetFutureClock(long latestCooldownEndTime) =>
        _cooldownEndTime = System.Math.Min(_cooldownEndTime, latestCooldownEndTime);

    /// <summary>
    /// Nothing changes until all three checks have passed. The refund and the borrowed level are
    /// not handled here; GamingTableModel.Seat sees to both around this call.
    /// </summary>
    public void AddItem(long currentTime, InventoryItem item)
    {
        if (item.ItemType != ItemType.Character)
            throw new InvalidOperationException("Trying to add a non character item to gaming table slot with definition id "
                + $"{item.DefinitionId} and type {item.ItemType}");
        if (IsFilled())
            throw new InvalidOperationException("Tried to add character to a gaming table slot that was occupied already");
        if (IsOnCooldown(currentTime))
            throw new InvalidOperationException("Tried to add character to a gaming slot that is in cooldown");
        Item = item.ToRef();
    }

    /// <summary>The character leaves at its first level.</summary>
    public void RemoveItem(long currentTime, IContentManager contentManager)
    {
        if (!IsFilled()) throw new InvalidOperationException("Tried to remove item from slot but item didn't exist");
        // Must come before the new end time is written, because ForceRemoveItem sets it to 0 and
        // would wipe the cooldown out.
        ForceRemoveItem(contentManager.GetCharacterUpgradeProvider());
        _cooldownEndTime = currentTime + contentManager.GetConfigProvider().GetGamingTableSlotCooldownDuration();
    }

    /// <summary>The seat is free at once.</summary>
    public void ForceRemoveItem(ICharacterUpgradeProvider characterProvider)
    {
        // The borrowed level is taken off while the reference still leads to the character. On an
        // empty seat this step does nothing, but the cooldown below is cleared all the same.
        GetItem()?.RemoveGamingTableLevel(characterProvider);
        Item = null;
        _cooldownEndTime = 0;
    }

    public void SkipCooldown(long currentTime, InventoryItemCollection paymentInventory, IContentManager contentManager)
    {
        // Checked before the price, so nobody pays for a seat that is already off cooldown.
        if (!IsOnCooldown(currentTime))
            throw new InvalidOperationException("Tried to skip cooldown but slot was not on cooldown "
                + $"current time: {currentTime} end time: {_cooldownEndTime}");
        var price = contentManager.GetConfigProvider().GetGamingTableSlotCooldownSkipPrice();
        // A refused payment throws here and leaves the cooldown running.
        if (!paymentInventory.TryPay(price, contentManager))
            throw new InvalidOperationException("Could not afford SkipCooldown payment " + price);
        _cooldownEndTime = 0;
    }

    /// <summary>
    /// Made at the first request and then reused until DeleteAnalyticsView expires it; a later
    /// request makes a new one.
    /// </summary>
    public IEmitsRecords GetAnalyticsView() => _analytics ??= new GamingTableSlotModelAnalytics(this);

    public void DeleteAnalyticsView()
    {
        _analytics?.SetExpired();
        _analytics = null;
    }
}
