/*
 * Compares an old with a new value and writes a field to the Recordable when they differ.
 * RecordChange writes the new value under the given key, while the RecordDelta overloads write the
 * difference under a key with a suffix. The returned flag lets callers react to a change.
 */
namespace Orlend.Sdk.ModelFramework;

/// <summary>Record only what differs.</summary>
public static class RecordableExtensions
{
    /// <summary>Records the new value when it differs from the old one, and tells whether it did.</summary>
    public static bool RecordChange<T>(this Recordable recordable, string key, T oldValue, T newValue)
        where T : notnull
    {
        if (newValue.Equals(oldValue)) return false;
        recordable.RecordField(key, (object)newValue);
        return true;
    }

    /// <summary>Records by how much the value changed, and tells whether it did.</summary>
    public static bool RecordDelta(this Recordable recordable, string key, int oldValue, int newValue)
    {
        if (oldValue == newValue) return false;
        // From 10 to 7 under "gold" this records "gold_delta" with "-3". A difference beyond the
        // range of int wraps around instead of throwing.
        recordable.RecordField(KeyHelpers.GetDeltaKey(key), unchecked(newValue - oldValue));
        return true;
    }

    public static bool RecordDelta(this Recordable recordable, string key, long oldValue, long newValue)
    {
        if (oldValue == newValue) return false;
        recordable.RecordField(KeyHelpers.GetDeltaKey(key), unchecked(newValue - oldValue));
        return true;
    }

    public static bool RecordDelta(this Recordable recordable, string key, float oldValue, float newValue)
    {
        // Equals treats NaN as equal to NaN, whereas == would report a change each time.
        if (oldValue.Equals(newValue)) return false;
        recordable.RecordField(KeyHelpers.GetDeltaKey(key), newValue - oldValue);
        return true;
    }

    public static bool RecordDelta(this Recordable recordable, string key, double oldValue, double newValue)
    {
        if (oldValue.Equals(newValue)) return false;
        recordable.RecordField(KeyHelpers.GetDeltaKey(key), newValue - oldValue);
        return true;
    }

    public static class KeyHelpers
    {
        const string DeltaSuffix = "_delta";

        public static string GetDeltaKey(string key) => key + DeltaSuffix;
    }
}
