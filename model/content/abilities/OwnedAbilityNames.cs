namespace Corvel.Model.Ged;

static class OwnedAbilityNames
{
    /// <summary>Files the names under successive slots, from the given one on; empty names leave their slot free.</summary>
    public static IReadOnlyDictionary<SlotId, string> FromSlot(SlotId first, params ReadOnlySpan<string?> names)
    {
        var owned = new OrderedDictionary<SlotId, string>();
        for (var i = 0; i < names.Length; i++)
        {
            if (names[i] is { Length: > 0 } name) owned.Add(first + i, name);
        }
        return owned;
    }
}
