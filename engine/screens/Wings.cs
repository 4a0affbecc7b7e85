namespace Corvel.Engine;

/// <summary>
/// Where pages wait, unseen, until all their pictures are there, but never longer than <see cref="Patience"/>. Meanwhile no page
/// moves: what was seen before stays.
/// </summary>
sealed class Wings(Stage stage)
{
    /// <summary>In seconds.</summary>
    public const double Patience = 2;

    readonly List<View> waiting = [];
    double since;

    public bool IsEmpty => waiting.Count == 0;

    public void Add(View page)
    {
        if (IsEmpty) since = Time.UnscaledNow;
        waiting.Add(page);
    }

    /// <summary>Lets all pages go on together, as they were shown together. Call before each picture.</summary>
    public void Look()
    {
        waiting.RemoveAll(static page => page is not { IsWaiting: true, IsAlive: true });
        if (IsEmpty) return;
        var isReady = true;
        // Each asks for what it lacks, also behind one that is not ready.
        foreach (var page in waiting) isReady &= !page.Owner.ActiveInTree || stage.Rehearse(page);
        if (!isReady && Time.UnscaledNow < since + Patience) return;
        // Whoever keeps fingers off what comes up means from when it is seen.
        if (Pointers.Current.NoClicksBefore > since) Pointers.Current.NoClicksBefore += Time.UnscaledNow - since;
        var ready = waiting.ToList();
        waiting.Clear();
        foreach (var page in ready) page.Appear();
        foreach (var page in ready) stage.LookAhead(page.Owner);
    }
}
