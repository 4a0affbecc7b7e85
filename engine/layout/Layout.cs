namespace Corvel.Engine;

/// <summary>Keeps rows, columns and fitted sizes up to date. Changes are gathered and worked off before the next picture.</summary>
public static class Layout
{
    /// <summary>The layout is being worked out right now.</summary>
    public static bool IsRebuilding => Stage.Current.Layout.IsRunning;

    /// <summary>Something about the size or number of objects here has changed.</summary>
    public static void MarkDirty(SceneObject place)
    {
        if (place.ActiveInTree) Stage.Current.Layout.Add(place);
    }

    /// <summary>
    /// Works out the layout from this object down without waiting for the next picture. Widths come first, because the
    /// heights of texts follow from them.
    /// </summary>
    public static void RebuildNow(SceneObject place)
    {
        for (var axis = 0; axis < 2; axis++)
        {
            Fit(place, axis);
            Arrange(place, axis);
        }
    }

    public static float MinOf(SceneObject place, int axis) => Math.Max(0, Ask(place, axis, Wish.Min));

    public static float PreferredOf(SceneObject place, int axis) => Math.Max(MinOf(place, axis), Ask(place, axis, Wish.Preferred));

    public static float FlexibleOf(SceneObject place, int axis) => Math.Max(0, Ask(place, axis, Wish.Flexible));

    enum Wish { Min, Preferred, Flexible }

    static float Ask(SceneObject place, int axis, Wish wish)
    {
        var (answer, priority) = (-1f, int.MinValue);
        for (var i = 0; i < place.Components.Count; i++)
        {
            if (place.Components[i] is not ILayoutSize size || !place.Components[i].Enabled || size.LayoutPriority < priority)
                continue;
            var value = Ask(size, place, axis, wish);
            if (value < 0) continue;
            answer = size.LayoutPriority > priority ? value : Math.Max(answer, value);
            priority = size.LayoutPriority;
        }
        return answer;
    }

    /// <summary>Whoever fails has no opinion: everything else gets its place.</summary>
    static float Ask(ILayoutSize size, SceneObject place, int axis, Wish wish)
    {
        try
        {
            return wish switch { Wish.Min => size.Min(axis), Wish.Preferred => size.Preferred(axis), _ => size.Flexible(axis) };
        }
        catch (Exception exception)
        {
            Log.Error($"{size.GetType().Name} on \"{place.Path}\" failed to tell its size", exception);
            return -1;
        }
    }

    /// <summary>Sizes that follow from the content are found from below to above.</summary>
    static void Fit(SceneObject place, int axis)
    {
        for (var i = 0; i < place.Children.Count; i++)
            if (place.Children[i].ActiveSelf) Fit(place.Children[i], axis);
        place.Get<SizeFitter>()?.Fit(axis);
    }

    /// <summary>Then children take their places, from above to below.</summary>
    static void Arrange(SceneObject place, int axis)
    {
        for (var i = 0; i < place.Components.Count; i++)
            if (place.Components[i] is LayoutGroup { IsActiveAndEnabled: true } group) group.Arrange(axis);
        for (var i = 0; i < place.Children.Count; i++)
            if (place.Children[i].ActiveSelf) Arrange(place.Children[i], axis);
    }
}
