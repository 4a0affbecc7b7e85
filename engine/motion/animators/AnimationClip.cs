namespace Corvel.Engine;

/// <summary>Settings of an object and of those below it that change along curves, and calls at certain moments.</summary>
public sealed class AnimationClip : DataAsset
{
    /// <summary>In seconds; without one, the end of the last curve or event.</summary>
    public float Length { get; set; }

    public bool IsLooping { get; set; }
    public List<ClipTrack> Tracks { get; set; } = [];
    public List<ClipEvent> Events { get; set; } = [];

    /// <summary>Adds a call while the game runs. The clip is shared, so one that is there already is not added again.</summary>
    public void AddEvent(ClipEvent added)
    {
        if (Events.Any(other => other.Time == added.Time && other.Method == added.Method && other.Argument == added.Argument))
            return;
        Events.Add(added);
        SortEvents();
    }

    protected internal override void OnLoaded()
    {
        SortEvents();
        if (Length > 0) return;
        foreach (var track in Tracks) Length = Math.Max(Length, track.LastTime);
        foreach (var call in Events) Length = Math.Max(Length, call.Time);
    }

    void SortEvents() => Events = [.. Events.OrderBy(call => call.Time)];
}
