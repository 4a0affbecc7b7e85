namespace Corvel.Engine;

/// <summary>
/// Calls the player back to a game that runs behind other windows. What is still due when the program ends is forgotten: nothing
/// of it stays behind.
/// </summary>
public sealed class Reminders
{
    static readonly PerWorld<Reminders> Instances = new();

    readonly List<Reminder> due = [];
    Reminder? shown, followed;

    public static Reminders Current => Instances.Current;

    /// <summary>By which things fall due.</summary>
    public TimeProvider Clock { get; set; } = TimeProvider.System;

    /// <summary>What is still to come.</summary>
    public IReadOnlyList<Reminder> Due => due;

    /// <summary>One of the same id is replaced.</summary>
    public void Schedule(string id, string text, TimeSpan wait)
    {
        Cancel(id);
        due.Add(new(id, text, Clock.GetUtcNow() + wait));
    }

    public void Cancel(string id) => due.RemoveAll(reminder => reminder.Id == id);

    public void CancelAll() => due.Clear();

    /// <summary>The one by which the player came back, once.</summary>
    public Reminder? TakeFollowed()
    {
        var taken = followed;
        followed = null;
        return taken;
    }

    /// <summary>The latest that has fallen due. Who is looking at the game needs none. Asked in every frame.</summary>
    internal Reminder? TakeDue(bool isInFront)
    {
        if (due.Count == 0) return null;
        var now = Clock.GetUtcNow();
        Reminder? latest = null;
        foreach (var reminder in due)
            if (reminder.Time <= now && (latest is null || reminder.Time > latest.Time)) latest = reminder;
        if (latest is null) return null;
        due.RemoveAll(reminder => reminder.Time <= now);
        return isInFront ? null : shown = latest;
    }

    /// <summary>The game is in front again.</summary>
    /// <returns>Whether something had called for it.</returns>
    internal bool Follow()
    {
        if (shown is null) return false;
        (followed, shown) = (shown, null);
        return true;
    }
}

/// <param name="Time">When it falls due.</param>
public sealed record Reminder(string Id, string Text, DateTimeOffset Time);
