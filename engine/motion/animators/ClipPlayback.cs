namespace Corvel.Engine;

/// <summary>Plays one clip at a time on an object, and makes the calls that the clip asks for.</summary>
sealed class ClipPlayback(Component player)
{
    readonly Dictionary<AnimationClip, ClipTarget> targets = [];

    public AnimationClip? Clip { get; private set; }
    public float Time { get; private set; }

    /// <summary>The clip has been shown to its end; one that loops never is.</summary>
    public bool HasEnded { get; private set; }

    /// <summary>The clip has been shown to its end once, though it may loop.</summary>
    public bool HasShownAll { get; private set; }

    /// <summary>True before anything was shown: events at time 0 are still to come.</summary>
    bool isFresh;

    public void Start(AnimationClip? clip, float time = 0)
    {
        (Clip, Time, isFresh) = (clip, time, true);
        HasEnded = HasShownAll = clip is null;
    }

    public void Advance(float seconds)
    {
        if (Clip is not { } clip || HasEnded) return;
        var (from, to) = (Time, Time + seconds);
        // Settled before any call: one may start another clip.
        var includeFrom = isFresh;
        isFresh = false;
        var isOver = to >= clip.Length;
        HasShownAll |= isOver;
        if (isOver && clip.IsLooping && clip.Length > 0)
        {
            Time = to % clip.Length;
            Show();
            Call(clip, from, clip.Length, includeFrom);
            if (Clip == clip) Call(clip, 0, Time, includeFrom: true);
        }
        else
        {
            Time = Math.Min(to, clip.Length);
            HasEnded = isOver;
            Show();
            Call(clip, from, Time, includeFrom);
        }
    }

    /// <summary>Puts everything where the clip has it now.</summary>
    public void Show()
    {
        if (Clip is null) return;
        if (!targets.TryGetValue(Clip, out var target)) targets[Clip] = target = new(Clip, player.Owner);
        target.Show(Time);
    }

    void Call(AnimationClip clip, float from, float to, bool includeFrom)
    {
        // The list itself may be replaced by a call; this one stays as it is.
        var events = clip.Events;
        for (var i = 0; i < events.Count; i++)
        {
            var call = events[i];
            if (call.Time > to) return;
            if (call.Time > from || includeFrom && call.Time == from) Call(clip, call);
        }
    }

    void Call(AnimationClip clip, ClipEvent call)
    {
        var found = false;
        foreach (var component in player.Owner.Components.ToList())
        {
            try
            {
                found |= NamedCall.TryInvoke(component, call.Method, call.Argument);
            }
            catch (Exception exception)
            {
                found = true;
                Log.Error($"{component.GetType().Name}.{call.Method} failed, called by clip \"{clip}\" on \"{player.Owner.Path}\"", exception);
            }
        }
        if (!found) Log.Warning($"Clip \"{clip}\" calls {call.Method}, which nothing on \"{player.Owner.Path}\" has");
    }
}
