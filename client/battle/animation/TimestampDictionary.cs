namespace Corvel.Battle.Ability.Animation;

/// <summary>Remembers when something was last shown, so that quick repeats can be shown more briefly.</summary>
public sealed class TimestampDictionary
{
    readonly Dictionary<string, double> _timestampDictionary = [];

    public void Note(string id) => _timestampDictionary[id] = Time.Now;

    /// <summary>Notes that it is shown now. True when it was shown less than so many seconds ago, too.</summary>
    public bool IsRepeated(string id, float withinSeconds)
    {
        var isRepeated = _timestampDictionary.TryGetValue(id, out var last) && Time.Now < last + withinSeconds;
        Note(id);
        return isRepeated;
    }
}
